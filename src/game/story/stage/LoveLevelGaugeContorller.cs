/*
 * Counts love experience up from one value to another on a slider and marks the levels reached on
 * the way. SetUp has to come before Play, and after Awake, whose level table it reads: it stores
 * both ends and picks the starting pair of levels. Play then adds a share per frame, lets
 * ChooseLevels move that pair and has Display draw it.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Shows how a heroine's love grows, level by level.</summary>
public sealed class LoveLevelGaugeContorller : FadeUIController
{
    internal Label loveLevelText = null!;
    internal Slider loveExpSlider = null!;
    internal Animator levelUpAnimator = null!;

    /// <summary>What a whole fill takes, however much it is.</summary>
    internal float seconds = 1;

    CharacterLoveLevels characterLoveLevels = null!;
    long beforeLoveExp, afterLoveExp;
    /// <summary>With its fraction: in one frame there may be less than a point.</summary>
    double addedExp;
    CharacterLoveLevel currentLoveLevel = null!, nextLoveLevel = null!;
    List<CharacterLoveLevel> nextLevelList = [];
    int lastDisplayedLevel;
    readonly CountingSound countingSound = new();

    public long CurrentExp => beforeLoveExp + (long)addedExp;

    // The panel's own step is left out: the scene has set the animator.
    protected override void Awake()
    {
        levelUpAnimator.SceneObject.Active = false;
        characterLoveLevels = ApplicationComponentManager.Get<CharacterLoveLevels>();
    }

    /// <summary>
    /// Play silences the sound only at its end, so a gauge switched off in the middle of a fill has
    /// to do it here.
    /// </summary>
    protected override void OnDisable() => countingSound.Stop();

    public void SetUp(long beforeLoveExp, long afterLoveExp)
    {
        (this.beforeLoveExp, this.afterLoveExp, addedExp) = (beforeLoveExp, afterLoveExp, 0);
        currentLoveLevel = characterLoveLevels.FindByExp(beforeLoveExp).GetOrException();
        nextLoveLevel = characterLoveLevels.FindByLevel(currentLoveLevel.Level + 1).GetOrElse(currentLoveLevel);
        nextLevelList = characterLoveLevels.FindNextToMaxByLevel(currentLoveLevel.Level);
        lastDisplayedLevel = currentLoveLevel.Level;
        Display();
    }

    /// <summary>To be run by the caller.</summary>
    public IEnumerator Play(Action? callback)
    {
        // Without a gain the loop is skipped, yet the callback still runs.
        var difference = afterLoveExp - beforeLoveExp;
        countingSound.Start();
        while (addedExp < difference)
        {
            // With 150 points, 1 second and a frame of 0.02 seconds this adds 3 points. Min lands
            // the last step exactly on the difference, which ends the loop.
            addedExp = seconds > 0 ? Math.Min(addedExp + difference * (double)(Time.Delta / seconds), difference) : difference;
            ChooseLevels();
            Display();
            if (currentLoveLevel.Level > lastDisplayedLevel)
            {
                DisplayLevelUp();
                lastDisplayedLevel = currentLoveLevel.Level;
            }
            yield return Wait.NextFrame;
        }
        countingSound.Stop();
        callback?.Invoke();
    }

    void ChooseLevels()
    {
        // Relies on rising Exp. With levels at 100 and 300 and 120 points, the first becomes
        // current and the second stops the loop as next. Past the last level both are the same,
        // which Display takes as the highest.
        foreach (var level in nextLevelList)
        {
            nextLoveLevel = level;
            if (level.Exp > CurrentExp) break;
            currentLoveLevel = level;
        }
    }

    void Display()
    {
        loveLevelText.Text = $"{currentLoveLevel.Level}";
        // The highest level has no next threshold to measure against, so the bar is simply full.
        var isHighest = currentLoveLevel.Level == nextLoveLevel.Level;
        (loveExpSlider.Minimum, loveExpSlider.Maximum) = isHighest ? (0, 1) : (currentLoveLevel.Exp, nextLoveLevel.Exp);
        loveExpSlider.Value = isHighest ? 1 : CurrentExp;
    }

    public void DisplayLevelUp()
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common014);
        levelUpAnimator.SceneObject.Active = true;
        levelUpAnimator.SetTrigger("Run");
    }
}
