/*
 * Two parts of the result page that come in with a movement: the rank stamp and the icon of a
 * find. Both fill in their picture first and leave the movement to an Appearance, which calls back
 * when it is over. After ForcePlayEnd the set methods still fill the picture, but nothing moves
 * and the callback isn't called.
 */
using Engine;

namespace Tessin;

/// <summary>The rank for which an event's stage was done, stamped on the page.</summary>
public sealed class BattleResultClearRankController : VeskaBehaviour
{
    internal RankStampParts stamp = null!;

    readonly Appearance pasting;

    /// <summary>
    /// The name has to match the state in the animator's controller. Appearance waits only while
    /// that state is running, so another name would make the callback come after a single frame.
    /// </summary>
    public BattleResultClearRankController() => pasting = new(this, "Pasting");

    public void SetActive(bool active) => SceneObject.Active = active;

    public void SetClearRank(QuestStages.CompleteRank.Type rank, Action callback)
    {
        stamp.Show(rank.ToString());
        pasting.PlayOnce(callback);
    }

    public void Play(Action callback) => pasting.Play(callback);
    public void ForcePlayEnd() => pasting.ForcePlayEnd();

    public static BattleResultClearRankController Build(Widget on)
    {
        var stamp = on.ClearRank(252);
        var rank = stamp.Root.SceneObject.AddComponent<BattleResultClearRankController>();
        rank.stamp = stamp;
        rank.SceneObject.AddComponent<Animator>().Controller = Movements.RankStamp;
        return rank;
    }
}

/// <summary>A find of the battle, taken out of its chest.</summary>
public sealed class BattleResultRewardIconController : RewardIconController
{
    readonly Appearance drop;

    public BattleResultRewardIconController() => drop = new(this, "Drop");

    public void SetRewardIcon(Rewards.Kind.Type kind, long id, long count, Action callback)
    {
        // Comes before the movement and regardless of it, so that after a skip the icon still gets
        // its content.
        InitializeIcon(kind, id, count, false);
        drop.PlayOnce(callback);
    }

    public void Play(Action callback) => drop.Play(callback);
    public void ForcePlayEnd() => drop.ForcePlayEnd();

    public static BattleResultRewardIconController Build(Widget on)
    {
        var icon = on.Area(132, 132).Named("Reward").SceneObject.AddComponent<BattleResultRewardIconController>();
        // Appearance looks for the Animator on this same object, so it has to be here before
        // anything plays.
        icon.SceneObject.AddComponent<Animator>().Controller = Movements.Drop;
        return icon;
    }
}
