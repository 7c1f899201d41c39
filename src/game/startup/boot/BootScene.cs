using Engine;

namespace Tessin;

/// <summary>The maker's sign on a page of the album.</summary>
public sealed class BootScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Surface(Color.Hex(0xFFF7EA)).Cover();
        ui.Picture(Skins.Dots).Cover().Tinted(Palette.Well).Tiled = true;
        var sign = ui.Area(900, 520).At(Anchor.Center, 0, -40);
        Motion.Bob(sign.Icon(Icon.Camera, 300).At(Anchor.Top).Turned(-6));
        var jingle = sign.Put<AnimatedLabel>("Jingle").Sized(900, 170).At(Anchor.Bottom);
        (jingle.Style, jingle.Align, jingle.Motion) = (Look.Prompt.Sized(108), Anchor.Center, Motion.Hop);
        // Each syllable in another heroine's colour.
        jingle.Text = string.Concat("ラララ・ラン♪".Select((letter, i) => $"<color={Characters.GetCharacterImageColor(i * 5 % 12 + 1).ToTag()}>{letter}</color>"));

        var boot = new SceneObject("Boot").AddComponent<BootStateController>();
        boot.maskImage = ui.Surface(Color.Black).Cover().Named("Mask");
        // The jingle is sung in this time, and nobody waits for the title longer than for that.
        boot.fadeTime = 0.65f;
        boot.audioClip = Resources.Load<AudioClip>($"Sounds/Voices/{CallVoice.CorporationCallId}");
    }
}
