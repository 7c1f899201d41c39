/*
 * Shows one fighter at a time in a taped frame, either the cropped picture of a card or a
 * monster's icon. Build puts the widgets together, Start gives the card image its own material and
 * hides everything, and Show picks the kind by the model's category. Each kind runs as a task that
 * waits for its loader's callback, fills its image and only then calls Reveal. Showing only
 * switches things on; switching off and stopping a running task is left to Hide.
 */
using System.Collections;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

/// <summary>The portrait of whose turn it is: a part of a heroine's card, or a monster's icon.</summary>
public sealed class BattleCharacterSnapshotController : VeskaBehaviour
{
    internal Image characterCardViewImage = null!, monsterSnapViewImage = null!;
    /// <summary>Around whichever is shown.</summary>
    internal Image frame = null!;

    /// <summary>
    /// Stays set after the task has ended, until the next Hide, so it doesn't tell whether
    /// something is still loading.
    /// </summary>
    FrameTask? showTask;

    protected override void Start()
    {
        // Crop and zoom are written into this material for each card, so the image works on a copy
        // and the assigned one stays as it was.
        characterCardViewImage.Material = characterCardViewImage.Material!.Copy();
        Hide();
    }

    public void Show(BattleCharacterController characterController)
    {
        var member = characterController.Member;
        if (member.ModelLoadProfile.Category == Category.Monster) ShowMonsterSnapView(member);
        else ShowCharacterCardView(member);
    }

    public void ShowMonsterSnapView(BattleMember member) => showTask = StartTask(ShowMonsterSnapViewTask(member));
    public void ShowCharacterCardView(BattleMember member) => showTask = StartTask(ShowCardViewTask(member));

    public void Hide()
    {
        // Stopped before the images go dark; a task still waiting for its picture would otherwise
        // call Reveal later and bring the frame back.
        showTask?.Stop();
        showTask = null;
        characterCardViewImage.Enabled = monsterSnapViewImage.Enabled = frame.SceneObject.Active = false;
    }

    IEnumerator ShowCardViewTask(BattleMember member)
    {
        // The flag is kept apart from the picture because the loader may answer null. Waiting for
        // a picture that isn't null would then never end.
        var (picture, pictureLoaded) = ((Texture?)null, false);
        CharacterCardResourcesManager.Instance.LoadCardImageTexture(member.CardId, texture => (picture, pictureLoaded) = (texture, true));
        while (!pictureLoaded) yield return Wait.NextFrame;
        // Here null itself means "not there yet", so the wait ends only with a real layout.
        BattleCardPosition? layout = null;
        CharacterCardResourcesManager.Instance.LoadBattleCardPosition(member.CardId, loaded => layout = loaded);
        while (layout == null) yield return Wait.NextFrame;

        // Nothing is touched until both picture and layout are there, so a new picture is never
        // seen with the crop of the card before.
        var (material, place) = (characterCardViewImage.Material!, layout.snapshotPosition);
        material.MainTexture = picture;
        characterCardViewImage.Sprite = picture == null ? null : new(picture);
        material.SetTextureOffset(Material.MainTextureName, new(place.offsetX, place.offsetY));
        material.SetFloat("_Zoom", place.zoom);
        Reveal(characterCardViewImage);
    }

    IEnumerator ShowMonsterSnapViewTask(BattleMember member)
    {
        // As with the card, a flag of its own lets the wait end even when no icon is found.
        var (icon, loaded) = ((Sprite?)null, false);
        var profile = member.ModelLoadProfile;
        MonsterPartsResourcesManager.Instance.LoadSnapIcon(profile.ModelId, profile.SubModelId, sprite => (icon, loaded) = (sprite, true));
        while (!loaded) yield return Wait.NextFrame;
        monsterSnapViewImage.Sprite = icon;
        Reveal(monsterSnapViewImage);
    }

    void Reveal(Image picture)
    {
        picture.Enabled = frame.SceneObject.Active = true;
        Motion.Rise(frame);
    }

    /// <summary>A print that somebody has pinned beside the field.</summary>
    public static BattleCharacterSnapshotController Build(Widget on)
    {
        // In the shape of a card.
        var place = on.Area(176, 246).Named("Snapshot");
        // Start reads the card image and its material, so both have to be set before it runs.
        var snapshot = place.SceneObject.AddComponent<BattleCharacterSnapshotController>();
        snapshot.frame = place.Photo().Cover().Turned(-3);
        snapshot.frame.TakesTouches = false;
        snapshot.characterCardViewImage = snapshot.frame.Picture().Cover(14, 14, 14, 14);
        snapshot.characterCardViewImage.Material = new("Custom/UI/Image/Portrait");
        snapshot.monsterSnapViewImage = snapshot.frame.Picture().Cover(14, 14, 14, 14);
        (snapshot.monsterSnapViewImage.KeepsAspect, snapshot.monsterSnapViewImage.Covers) = (true, true);
        snapshot.frame.Tape(100, 36).Turned(4).At(Anchor.Top, 0, -16);
        return snapshot;
    }
}
