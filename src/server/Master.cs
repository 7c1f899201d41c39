using System.Collections.Concurrent;

namespace Tessin.Server;

/// <summary>The world's tables in memory. Everybody reads the same rows, so nobody may change one.</summary>
sealed class Master(WorldFolder world)
{
    sealed record Table<T>(List<T> Rows, Dictionary<long, T> ById);

    readonly ConcurrentDictionary<string, object> tables = new();

    public WorldFolder World => world;
    public SystemConfiguration Settings { get; } = world.Single<SystemConfiguration>();

    public List<T> All<T>(string? table = null) => Open<T>(table ?? typeof(T).Name).Rows;

    public T? Find<T>(long id) where T : KeyedEntity => Open<T>(typeof(T).Name).ById.GetValueOrDefault(id);

    /// <summary>A row that another row names, or a client.</summary>
    public T Get<T>(long id) where T : KeyedEntity => Find<T>(id).OrRefuse();

    /// <summary>A row to change before it is sent.</summary>
    public static T Copy<T>(T row) => Packer.Unpack<T>(Packer.Pack(row, plainLists: true))!;

    Table<T> Open<T>(string name) => (Table<T>)tables.GetOrAdd(name, _ =>
    {
        var rows = world.Rows<T>(name);
        return new Table<T>(rows, rows.OfType<KeyedEntity>().ToDictionary(row => row.Id, row => (T)(object)row));
    });
}
