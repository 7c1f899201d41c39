using System.Reflection;
using Engine;

namespace Tessin.Show;

/// <summary>
/// What parts and screens show in the workbench. Each subject has a file here: a method `Fill` for every popup or cell that stays
/// empty by itself, and one named after each screen that needs keys.
/// </summary>
static partial class Samples
{
    const BindingFlags own = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    /// <summary>Fills the components of a part that has just been put on the stage.</summary>
    public static void Fill(SceneObject part)
    {
        foreach (var component in part.GetComponents<Component>())
            typeof(Samples).GetMethod("Fill", own, [component.GetType()])?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [component], null);
    }

    public static void PrepareKeys(Screens screen) => typeof(Samples).GetMethod(screen.ToString(), own, [])?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);

    /// <summary>For a key that hasn't been given.</summary>
    static void Offer<T>(IKey key, T value)
    {
        if (!Memory.Exists(key)) Memory.Save(key, value);
    }

    /// <summary>A row of a table on the player's device.</summary>
    static T Row<T>(int number = 0) where T : KeyedEntity, new() => Rows<T>(number + 1)[number];

    static List<T> Rows<T>(int count) where T : KeyedEntity, new() => DBStorageManager.Instance.Query<T>($"SELECT * FROM {typeof(T).Name} LIMIT {count}");

    static Reward Reward(Rewards.Kind.Type kind = Rewards.Kind.Type.Item, long id = 0, long count = 3) =>
        new() { RewardKind = kind.ToString(), RewardId = id == 0 && kind == Rewards.Kind.Type.Item ? Row<Item>().Id : id, RewardCount = count };
}
