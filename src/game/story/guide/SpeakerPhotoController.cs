using Engine;

namespace Tessin;

/// Beside a guide's words: a print of the heroine who speaks.
public sealed class SpeakerPhotoController : VeskaBehaviour
{
    internal Image print = null!, picture = null!;
    internal Mask ground = null!;
    string? speaker;

    /// Only heroines have one.
    public void Show(string? name)
    {
        if (speaker == name) return;
        speaker = name;
        print.SceneObject.Active = false;
        if (ApplicationComponentManager.Get<Characters>().FindAll().Find(heroine => heroine.FirstName == name) is not { } heroine) return;
        CharacterResourcesManager.Instance.LoadBustupImage(heroine.Id, bust =>
        {
            if (IsDestroyed || speaker != name) return;
            ground.Wear(Characters.GetCharacterImageColor(heroine.Id));
            picture.Sprite = bust;
            print.SceneObject.Active = true;
            Motion.Pop(print);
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
