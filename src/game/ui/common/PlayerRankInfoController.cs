using System.Collections;
using Engine;
using SEKey = Tessin.SEResourcesManager.SEKey.Type;

namespace Tessin;

/// Shows what a gain of experience did to the player's rank: counts it into a gauge, rank by rank.
public sealed class PlayerRankInfoController : VeskaBehaviour
{
    /// The gauge runs through any rank in so many frames.
    const int framesARank = 60;

    internal Label beforeRankText = null!, afterRankText = null!, expNumText = null!, nextExpNumText = null!;
    internal SceneObject rankUpObject = null!;
    internal Slider expSlider = null!;

    User beforeUser = null!, afterUser = null!;
    long getExp, currentAddExp;
    List<PlayerRank> RankList = [];
    int currentRankValue;
    PlayerRank afterRank = null!, nextRank = null!;
    FrameTask? counting;
    int? loopSEId;

    long AddedExp => beforeUser.Exp + currentAddExp;

    public void Initialize(User beforeUser, User afterUser) => (this.beforeUser, this.afterUser, counting) = (beforeUser, afterUser, null);

    /// The state before the gain.
    public void SetValue()
    {
        getExp = afterUser.Exp - beforeUser.Exp;
        expNumText.Text = $"{getExp}";
        beforeRankText.Text = $"{beforeUser.Rank}";
        rankUpObject.Active = false;
        if (!beforeUser.NextRank.IsDefined)
        {
            (expSlider.Minimum, expSlider.Maximum, expSlider.Value) = (0, 1, 1);
            return;
        }
        var next = beforeUser.NextRank.Get();
        nextExpNumText.Text = $"{next.Exp - beforeUser.Exp}";
        (expSlider.Minimum, expSlider.Maximum, expSlider.Value) = (beforeUser.CurrentRank.Exp, next.Exp, beforeUser.Exp);
    }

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
            loopSEId = AudioManager.Instance.PlaySELoop(SEKey.SE_common012);
            while (AddedExp < afterUser.Exp)
            {
                var band = nextRank.Exp - afterRank.Exp;
                // Beyond the last rank there is nothing to run through.
                currentAddExp = band == 0 ? getExp : Math.Min(currentAddExp + Math.Max(1, band / framesARank), getExp);
                ExpUpdate();
                yield return Wait.NextFrame;
            }
        }
        StopLoop();
        counting = null;
        callback?.Invoke();
    }

    /// False for a player who has the highest rank: the gauge is full and stays so.
    bool FindRanks()
    {
        (currentAddExp, currentRankValue) = (0, beforeUser.Rank);
        if (!beforeUser.NextRank.IsDefined) return false;
        RankList = [.. ApplicationComponentManager.Get<PlayerRanks>().FindNextToMaxByRank(beforeUser.Rank).OrderBy(rank => rank.Rank)];
        (afterRank, nextRank) = (beforeUser.CurrentRank, beforeUser.NextRank.Get());
        return true;
    }

    void ExpUpdate()
    {
        foreach (var rank in RankList)
        {
            nextRank = rank;
            if (rank.Exp > AddedExp) break;
            afterRank = rank;
        }
        expNumText.Text = $"{getExp - currentAddExp}";
        nextExpNumText.Text = $"{Math.Max(0, nextRank.Exp - AddedExp)}";
        (expSlider.Minimum, expSlider.Maximum, expSlider.Value) = (afterRank.Exp, nextRank.Exp, AddedExp);
        if (afterRank.Rank <= currentRankValue) return;
        currentRankValue = afterRank.Rank;
        AudioManager.Instance.PlaySE(SEKey.SE_common013);
        rankUpObject.Active = true;
        afterRankText.Text = $"{currentRankValue}";
    }

    /// Jumps to the state after the gain; nobody is called back.
    public void ForceSetValue()
    {
        StopCounting();
        if (!FindRanks()) return;
        currentAddExp = getExp;
        ExpUpdate();
    }

    protected override void OnDestroy() => StopCounting();

    void StopCounting()
    {
        counting?.Stop();
        counting = null;
        StopLoop();
    }

    void StopLoop()
    {
        var audio = AudioManager.LastInstance;
        if (loopSEId is { } id && audio != null) audio.StopSELoop(id);
        loopSEId = null;
    }
}
