using Engine;

namespace Tessin;

/// <summary>Beside a guide's words: a print of the heroine who speaks.</summary>
public sealed class SpeakerPhotoController : VeskaBehaviour
{
    internal Image print = null!, picture = null!;
    internal Mask ground = null!;
    string? speaker;

    /// <summary>Only heroines have one.</summary>
    public void Show(string? name)
    {
        var isNew = speaker != name;
        speaker = name;
        if (isNew) print.SceneObject.Active = false;
        // Asked for at every line: what others load may have pushed her picture out.
        if (ApplicationComponentManager.Get<Characters>().FindAll().Find(heroine => heroine.FirstName == name) is not { } heroine) return;
        CharacterResourcesManager.Instance.LoadBustupImage(heroine.Id, bust =>
        {
            if (IsDestroyed || speaker != name) return;
            ground.Wear(Characters.GetCharacterImageColor(heroine.Id));
            (picture.Sprite, picture.Enabled) = (bust, true);
            print.SceneObject.Active = true;
            if (isNew) Motion.Pop(print);
        });
    }

    internal static SpeakerPhotoController Build(Widget window)
    {
        var print = window.Portrait(null, Color.White, 216, 216).At(770, -192).Turned(4);
        print.Tape(130, 40).At(Anchor.Top, 0, -18).Turned(-3);
        var photo = window.SceneObject.AddComponent<SpeakerPhotoController>();
        (photo.print, photo.picture, photo.ground) = (print, print.FindDeep("Picture", true)!.GetComponent<Image>()!, print.FindDeep("Window", true)!.GetComponent<Mask>()!);
        print.Hidden();
        return photo;
    }
}
