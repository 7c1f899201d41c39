/*
 * Checks the popups in which a card grows, by experience, skills, evolution and awakening, and the
 * celebration that follows. The constructor fills the level table and a stock of nine of each
 * item, which set the limits the tests count with. Open puts a card into a popup, after which the
 * test calls SetDisplay, once the gold and recipes it reads are in place. Celebrate starts the
 * direction that counts up to the new experience, for the tests on its end, its skipping and its
 * sound.
 */
using Engine;
using Category = Tessin.TeamEditConst.Category;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin.Tests;

/// <summary>Cards that grow. The second one stands at level 4 of 10 with 450 experience; the highest level begins at 1000.</summary>
public class GrowthTests : CardTest
{
    public GrowthTests()
    {
        // The effects are registered as bare objects, so the directions find something to
        // instantiate under each name.
        foreach (var effect in (string[])["Back", "Exp", "Skill", "Evolve", "Awake"]) Resources.Register("Effects/Growth" + effect, () => new Template(effect, parent => new("Effect", parent)));
        // Level n begins at n * 100 experience. A card that has not evolved can reach level 10,
        // one step leads on to 15 and the fourth to 20.
        Fill<CharacterCardLevels, CharacterCardLevel>([.. Enumerable.Range(1, 20)
            .Select(level => new CharacterCardLevel { Id = level, Rarity = 2, Level = level, Exp = level * 100, EvolutionStep = level > 15 ? 4 : level > 10 ? 1 : 0 })]);
        // Items 1 to 5 give 1 experience and item 6 gives 100, so a single kind can overshoot the
        // end while the five others barely move the card.
        Fill<Items, Item>([.. Enumerable.Range(1, 6).Select(id => Item(id, "Enhancement", id == 6 ? 100 : 1)), Item(7, "Evolution", 0), Item(8, "Awakening", 0),
            Item(TeamEditConst.ItemIdMiniSkillStamp, "SkillLevelUp", 1)]);
        Fill<UserItems, UserItem>([.. ApplicationComponentManager.Get<Items>().FindAll()
            .Select((item, i) => new UserItem { Id = i + 1, ItemId = item.Id, ItemCount = 9, FirstGotTime = Clock.Now, LastGotTime = Clock.Now, LastConsumedTime = Clock.Now })]);

        static Item Item(long id, string kind, int value) => new() { Id = id, Kind = kind, Name = $"{id}", Value = value, DisplayPriority = (int)id };
    }

    static T Open<T>(Template template, UserCharacterCard card) where T : CardPopupWindow
    {
        var popup = Overlay.Popup.Open<T>(template);
        popup.SetSnapData(card);
        return popup;
    }

    [Fact]
    public void A_card_takes_as_many_items_as_do_it_good_and_five_kinds_at_most()
    {
        var popup = Open<TeamEditStrengthenPopupWindow>(TeamEditStrengthenPopupWindow.Template, second);
        popup.SetDisplay(StrengthenType.SnapExp);
        var rows = popup.itemControllers;
        Assert.False(popup.StrengthenButton.Interactable);
        // From 450 to 1000 are 550, so five items fall short and a sixth is taken, though nine are
        // there. AddedExp includes what the card already has: 450 + 600 = 1050.
        rows[5].OnClickMax();
        // 600 are more than the 550 that are missing; nothing else would do any good.
        Assert.Equal((6, 1050, "10", "あと0"), (rows[5].SelectCount, popup.AddedExp, popup.snapLevelAfterText.Text, popup.snapNextExpText.Text));
        Assert.True(popup.StrengthenButton.Interactable && !rows.Exists(row => row.RightButton.Interactable));

        rows[5].OnClickReset();
        // One of each of the five small kinds uses up the limit of kinds. A sixth kind is then
        // barred, but more of a chosen kind is still allowed.
        foreach (var row in rows[..5]) row.OnClickRight();
        Assert.Equal(("5/5", false, true), (popup.itemKindSelectNumText.Text, rows[5].RightButton.Interactable, rows[0].RightButton.Interactable));
        // Back at zero the kind no longer counts, which leaves four and opens the sixth row again.
        rows[0].OnClickLeft();
        Assert.True(rows[5].RightButton.Interactable);

        // Its skills are at levels 1 and 1 of 5.
        popup.OnClickSkillLevelStrength();
        // The popup refills the same list when the tab changes, so rows now holds the stamp alone.
        // Two skills with four levels to go each take 8 of the 9 stamps, and the experience chosen
        // before is gone.
        var stamp = Assert.Single(rows);
        stamp.OnClickMax();
        Assert.Equal((8, 450), (stamp.SelectCount, popup.AddedExp));
    }

    /// <summary>
    /// Nine of the item are in stock and the recipe costs 500, so the first case meets both limits
    /// exactly. One item too few keeps the usual word but bars the button; one coin too few changes
    /// the word as well.
    /// </summary>
    [Theory]
    [InlineData(500, 9, "進化", true)]
    [InlineData(500, 10, "進化", false)]
    [InlineData(499, 9, "コイン不足", false)]
    public void A_recipe_wants_all_its_materials_and_its_gold(int gold, int count, string words, bool canEvolve)
    {
        UserDataManager.Instance.Renew(new() { Id = 1, Gold = gold });
        Fill<CommonEvolutionRecipes, CommonEvolutionRecipe>(new CommonEvolutionRecipe { Id = 1, Rarity = 2, Element = "Light", EvolutionStep = 1, ItemId1 = 7, ItemCount1 = count, Gold = 500 });
        // This table is left empty, so no recipe of the card's own is found and the common one
        // applies.
        Fill<CharacterCardEvolutionRecipes, CharacterCardEvolutionRecipe>();
        var popup = Open<TeamEditEvolvePopupWindow>(TeamEditEvolvePopupWindow.Template, second);
        popup.SetDisplay();
        Assert.Equal((words, canEvolve, EvolutionAPIRequest.RecipeKind.Common), (popup.decideButton.texts[0].Text, popup.decideButton.button!.Interactable, popup.RecipeKind));
    }

    [Fact]
    public void One_of_the_materials_awakens()
    {
        UserDataManager.Instance.Renew(new() { Id = 1, Gold = 500 });
        // Here one material is enough, unlike in evolution: of item 7 there are 9 of 10, of item 8
        // there are 9 of 3. Item 8 stands in the first row although the recipe names it second.
        Fill<CharacterCardAwakeningRecipes, CharacterCardAwakeningRecipe>(new CharacterCardAwakeningRecipe
        {
            Id = 1, CharacterCardId = 1, AwakeningStep = 0,
            ItemId1 = 7, ItemCount1 = 10, ItemId2 = 8, ItemCount2 = 3, Gold = 500
        });
        first.AwakeningStep = 0;
        var popup = Open<TeamEditAwakePopupWindow>(TeamEditAwakePopupWindow.Template, first);
        popup.SetDisplay();
        var (few, many) = (popup.itemControllers[0], popup.itemControllers[1]);
        Assert.Equal((8, true, false, false), (few.Material.Item.Id, few.useButton.Interactable, many.useButton.Interactable, popup.decideButton.button!.Interactable));
        // Having enough of a material doesn't suffice; the player has to pick it before the button
        // opens.
        few.OnClickUse();
        Assert.Equal((few, true), (popup.selectedItemController, popup.decideButton.button!.Interactable));
    }

    /// <summary>The last gain is more than the highest level holds.</summary>
    [Theory]
    [InlineData(480, "4")]
    [InlineData(720, "7")]
    [InlineData(5000, "10")]
    public void Experience_runs_up_to_its_end(int exp, string level)
    {
        var (direction, closed) = (Celebrate(exp), false);
        // Waits until the prompt shows, since a tap before that would skip the counting and not
        // close. The limit of 600 frames keeps a direction that never ends from hanging the test.
        for (var i = 0; i < 600 && !direction.prompt.SceneObject.Active; i++) Frames(1);
        Assert.Equal(level, direction.page.CurrentLevel.Text);
        direction.OnCloseHandler = () => closed = true;
        Tap(Canvas);
        Frames(1);
        Assert.True(closed && direction.IsDestroyed);
    }

    [Fact]
    public void Whoever_taps_at_once_still_learns_what_the_card_has_become()
    {
        var direction = Celebrate(720);
        // The first tap only cuts the animation short: the result stands there in full and the
        // direction is still open.
        Tap(Canvas);
        Run(1);
        Assert.Equal(("7", 1, true, false), (direction.page.CurrentLevel.Text, direction.page.Root.GetComponent<CanvasGroup>()!.Alpha,
            direction.GetComponentInChildren<AnimatedLabel>() is { Text: "強化大成功！" }, direction.IsDestroyed));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Counting_falls_silent_when_it_is_cut_short(bool byTap)
    {
        // The sound plays on a source of the AudioManager, which outlives the direction. So it has
        // to be stopped both when a tap skips the counting and when the direction is destroyed
        // midway.
        Resources.Register("Sounds/SE/SE_common012", () => AudioClip.Load(Wave(1), "count"));
        var direction = Celebrate(720);
        Run(2);
        Assert.Contains(AudioManager.Instance.GetComponents<AudioSource>(), sound => sound.IsPlaying);
        if (byTap) Tap(Canvas);
        else direction.SceneObject.Destroy();
        Frames(1);
        Assert.DoesNotContain(AudioManager.Instance.GetComponents<AudioSource>(), sound => sound.IsPlaying);
        if (byTap) Assert.Equal(("7", false), (direction.page.CurrentLevel.Text, direction.IsDestroyed));
    }

    TeamEditCommonDirectionController Celebrate(int exp)
    {
        var direction = Put<TeamEditCommonDirectionController>(TeamEditCommonDirectionController.Template);
        // The card afterwards says level 7 whatever its experience, so the levels the tests
        // expect, such as 4 for 480, must come from the experience and the level table.
        direction.Initialize(Category.Strengthen, StrengthenType.SnapExp, second, new() { Id = 12, CharacterCardId = 2, CharacterId = 1, Exp = exp, Level = 7, SkillLevel1 = 1, SkillLevel2 = 1 });
        return direction;
    }
}
