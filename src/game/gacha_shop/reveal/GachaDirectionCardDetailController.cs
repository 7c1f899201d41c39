/*
 * Shows one drawn card in two steps on the same object. Show is a routine that notes the result,
 * wipes the last page and builds the picture, the title, the stars and the NEW mark, with waits
 * between them. ShowUIs wipes that and builds the page of values from the noted result, so a Show
 * has to come first. Taps on the second page leave through OnClickCardScreenEventHandler. The
 * caller may stop Show halfway, and ShowUIs still works.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>One drawn card: first her picture alone, then all about her.</summary>
public sealed class GachaDirectionCardDetailController : VeskaBehaviour
{
    internal BasicCharacterController pobbetController = null!;
    internal float waitCardFadeInInterval = 0.5f, rarityStarsInterval = 0.2f;

    /// <summary>
    /// Set before the first wait in Show, which is why ShowUIs has it even if the entrance was cut
    /// short.
    /// </summary>
    GachaResult shown = null!;

    public GameEvent OnClickCardScreenEventHandler { get; } = new();

    public IEnumerator Show(GachaResult result)
    {
        shown = result;
        var card = result.Card;
        AudioManager.Instance.PlayExtraSE(card.Rarity > 3 ? "ME_scene004" : "ME_scene003");
        Clear();
        var page = GetComponent<Area>()!.Area().Cover();
        page.ElementWall(card.ElementType);
        page.Picture(Skins.Rays).Tinted(Light(card.Rarity)).Box(-460, -120, 2000, 2000);
        var behind = page.Area().At(540, 820);
        // Rarity 3 and above have a glow of their own; below that the answer is null and nothing
        // is put behind the photo.
        if (GachaDirectionSphereController.SelectGlowParticle(card.Rarity) is { } glow) Play(behind, glow, 860);
        var photo = page.Photo().Box(90, 190, 900, 1262).Turned(-1.5f);
        CharacterCardResourcesManager.Instance.LoadCardImageSprite(card.Id, sprite =>
        {
            // A tap may have cleared the page before the sprite comes, and then there is no photo
            // to fill.
            if (!photo.IsDestroyed) photo.Transform.Find("Picture")!.GetComponent<Image>()!.Sprite = sprite;
        });
        photo.Icon(card.ElementType, 130).At(-26, -30);
        Motion.Rise(photo, 900, waitCardFadeInInterval);
        // As long as the photo takes to rise, so the burst and the title come when it has landed.
        yield return Wait.Seconds(waitCardFadeInInterval);

        Play(behind, "RevealCard", 560);
        page.Picture(Shapes.Dot).Tinted(Color.Hex(0x3B2052, 0.9f)).Box(60, 1350, 960, 260);
        var title = page.CardTitle(Look.Heading.Sized(52).OnDark(Color.Hex(0x532A82), 14));
        title.Show(card);
        title.Root.At(Anchor.Top, 0, 1552);
        yield return Wait.Seconds(0.3);
        yield return ShowRarityStars(page, card.Rarity);
        if (result.IsNew)
        {
            var word = page.Sticker("NEW!", 120, Color.Hex(0xFFE45A), Color.Hex(0xE0307A)).At(690, 120);
            Motion.Pop(word);
        }
        pobbetController.PlayVoice(card.Rarity > 3 ? "H0220" : card.Rarity == 3 ? "H0221" : "H0222", 0);
    }

    static Color Light(int rarity) => rarity > 3 ? Color.Hex(0xFFE07A, 0.95f) : Color.Hex(rarity == 3 ? 0xFFF0B8u : 0xE6F0FFu, 0.5f);

    /// <summary>So many units large for each metre.</summary>
    static void Play(Area place, string effect, float size) => Resources.Load<Template>("Effects/" + effect)!.Instantiate(place.Transform).Transform.LocalScale = new(size);

    IEnumerator ShowRarityStars(Area page, int rarity)
    {
        for (var i = 0; i < rarity; i++)
        {
            // The row is centred near 540 with 162 from star to star. Rarity 4 gives 216, 378, 540
            // and 702, where the two inner stars sit at 1394 and the outer ones at 1380.
            var star = page.Icon(Icon.Star, 150).At(540 - rarity * 81 + i * 162, 1380 + (i > 0 && i < rarity - 1 ? 14 : 0));
            Motion.Pop(star);
            yield return Wait.Seconds(rarityStarsInterval);
        }
    }

    /// <summary>The values in place of the large picture.</summary>
    public void ShowUIs()
    {
        Clear();
        // What isn't a button on the page leads on.
        var page = GetComponent<Area>()!.Tappable().Cover();
        page.Clicked.Add(OnClickCardScreenEventHandler.Invoke);
        // Fill returns the page's button, which gets the same handler as the page around it, so
        // both lead on.
        var next = CharacterCardDetailsController.Fill(page.Area().Cover(), shown.characterCardIdWithSetting.ToCard());
        next.Words().Text = "つぎへ";
        next.Clicked.Add(OnClickCardScreenEventHandler.Invoke);
        if (shown.IsNew) page.Flag("NEW").At(18, 896);
    }

    /// <summary>
    /// Takes the children alone; this component and its wired handlers stay for the next card.
    /// </summary>
    public void Clear() => DestroyChilds();
}
