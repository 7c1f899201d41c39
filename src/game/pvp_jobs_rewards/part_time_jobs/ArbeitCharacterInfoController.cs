/*
 * Shows one occupied place in the shop, first as a countdown and later as the reward animation.
 * Initialize ties it to a space and resets what an earlier shift left behind; from then on Update
 * refreshes the remaining time every frame. For the reward, InitializeLoveExpDirect must set the
 * start and the end before LoveExpDirectRoutine is run. That routine moves exp towards the new
 * value, while SkipUpdate jumps to the same end without it.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A heroine at work: how long still, what it pays, and afterwards how it has brought her closer.</summary>
public sealed class ArbeitCharacterInfoController : VeskaBehaviour
{
    const int framesALevel = 30;

    internal Label loveLevel = null!, remainTimeText = null!, payText = null!, getCoinText = null!;
    internal Slider loveExpSlider = null!;
    internal Image characterImage = null!;
    internal SceneObject levelUpObject = null!, glowObject = null!, getCoinObject = null!;

    /// <summary>
    /// Null until Initialize, which is why Update and SkipUpdate check it.
    /// </summary>
    UserShopJobSpace? shopJobSpace;
    UserCharacter? afterUserCharacter;
    /// <summary>
    /// Must rise by Exp, since Around takes the last level reached and the first one not reached as
    /// neighbours.
    /// </summary>
    List<CharacterLoveLevel> levels = [];
    long exp;
    int currentLevelValue;

    [Unsaved] public UserCharacter UserCharacter { get; private set; } = null!;

    public void Initialize(UserShopJobSpace space)
    {
        (shopJobSpace, afterUserCharacter) = (space, null);
        UserCharacter = ApplicationComponentManager.Get<UserCharacters>().FindById(space.UserCharacterId).GetOrException();
        ShowLove(UserCharacter);
        payText.Text = getCoinText.Text = $"+{ApplicationComponentManager.Get<ShopJobShifts>().FindById(space.ShopJobShiftId).GetOrException().Gold}";
        SetRemainTime();
        var heroine = UserCharacter;
        characterImage.GetComponentInParent<Mask>()!.Wear(Characters.GetCharacterImageColor(heroine.CharacterId));
        CharacterResourcesManager.Instance.LoadBustupImage(heroine.CharacterId, picture =>
        {
            // The picture may arrive after this frame was destroyed or given to another heroine;
            // then it is dropped, so that a late one doesn't replace the right face.
            if (!IsDestroyed && UserCharacter == heroine) (characterImage.Sprite, characterImage.Enabled) = (picture, true);
        });
        levelUpObject.Active = glowObject.Active = getCoinObject.Active = false;
    }

    void ShowLove(UserCharacter heroine)
    {
        currentLevelValue = heroine.LoveLevel;
        loveLevel.Text = $"{currentLevelValue}";
        loveExpSlider.ShowLove(heroine);
    }

    protected override void Update()
    {
        if (shopJobSpace != null) SetRemainTime();
    }

    void SetRemainTime()
    {
        // A space without an end time gives null and shows as zero, and so does a shift that is
        // already over.
        var rest = shopJobSpace!.ShopJobEndTime - GameManager.Now;
        var seconds = (long)Math.Max(0, rest?.TotalSeconds ?? 0);
        // Parts of a second are cut off: 3725.9 seconds become 01:02:05. Hours are not wrapped at
        // 24.
        remainTimeText.Text = $"{seconds / 3600:D2}:{seconds % 3600 / 60:D2}:{seconds % 60:D2}";
    }

    public void InitializeLoveExpDirect(UserCharacter before, UserCharacter after)
    {
        afterUserCharacter = after;
        (exp, currentLevelValue) = (before.LoveExp, before.LoveLevel);
        // Begins with the level she had before, so that Around finds a lower bound for the
        // starting exp.
        levels = [before.CurrentLoveLevel, .. ApplicationComponentManager.Get<CharacterLoveLevels>().FindNextToMaxByLevel(before.LoveLevel)];
    }

    /// <summary>The gauge fills, one level in half a second; coins jump out at its end.</summary>
    public IEnumerator LoveExpDirectRoutine()
    {
        Run(glowObject);
        var after = afterUserCharacter!;
        while (exp < after.LoveExp)
        {
            var (current, next) = Around(exp);
            // Whole-number division: from 100 to 190 the step is 3 and takes 30 frames. A span of
            // 20 would give 0 and never end, so at least 1 is added, and it takes 20 frames.
            var step = (next.Exp - current.Exp) / framesALevel;
            // Beyond the last level there is no way left to fill.
            exp = next == current ? after.LoveExp : Math.Min(after.LoveExp, exp + Math.Max(1, step));
            ExpUpdate();
            yield return Wait.EndOfFrame;
        }
        Run(getCoinObject);
    }

    (CharacterLoveLevel Current, CharacterLoveLevel Next) Around(long exp)
    {
        var current = levels.FindLast(level => level.Exp <= exp) ?? levels[0];
        // At the top no higher level is found and current stands in for next; the routine
        // recognises the end of the gauge by this.
        return (current, levels.Find(level => level.Exp > exp) ?? current);
    }

    void ExpUpdate()
    {
        var (current, next) = Around(exp);
        (loveExpSlider.Minimum, loveExpSlider.Maximum, loveExpSlider.Value) = (current.Exp, next.Exp, exp);
        // LevelUp raises currentLevelValue, so the sound and the mark come once for a level and
        // not on every frame after it.
        if (currentLevelValue < current.Level) LevelUp(current.Level);
    }

    void LevelUp(int level)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common014);
        currentLevelValue = level;
        loveLevel.Text = $"{level}";
        Run(levelUpObject);
    }

    /// <summary>Straight to the end, for those who don't want to wait.</summary>
    public void SkipUpdate()
    {
        // Without a result from InitializeLoveExpDirect there is no end to jump to; Initialize
        // clears it for the next shift.
        if (shopJobSpace == null || afterUserCharacter is not { } after) return;
        if (!glowObject.Active) Run(glowObject);
        if (currentLevelValue < after.LoveLevel) LevelUp(after.LoveLevel);
        // exp stays where it was, so the routine should be stopped before skipping; its next frame
        // would draw the gauge from the old value again.
        ShowLove(after);
        // Marks that are already showing are left alone, so they don't pop a second time.
        if (!getCoinObject.Active) Run(getCoinObject);
    }

    static void Run(SceneObject mark)
    {
        mark.Active = true;
        Motion.Pop(mark.Transform);
    }
}
