namespace Tessin;

/// <summary>
/// Values of any type under texts, in the order in which their keys were first stored. A bounded store drops the oldest
/// key for a new one; reading or overwriting doesn't make a key younger.
/// </summary>
public sealed class MemoryStorage
{
    readonly Lock turn = new();
    Dictionary<string, object?> hash = null!;
    List<string> keys = null!;
    int maxSize = 100;
    bool infinity = true;

    /// <summary>One that is ready to use.</summary>
    public static MemoryStorage Unbounded()
    {
        var storage = new MemoryStorage();
        storage.Initialize();
        return storage;
    }

    public int Count => hash.Count;
    public IReadOnlyCollection<object?> Values => hash.Values;

    public void Initialize() => (hash, keys, infinity) = ([], [], true);
    public void Initialize(int maxSize)
    {
        hash = [];
        keys = [];
        infinity = false;
        this.maxSize = maxSize;
    }

    public void Save<T>(string key, T value)
    {
        lock (turn)
        {
            if (!hash.ContainsKey(key))
            {
                if (!infinity && Count >= maxSize)
                {
                    hash.Remove(keys[0]);
                    keys.RemoveAt(0);
                }
                keys.Add(key);
            }
            hash[key] = value;
        }
    }

    /// <summary>A value of another type is an invalid cast; numbers aren't converted.</summary>
    public Option<T> Load<T>(string key)
    {
        lock (turn) return hash.TryGetValue(key, out var value) ? new Some<T>((T)value!) : new None<T>();
    }

    public string KeysAt(int index)
    {
        lock (turn) return keys.Count < index + 1 ? throw new InvalidOperationException("out of index") : keys[index];
    }

    public Option<T> PopLoad<T>(string key)
    {
        var value = Load<T>(key);
        Delete(key);
        return value;
    }

    public void Delete(string key)
    {
        lock (turn)
            if (hash.Remove(key)) keys.Remove(key);
    }

    public bool Exists(string key)
    {
        lock (turn) return hash.ContainsKey(key);
    }

    public void Clear()
    {
        lock (turn)
        {
            hash.Clear();
            keys.Clear();
        }
    }
}
