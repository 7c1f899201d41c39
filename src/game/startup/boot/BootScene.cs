using Engine;

namespace Tessin;

/// The maker's sign on a page of the album.
public sealed class BootScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Surface(Color.Hex(0xFFF7EA)).Cover();
        var sign = ui.Area(760, 420).At(Anchor.Center, 0, -40);
        sign.Icon(Icon.Camera, 220).At(Anchor.Top);
        var jingle = sign.Put<AnimatedLabel>("Jingle").Sized(760, 150).At(Anchor.Bottom);
        (jingle.Style, jingle.Align, jingle.Motion, jingle.Text) = (Look.Prompt.Sized(92), Anchor.Center, Motion.Hop, "ラララ・ラン♪");

        var boot = new SceneObject("Boot").AddComponent<BootStateController>();
        boot.maskImage = ui.Surface(Color.Black).Cover().Named("Mask");
        // The jingle is sung in this time, and nobody waits for the title longer than for that.
        boot.fadeTime = 0.65f;
        boot.audioClip = Resources.Load<AudioClip>($"Sounds/Voices/{CallVoice.CorporationCallId}");
    }
}
