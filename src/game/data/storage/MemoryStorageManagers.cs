namespace Tessin;

/// <summary>A store of values under typed keys.</summary>
public interface IKeyStore
{
    MemoryStorage Storage { get; }
}

public static class KeyStoreExtensions
{
    extension(IKeyStore store)
    {
        public void Save<T>(IKey key, T value) => store.Storage.Save(key.Hash(), value);
        public Option<T> Load<T>(IKey key) => store.Storage.Load<T>(key.Hash());

        /// <summary>Takes the value out.</summary>
        public Option<T> PopLoad<T>(IKey key) => store.Storage.PopLoad<T>(key.Hash());

        public void Delete(IKey key) => store.Storage.Delete(key.Hash());
        public bool Exists(IKey key) => store.Storage.Exists(key.Hash());
        public void Clear() => store.Storage.Clear();
    }
}

/// <summary>What screens hand to each other; it lives for the whole run.</summary>
public sealed class ApplicationMemoryStorageManager : ApplicationVeskaBehaviour<ApplicationMemoryStorageManager>, IKeyStore
{
    public MemoryStorage Storage { get; } = MemoryStorage.Unbounded();

    protected override void OnDestroy() => Storage.Clear();
}

/// <summary>What has been read from record files in this scene.</summary>
public sealed class SceneMemoryStorageManager : SceneVeskaBehaviour<SceneMemoryStorageManager>, IKeyStore
{
    public MemoryStorage Storage { get; } = MemoryStorage.Unbounded();

    protected override void OnDestroy() => Storage.Clear();
}
