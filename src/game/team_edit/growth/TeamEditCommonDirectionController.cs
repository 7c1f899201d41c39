/*
 * Plays the celebration after a card has grown, then waits to be closed. Initialize keeps the card
 * as it was and as it is now, starts the experience at the old value and runs DirectionTask, which
 * shows effect, word and parameters in turn and then either counts the experience up or shows the
 * change at once. Finish clears directionTask, and OnClickScreen goes by that field: while it is
 * set a tap stops the task and jumps to the end, afterwards a tap calls OnCloseHandler and
 * destroys the object.
 */
using System.Collections;
using Engine;
using Category = Tessin.TeamEditConst.Category;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin;

/// <summary>
/// Celebrates a card that has grown: she stands in the light, then what has become of her runs up beside her. A tap leads to the
/// end of it, the next one back to the list.
/// </summary>
public sealed partial class TeamEditCommonDirectionController : VeskaBehaviour
{
    const float wait1 = 0.8f, wait1OfAwakening = 0.5f, wait3 = 0.5f;

    readonly CountingSound loopSE = new();

    Category category;
    StrengthenType strengthenType;
    UserCharacterCard beforeSnap = null!, resultSnap = null!;
    CardLevels levels = null!;
    long addedExp;
    int currentLevel;
    FrameTask? directionTask;

    public Action? OnCloseHandler { get; set; }

    public void Initialize(Category category, StrengthenType strengthenType, UserCharacterCard beforeSnap, UserCharacterCard resultSnap)
    {
        this.category = category;
        this.strengthenType = strengthenType;
        this.beforeSnap = beforeSnap;
        this.resultSnap = resultSnap;
        (levels, addedExp, currentLevel) = (new(beforeSnap), beforeSnap.Exp, beforeSnap.Level);
        Build();
        ExpUpdate();
        directionTask = StartTask(DirectionTask());
    }

    IEnumerator DirectionTask()
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene002);
        PlayFrontEffect();
        yield return Wait.Seconds(category == Category.Awake ? wait1OfAwakening : wait1);

        if (category == Category.Strengthen) AudioManager.Instance.PlaySE(SEKey.SE_scene003);
        else AudioManager.Instance.PlayExtraSE(category == Category.Awake ? "ME_scene002" : "ME_scene001");
        ShowWord();
        yield return Wait.Seconds(wait3);

        yield return ShowParameters();
        if (category == Category.Strengthen && strengthenType == StrengthenType.SnapExp) yield return CountExp();
        else ShowGrowth();
        // Nothing yields between ShowGrowth and this call, so a tap can't come between them and
        // show the growth twice.
        Finish();
    }

    IEnumerator CountExp()
    {
        loopSE.Start();
        var secondsALevel = CountingPace.SecondsALevel(resultSnap.Level - beforeSnap.Level);
        while (addedExp < resultSnap.Exp)
        {
            // The speed follows the width of the current level: 1000 points, half a second a level
            // and a frame of 0.02 seconds give a step of 40. Without the minimum of 1 a narrow
            // level could round to 0, and the loop would never end.
            var (reached, next) = levels.At(addedExp);
            // Beyond the last level there is nothing to run through.
            var step = Math.Max(1, (long)((next.Exp - reached.Exp) * Time.Delta / secondsALevel));
            // Stopping at next.Exp keeps a frame from leaping over a level. With the next level at
            // 2000, addedExp at 1980 and a step of 40, this frame ends at 2000, not at 2020.
            addedExp = Math.Min(reached == next ? resultSnap.Exp : Math.Min(addedExp + step, next.Exp), resultSnap.Exp);
            ExpUpdate();
            yield return Wait.NextFrame;
        }
        loopSE.Stop();
    }

    void ExpUpdate()
    {
        var (reached, next) = levels.At(addedExp);
        page.RestExpText.Text = $"あと{Math.Max(0, next.Exp - addedExp)}";
        page.ExpSlider.Show(reached.Exp, next.Exp, addedExp);
        // A leap over several levels, as when a tap skips the count, brings a single ExpLevelUp
        // with the last level reached.
        if (currentLevel >= reached.Level) return;
        currentLevel = reached.Level;
        ExpLevelUp(currentLevel);
    }

    /// <summary>What has changed, all at once.</summary>
    void ShowGrowth()
    {
        if (category == Category.Awake) AwakeningAnimation();
        else if (category == Category.Evolve) EvolutionAnimation();
        else if (strengthenType == StrengthenType.SkillLevel) SkillLevelUp();
        else
        {
            addedExp = resultSnap.Exp;
            ExpUpdate();
        }
    }

    void Finish()
    {
        directionTask = null;
        ShowPrompt();
        PlayVoice();
    }

    void PlayVoice()
    {
        var voice = category switch { Category.Strengthen => "H0097", Category.Evolve => "H0098", _ => "H0099" };
        AudioManager.Instance.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, beforeSnap.CharacterCard.CharacterId, voice, -1));
    }

    public void OnClickScreen()
    {
        if (directionTask is { } running)
        {
            running.Stop();
            // A task stopped in the middle of CountExp no longer gets to the Stop at its end, so
            // the sound is ended here.
            loopSE.Stop();
            ShowEnd();
            ShowGrowth();
            Finish();
            return;
        }
        OnCloseHandler?.Invoke();
        SceneObject.Destroy();
    }

    protected override void OnDestroy() => loopSE.Stop();
}
