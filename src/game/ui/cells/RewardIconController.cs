/*
 * Turns a reward's kind, id and count into a cell of the matching type below this object. Make
 * picks the template by kind, and Fill instantiates it, loads the picture and applies what only
 * that kind needs. Fill also keeps the new object in `instanceObj`, which is how RebuildIcon knows
 * what to remove.
 */
using Engine;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin;

/// <summary>Shows a reward of any kind.</summary>
public class RewardIconController : VeskaBehaviour
{
    SceneObject? instanceObj;

    /// <summary>Leaves earlier cells where they are.</summary>
    public void InitializeIcon(Kind rewardKind, long rewardId, long rewardCount, bool isCover)
    {
        var cell = Make(rewardKind, rewardId, rewardCount);
        cell.SetCoverImage(isCover);
    }

    /// <summary>In place of the cell made last.</summary>
    public void RebuildIcon(Kind rewardKind, long rewardId, long rewardCount, bool isCover)
    {
        if (instanceObj != null) instanceObj.Destroy();
        // An unknown kind throws in Make before a new object is stored, and the field must not
        // keep the destroyed one then.
        instanceObj = null;
        InitializeIcon(rewardKind, rewardId, rewardCount, isCover);
    }

    /// <summary>
    /// The count reaches only items, gold, coins and friend points; the other kinds ignore it.
    /// </summary>
    ItemCellBaseController Make(Kind kind, long id, long count) => kind switch
    {
        Kind.CharacterCard => Fill<CharacterCardCellController>(CharacterCardCellController.Template, id,
            cell => cell.SetCharcterCard(ApplicationComponentManager.Get<CharacterCards>().FindById(id).GetOrException())),
        Kind.Item => Fill<ItemCellController>(ItemCellController.Template, id, cell => cell.SetItemCount(count)),
        Kind.Accessory => Fill<AccessoryCellController>(AccessoryCellController.Template, id, cell => cell.SetAccesory(ApplicationComponentManager.Get<Accessories>().FindById(id).GetOrException())),
        Kind.Gold => Fill<GoldCellController>(GoldCellController.Template, id, cell => cell.SetItemCount(count)),
        Kind.FreeCoin => Fill<CoinCellController>(CoinCellController.Template, id, cell => cell.SetItemCount(count)),
        Kind.CharacterPart => Fill<CharacterPartCellController>(CharacterPartCellController.Template, id),
        Kind.FriendPoint => Fill<FriendPointCellController>(FriendPointCellController.Template, id, cell => cell.SetItemCount(count)),
        Kind.LoginBonus => Fill<LoginBonusPackCellController>(LoginBonusPackCellController.Template, id),
        _ => throw new InvalidOperationException("This RewardKindType is not found. RewardKindType:" + kind),
    };

    T Fill<T>(Template template, long id, Action<T>? more = null) where T : ItemCellBaseController
    {
        // Only the newest cell is held: after two calls of InitializeIcon, RebuildIcon removes the
        // second and leaves the first.
        instanceObj = template.Instantiate(Transform);
        var cell = instanceObj.GetComponent<T>()!;
        cell.LoadIconImage(id);
        more?.Invoke(cell);
        return cell;
    }
}
