/*
 * Ties the player's stock rows to the master items they count. UserItems finds rows by item id,
 * and UserItem.Item leads back to the master row, looked up at first read and kept.
 */
namespace Tessin;

/// <summary>The player's stock of one item.</summary>
public sealed class UserItem : KeyedEntity
{
    string firstGotTime = "";
    string lastGotTime = "";
    string lastConsumedTime = "";

    public long UserId { get; set; }
    public long ItemId { get; set; }
    public long ItemCount { get; set; }
    public DateTime FirstGotTime { get => Parse(firstGotTime); set => firstGotTime = Parse(value); }
    public DateTime LastGotTime { get => Parse(lastGotTime); set => lastGotTime = Parse(value); }
    public DateTime LastConsumedTime { get => Parse(lastConsumedTime); set => lastConsumedTime = Parse(value); }

    public Item Item => field ??= ApplicationComponentManager.Get<Items>().FindById(ItemId).GetOrException();
}

public sealed class UserItems : DBDaoBase<UserItem>
{
    public Option<UserItem> FindByItemId(long id) => SelectFirst("WHERE ItemId = ?", id);

    /// <summary>Leaves the caller's list sorted by display priority.</summary>
    public List<UserItem> FindByItems(List<Item> items)
    {
        items.Sort((a, b) => a.DisplayPriority.CompareTo(b.DisplayPriority));
        // Only items with a stock row come back, so the result can be shorter than the list passed
        // in.
        return FindBy($"ItemId in ({string.Join(",", items.Select(item => item.Id))})");
    }
}
