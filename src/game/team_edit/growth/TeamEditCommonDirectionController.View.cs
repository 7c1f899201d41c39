/*
 * Builds and moves what is seen after a card has been raised. Build draws everything from
 * beforeSnap, so the page starts with the old values; ExpLevelUp, SkillLevelUp, EvolutionAnimation
 * and AwakeningAnimation then put the new ones in and point them out. Place sets the whole picture
 * by one number from 0 to 1: ShowParameters lets it run, and ShowEnd jumps to its end. Build must
 * come first, since the others use the widgets that it makes.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Category = Tessin.TeamEditConst.Category;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin;

// What is seen of it.
public sealed partial class TeamEditCommonDirectionController
{
    /// <summary>The card's middle: first in the light, then beside what is told about her. The light stays behind the ribbon.</summary>
    static readonly Vector2 inLight = new(540, 800), aside = new(304, 557), behindRibbon = new(540, 1606);

    static readonly TweenStyle gliding = EasingKind.InOutCubic;

    internal CardDetailParts page = null!;
    /// <summary>The light behind the card, what holds her, and the sparks before her.</summary>
    Area effectBGDirectionParent = null!, stage = null!, effectFrontDirectionParent = null!;
    Image ribbon = null!;
    /// <summary>
    /// Null until the first Boast, which makes it; later ones use it again.
    /// </summary>
    Image? flag;
    Tween? sliding;
    internal Label prompt = null!;
    SkillIconCellController[] skillCells = [];

    void Build()
    {
        var (ui, card) = (GetComponent<Area>()!, beforeSnap.CharacterCard);
        var element = card.ElementType;
        ui.ElementWall(element);
        effectBGDirectionParent = ui.Area().Named("Light");
        // Gets no wall of its own, because one has already been laid beneath the light.
        page = ui.CardDetail(element, hasWall: false).SetState(beforeSnap);
        page.AboutSkill.SceneObject.Active = page.Photo.Zoom.SceneObject.Active = false;
        CharacterCardImageController.Drive(page.Photo).SetImage(card.Id, element, card.Character.Weapon, card.Rarity);
        page.Photo.Button.Enabled = false;
        LeaderSkillIconCellController.Drive(page.Leader).SetLeaderSkill(beforeSnap.LeaderPassiveSkill);
        skillCells = [.. page.Skills.Select(SkillIconCellController.Drive)];
        for (var i = 0; i < skillCells.Length; i++) ShowSkill(i, beforeSnap);

        stage = ui.Area(544, 770).Named("Stage");
        // The photo leaves the page for the stage, so it stays visible while the page's alpha is 0
        // and can be moved and scaled apart from it.
        page.Photo.Root.Transform.SetParent(stage.Transform, false);
        page.Photo.Root.At(0, 0);
        effectFrontDirectionParent = stage.Area().At(Anchor.Center);
        // Must be there before Place, which sets its alpha.
        page.Root.SceneObject.AddComponent<CanvasGroup>();
        Place(0);

        ribbon = ui.Ribbon(Tone.Honey, "", 860, 112, 70).At(110, 1550).Hidden();
        prompt = ui.Text(Look.Name.OnDark(Palette.Plum, 8), "タップしてつづける").At(Anchor.Bottom, 0, 36).Hidden();
        // Laid over the whole screen at the end, so a tap anywhere reaches OnClickScreen.
        ui.Tappable().Cover().Named("Screen").Clicked.Add(OnClickScreen);
    }

    /// <summary>From the light, 0, to her place beside the values, 1.</summary>
    void Place(float way)
    {
        var (card, light) = (Vector2.Lerp(inLight, aside, way), Vector2.Lerp(inLight, behindRibbon, way));
        // Half of the stage's 544 by 770 is taken off to get from its middle to its corner: (268,
        // 415) at 0 and (32, 172) at 1. Meanwhile the card's scale falls from 1.45 to 1 and the
        // light's from 1.2 to 0.36.
        stage.At(card.X - 272, card.Y - 385);
        effectBGDirectionParent.At(light.X, light.Y);
        (stage.Transform.LocalScale, effectBGDirectionParent.Transform.LocalScale) = (new(1.45f - 0.45f * way), new(1.2f - 0.84f * way));
        page.Root.GetComponent<CanvasGroup>()!.Alpha = way;
    }

    /// <summary>
    /// The arms are tried from the top, so strengthenType counts only when the card was neither
    /// awakened nor evolved.
    /// </summary>
    void PlayFrontEffect() => Play(effectFrontDirectionParent, (category, strengthenType) switch
    {
        (Category.Awake, _) => "GrowthAwake",
        (Category.Evolve, _) => "GrowthEvolve",
        (_, StrengthenType.SkillLevel) => "GrowthSkill",
        _ => "GrowthExp",
    });

    static void Play(Area on, string effect) => Resources.Load<Template>("Effects/" + effect)!.Instantiate(on.Transform);

    void ShowWord()
    {
        Play(effectBGDirectionParent, "GrowthBack");
        // Also serves as the sign that the word has come, which ShowEnd looks at so as not to show
        // it twice.
        ribbon.SceneObject.Active = true;
        Motion.Pop(ribbon);
        var word = ribbon.Put<AnimatedLabel>("Word").Cover();
        (word.Style, word.Align, word.Motion) = (Look.Heading.Sized(70).OnDark(Palette.HoneyDark, 14), Anchor.Center, Motion.Burst);
        word.Text = category switch { Category.Awake => "覚醒！", Category.Evolve => "進化！", _ => "強化大成功！" };
    }

    IEnumerator ShowParameters()
    {
        // Kept in a field so that ShowEnd can stop it on a tap; the loop below waits until it no
        // longer runs.
        sliding = Tween.Value(stage.SceneObject, 0, 1, 0.4f, Place, null, gliding);
        while (sliding.IsRunning) yield return Wait.NextFrame;
    }

    /// <summary>For whoever taps before the word and the values have come.</summary>
    void ShowEnd()
    {
        if (!ribbon.SceneObject.Active) ShowWord();
        // Stopped before Place(1), or the running tween would set the card back on its way. It is
        // still null if the tap comes before the slide has begun.
        sliding?.Stop();
        Place(1);
    }

    void ExpLevelUp(int level)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common014);
        page.CurrentLevel.Text = $"{level}";
        Motion.Swell(page.CurrentLevel);
        // The old values come from beforeSnap at every call, so after several levels the whole
        // rise is shown and not just the last step.
        var (old, now) = (beforeSnap.Performance, beforeSnap.CharacterCard.GetPerformance(level));
        (int, int)[] stats = [(old.Hp, now.Hp), (old.Atk, now.Atk), (old.Def, now.Def), (old.Spd, now.Spd), (old.Luk, now.Luk)];
        // The index picks the row on the page, so stats must keep the order of those rows.
        for (var i = 0; i < stats.Length; i++) page.ShowGrowth(i, $"{stats[i].Item1}", $"{stats[i].Item2}");
        Boast("LEVEL UP!");
    }

    void SkillLevelUp()
    {
        (int, int)[] levels = [(beforeSnap.SkillLevel1, resultSnap.SkillLevel1), (beforeSnap.SkillLevel2, resultSnap.SkillLevel2), (beforeSnap.SkillLevel3, resultSnap.SkillLevel3)];
        for (var i = 0; i < levels.Length; i++)
        {
            // A skill that didn't rise keeps its look: with 3 to 5, 2 to 2 and 1 to 2, only the
            // first and the third are redrawn and glow.
            if (levels[i].Item2 <= levels[i].Item1) continue;
            ShowSkill(i, resultSnap);
            Glow(page.Skills[i].Root, 28);
        }
    }

    void ShowSkill(int index, UserCharacterCard card)
    {
        // The third skill is optional, so the first two are wrapped in Some to give SetSkill the
        // same type for all three.
        skillCells[index].SetSkill(card, index switch { 0 => new Some<FixedSkill>(card.FixedSkill1), 1 => new Some<FixedSkill>(card.FixedSkill2), _ => card.FixedSkill3 });
        skillCells[index].ShowLevelText = true;
    }

    void EvolutionAnimation()
    {
        page.MaxLevel.Text = $"/ {resultSnap.CurrentMaxLevel.Level}";
        page.MaxLevel.Color = Palette.Chosen;
        Motion.Swell(page.MaxLevel);
        // The step is counted from 1 and the pictures from 0, so reaching step 3 lights picture 2;
        // the result must have at least step 1.
        Light(page.Evolution[resultSnap.EvolutionStep - 1]);
        Boast("最大LV UP!");
    }

    void AwakeningAnimation()
    {
        // The same index serves the step's picture, the line of the trait and the trait itself:
        // awakening to step 2 opens the trait at 1.
        var step = resultSnap.AwakeningStep - 1;
        Light(page.Awakening[step]);
        var trait = page.CharacteristicInfoControllers[step];
        trait.SetCharacteristic(resultSnap.PassiveSkills[step], true);
        trait.Description.Color = Palette.Chosen;
        Motion.Swell(trait.Description);
        Boast("特性 NEW!");
    }

    void Light(Image step)
    {
        step.Enabled = true;
        Motion.Pop(step);
        Glow(step, 10);
    }

    /// <summary>
    /// Puts a new ring round the widget at each call.
    /// </summary>
    static void Glow(Widget on, float radius) => Motion.Breathe(on.Ring(radius));

    /// <summary>A flag on the panel's corner.</summary>
    void Boast(string word)
    {
        // There is one flag for the whole show, and it keeps its first word: three calls of
        // ExpLevelUp give one flag that swells twice.
        if (flag != null)
        {
            Motion.Swell(flag);
            return;
        }
        flag = page.State.Flag(word).At(Anchor.TopRight, 12, -34);
        Motion.Pop(flag);
    }

    void ShowPrompt()
    {
        prompt.SceneObject.Active = true;
        Motion.Breathe(prompt);
    }

    /// <summary>
    /// Only covers the screen; the contents come from Build, which needs the card's data.
    /// </summary>
    public static readonly Template Template = Ui.Template<TeamEditCommonDirectionController>("TeamEditCommonDirection", Canvas.Width, 1920, (_, ui) => ui.Cover());
}
