/*
 * Shows one heroine's photo and fills her love bar from the value before the battle to the one
 * after it. Initialize hides all parts, then InitializeCharacter and InitializeLoveLevel bring
 * back what is needed. InitializeLoveExpDirect sets the start and end for LoveExpDirect, which
 * moves the bar frame by frame. SkipUpdate jumps to the end and makes a later LoveExpDirect call
 * back at once.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A heroine of the team and how much closer the battle brought her.</summary>
public sealed class BattleResultCharacterInfoController : VeskaBehaviour
{
    /// <summary>The bar runs through any level in so many frames.</summary>
    const int framesALevel = 30;

    internal SceneObject loveLevelObject = null!;
    internal Label loveLevel = null!;
    internal Slider loveExpSlider = null!;
    internal LovePhotoParts photo = null!;
    internal Animator levelUpAnimator = null!;

    UserCharacter? beforeUserCharacter, afterUserCharacter;
    FrameTask? loveExpDirectTask;
    List<CharacterLoveLevel> LevelList = [];
    /// <summary>
    /// The level last shown on the label. LevelUp runs only when the computed level is above it, so
    /// each rise is celebrated once.
    /// </summary>
    int currentLevelValue;
    CharacterLoveLevel currentLevel = null!, nextLevel = null!;
    /// <summary>
    /// How much of the gain the bar has shown so far. It grows from 0 to the whole gain and never
    /// past it.
    /// </summary>
    long currentAddExp;
    readonly CountingSound sound = new();
    bool isSkipped;

    long addedExp => beforeUserCharacter!.LoveExp + currentAddExp;

    /// <summary>Without a heroine there is no photo.</summary>
    public void Initialize() => SceneObject.Active = loveLevelObject.Active = levelUpAnimator.SceneObject.Active = photo.Picture.SceneObject.Active = false;

    public void InitializeCharacter(Character character)
    {
        SceneObject.Active = true;
        CharacterResourcesManager.Instance.LoadBustupImage(character.Id, bust =>
        {
            // The image may arrive after the page is gone, and then there is nothing left to put
            // it on.
            if (IsDestroyed) return;
            photo.Show(bust, Characters.GetCharacterImageColor(character.Id));
            photo.Picture.SceneObject.Active = true;
        });
    }

    public void InitializeLoveLevel(UserCharacter row)
    {
        loveLevelObject.Active = true;
        photo.Helper.SceneObject.Active = false;
        loveLevel.Text = $"{row.LoveLevel}";
        loveExpSlider.ShowLove(row);
        levelUpAnimator.SceneObject.Active = false;
    }

    public void InitializeLoveExpDirect(UserCharacter? before, UserCharacter? after)
    {
        Log.Info($"InitializeLoveExpDirect:{before != null}:{after != null}");
        (beforeUserCharacter, afterUserCharacter) = (before, after);
        LevelList = ApplicationComponentManager.Get<CharacterLoveLevels>().FindNextToMaxByLevel(before!.LoveLevel);
        currentLevelValue = before.LoveLevel;
        currentLevel = before.CurrentLoveLevel;
        // At the highest level there is no next one, so both ends of the bar are the same level.
        // The span is then 0, which the filling treats as a bar that can't move.
        nextLevel = before.NextLoveLevel.GetOrElse(before.CurrentLoveLevel);
        currentAddExp = 0;
    }

    public void LoveExpDirect(Action callback)
    {
        if (isSkipped) callback();
        else loveExpDirectTask = StartTask(Filling());

        IEnumerator Filling()
        {
            sound.Start();
            var gained = afterUserCharacter!.LoveExp - beforeUserCharacter!.LoveExp;
            while (currentAddExp < gained)
            {
                yield return Wait.EndOfFrame;
                // A whole-number division, worked out anew each frame as the levels change. A span
                // of 300 gives steps of 10, so a gain of 45 runs 10, 20, 30, 40, 45. A span under
                // 30 gives 0.
                var step = (nextLevel.Exp - currentLevel.Exp) / framesALevel;
                // A bar that wouldn't move any more goes straight to its end.
                currentAddExp = step > 0 ? Math.Min(currentAddExp + step, gained) : gained;
                UpdateDisplay();
            }
            sound.Stop();
            loveExpDirectTask = null;
            callback();
        }
    }

    void UpdateDisplay()
    {
        // Needs the levels in rising order of Exp. With levels at 100, 200 and 400 and a total of
        // 250, the walk passes 100 and 200 and stops at 400, so the bar runs from 200 to 400.
        // Beyond the last level both ends are that level.
        foreach (var level in LevelList)
        {
            nextLevel = level;
            if (level.Exp > addedExp) break;
            currentLevel = level;
        }
        loveExpSlider.Show(currentLevel.Exp, nextLevel.Exp, addedExp);
        // If one step passes several levels, this plays a single rise, straight to the highest.
        if (currentLevelValue < currentLevel.Level) LevelUp(currentLevel.Level);
    }

    void LevelUp(int level)
    {
        currentLevelValue = level;
        levelUpAnimator.SceneObject.Active = true;
        levelUpAnimator.SetTrigger("Run");
        AudioManager.Instance.PlaySE(SEKey.SE_common014);
        loveLevel.Text = $"{level}";
    }

    /// <summary>Shows the end at once.</summary>
    public void SkipUpdate()
    {
        // A place that never got values for the love bar, such as the helper's, has nothing to
        // skip.
        if (afterUserCharacter is not { } after) return;
        // The task has to stop first, or its next frame would draw the bar at an earlier point
        // again. Its callback then never comes, so whoever waits for it must watch for the skip
        // too.
        StopFilling();
        if (currentLevelValue < after.LoveLevel) LevelUp(after.LoveLevel);
        loveExpSlider.ShowLove(after);
        isSkipped = true;
    }

    protected override void OnDestroy() => StopFilling();

    void StopFilling()
    {
        // May run repeatedly, also without a task: after a skip, OnDestroy comes through here once
        // more.
        loveExpDirectTask?.Stop();
        loveExpDirectTask = null;
        sound.Stop();
    }

    /// <summary>Her photo on its peg.</summary>
    public static BattleResultCharacterInfoController Build(Widget on)
    {
        var photo = on.LovePhoto();
        var info = photo.Root.SceneObject.AddComponent<BattleResultCharacterInfoController>();
        info.photo = photo;
        info.loveLevelObject = photo.Love.Root.SceneObject;
        info.loveLevel = photo.Love.Level;
        info.loveExpSlider = photo.Love.Gauge;
        info.levelUpAnimator = photo.LevelUp.SceneObject.AddComponent<Animator>();
        info.levelUpAnimator.Controller = Movements.LevelUp;
        return info;
    }
}
