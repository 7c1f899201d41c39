/*
 * Animates the experience a player gained, from the user's state before to the state after.
 * Initialize must come first, then SetValue for the still picture or SetDisplay for the picture
 * followed by the count. Count raises currentAddExp frame by frame, and ExpUpdate derives the
 * ranks, texts and gauge from it. ForceSetValue stops a running count and draws its end at once,
 * using the gain that SetValue worked out.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Shows what a gain of experience did to the player's rank: counts it into a gauge, rank by rank.</summary>
public sealed class PlayerRankInfoController : VeskaBehaviour
{
    /// <summary>The gauge runs through any rank in so many frames.</summary>
    const int framesARank = 60;

    internal Label beforeRankText = null!, afterRankText = null!, expNumText = null!, nextExpNumText = null!, gainText = null!;
    internal SceneObject rankUpObject = null!;
    internal Slider expSlider = null!;

    readonly CountingSound sound = new();
    User beforeUser = null!, afterUser = null!;
    long getExp, currentAddExp;
    List<PlayerRank> RankList = [];
    int currentRankValue;
    PlayerRank afterRank = null!, nextRank = null!;
    FrameTask? counting;

    /// <summary>
    /// The total experience shown at this moment. It runs from beforeUser.Exp up to afterUser.Exp
    /// as currentAddExp grows from 0 to getExp.
    /// </summary>
    long AddedExp => beforeUser.Exp + currentAddExp;

    public void Initialize(User beforeUser, User afterUser) => (this.beforeUser, this.afterUser, counting) = (beforeUser, afterUser, null);

    /// <summary>The state before the gain.</summary>
    public void SetValue()
    {
        // Count and ForceSetValue both end at this number, so SetValue has to run before either of
        // them.
        getExp = afterUser.Exp - beforeUser.Exp;
        expNumText.Text = $"{getExp}";
        gainText.Text = $"+{getExp}";
        expNumText.Enabled = true;
        beforeRankText.Text = $"{beforeUser.Rank}";
        rankUpObject.Active = false;
        if (!beforeUser.NextRank.IsDefined)
        {
            // With no next rank there is no range to show, and the text for the experience still
            // missing is left as it was.
            expSlider.Show(0, 0, 0);
            return;
        }
        var next = beforeUser.NextRank.Get();
        nextExpNumText.Text = $"{next.Exp - beforeUser.Exp}";
        expSlider.Show(beforeUser.CurrentRank.Exp, next.Exp, beforeUser.Exp);
    }

    /// <summary>
    /// Draws the state before the gain at once, then waits the given seconds before the gauge
    /// moves. The callback comes after the count, and also when there was nothing to count.
    /// </summary>
    public void SetDisplay(float expDirectionStartTime, Action? callback)
    {
        SetValue();
        counting = StartTask(Count(expDirectionStartTime, callback));
    }

    IEnumerator Count(float startTime, Action? callback)
    {
        yield return Wait.Seconds(startTime);
        if (FindRanks())
        {
            sound.Start();
            // With a gain of 0 this is false from the start, and the callback follows without a
            // step.
            while (AddedExp < afterUser.Exp)
            {
                // The step depends on the rank being run through. A band of 600 gives 10 a frame,
                // so 60 frames; a band of 119 gives 1 a frame, so 119 frames. Math.Max keeps a
                // band under 60 from giving a step of 0, which would never end, and Math.Min stops
                // the last step exactly at the gain.
                var band = nextRank.Exp - afterRank.Exp;
                // Beyond the last rank there is nothing to run through.
                currentAddExp = band == 0 ? getExp : Math.Min(currentAddExp + Math.Max(1, band / framesARank), getExp);
                ExpUpdate();
                yield return Wait.NextFrame;
            }
        }
        sound.Stop();
        // Cleared before the callback, so that a call to StopCounting from there finds no task to
        // stop.
        counting = null;
        callback?.Invoke();
    }

    /// <summary>False for a player who has the highest rank: the gauge is full and stays so.</summary>
    bool FindRanks()
    {
        (currentAddExp, currentRankValue) = (0, beforeUser.Rank);
        if (!beforeUser.NextRank.IsDefined) return false;
        // ExpUpdate breaks off at the first rank not yet reached, which is right only in ascending
        // order.
        RankList = [.. ApplicationComponentManager.Get<PlayerRanks>().FindNextToMaxByRank(beforeUser.Rank).OrderBy(rank => rank.Rank)];
        (afterRank, nextRank) = (beforeUser.CurrentRank, beforeUser.NextRank.Get());
        return true;
    }

    void ExpUpdate()
    {
        // Finds the ranks on either side of the current total. With ranks at 100, 250 and 450 and
        // a total of 300, afterRank becomes the one at 250 and nextRank the one at 450. When the
        // total has passed them all, both end on the last rank, which gives Count its band of 0.
        foreach (var rank in RankList)
        {
            nextRank = rank;
            if (rank.Exp > AddedExp) break;
            afterRank = rank;
        }
        expNumText.Text = $"{getExp - currentAddExp}";
        expNumText.Enabled = currentAddExp < getExp;
        nextExpNumText.Text = $"{Math.Max(0, nextRank.Exp - AddedExp)}";
        expSlider.Show(afterRank.Exp, nextRank.Exp, AddedExp);
        // Goes on only when a new rank is reached, so the sound plays once for it and not on each
        // frame. A jump over several ranks, say from 4 to 7, sounds once and shows 7.
        if (afterRank.Rank <= currentRankValue) return;
        currentRankValue = afterRank.Rank;
        AudioManager.Instance.PlaySE(SEKey.SE_common013);
        rankUpObject.Active = true;
        afterRankText.Text = $"{currentRankValue}";
    }

    /// <summary>Jumps to the state after the gain; nobody is called back.</summary>
    public void ForceSetValue()
    {
        StopCounting();
        // For the highest rank the picture from SetValue already is the final one.
        if (!FindRanks()) return;
        currentAddExp = getExp;
        ExpUpdate();
    }

    /// <summary>
    /// The sound is stopped along with the task, so it doesn't outlast the object.
    /// </summary>
    protected override void OnDestroy() => StopCounting();

    void StopCounting()
    {
        counting?.Stop();
        counting = null;
        sound.Stop();
    }

    /// <summary>For popups with results.</summary>
    public static PlayerRankInfoController Build(Widget on, float width = 808)
    {
        var well = on.Well().Sized(width, 236).Named("PlayerRankInfo");
        var info = well.SceneObject.AddComponent<PlayerRankInfoController>();
        well.Text(Look.Label, "ランク", Anchor.Left).Box(32, 24, 110, 70);
        info.beforeRankText = well.Text(Look.BigNumber, "1").Box(140, 20, 110, 78);
        var up = well.Area().Box(250, 20, 530, 78).Named("RankUp");
        // The arrow, the new rank and the flag all lie in this area, so they appear together at a
        // rank-up.
        info.rankUpObject = up.SceneObject;
        up.Icon(Glyph.Right, 48, Palette.Coral).At(Anchor.Left, 10);
        info.afterRankText = up.Text(Look.BigNumber.In(Palette.CoralDark), "2").Box(70, 0, 110, 78);
        up.Flag("RANK UP!").At(Anchor.Left, 196);
        info.expSlider = well.Gauge(GaugeLook.Experience, width - 64, 34).At(Anchor.Top, 0, 112);
        well.Text(Look.Label, "獲得経験値", Anchor.Left).Box(32, 166, 160, 52);
        info.gainText = well.Text(Look.SmallNumber.In(Palette.CoralDark), "0", Anchor.Left).Box(196, 166, 160, 52);
        // What is still to be counted stands on the gauge that takes it in.
        info.expNumText = well.Text(Look.SmallNumber.Sized(26).OnDark(Palette.Ink, 6), "0", Anchor.Right).Box(width - 172, 106, 124, 46);
        well.Text(Look.Label, "次のランクまで", Anchor.Right).Box(width - 408, 166, 230, 52);
        info.nextExpNumText = well.Text(Look.SmallNumber, "0", Anchor.Right).Box(width - 172, 166, 140, 52);
        return info;
    }
}
