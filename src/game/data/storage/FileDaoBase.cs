using System.Collections.Concurrent;
using Engine;

namespace Tessin;

/// <summary>What the record files share.</summary>
public abstract class FileDaoBaseConst
{
    protected const string DefaultRootDirectory = "FDB";

    // One lock a file name, for all access objects of that name, to the program's end.
    static readonly ConcurrentDictionary<string, Lock> lockMap = new();

    protected static Lock LockOf(string fileName) => lockMap.GetOrAdd(fileName, _ => new Lock());

    protected static byte[] Encipher(byte[] bytes) => CryptUtils.Encrypt(bytes, Secrets.Current.RecordFileIV, Secrets.Current.RecordFileKey);
    protected static byte[] Decipher(byte[] bytes) => CryptUtils.Decrypt(bytes, Secrets.Current.RecordFileIV, Secrets.Current.RecordFileKey);
}

/// <summary>One record in one file. Within a scene the file is read at most once: every `Load` gives the same object.</summary>
public abstract class FileDaoBase<T> : FileDaoBaseConst where T : class
{
    readonly string relativeFilePath;
    readonly IKey cacheKey;
    protected readonly Lock turn;

    protected FileDaoBase()
    {
        relativeFilePath = $"{RootDirectory}/{FileName}";
        cacheKey = Keys.Dao.Named(FileName);
        turn = LockOf(FileName);
    }

    public virtual string RootDirectory => DefaultRootDirectory;
    public virtual bool IgnoreCloudBackup => true;
    public virtual bool Crypt => false;
    /// <summary>For what nothing could bring back.</summary>
    public virtual bool KeepsCopy => false;
    public abstract string FileName { get; }
    /// <summary>The last `Load` gave nothing because the file couldn't be opened: another program holds it, say. It may be whole.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>A worker may still be saving when the program ends and the manager has gone: its paths stay good.</summary>
    static FileStorageManager Files =>
        !MainThread.IsCurrent && FileStorageManager.LastInstance is { } last ? last : FileStorageManager.Instance;

    /// <summary>Only some have a copy.</summary>
    TwinFile Twin => new(Files.MakeAbsolutePath(relativeFilePath));

    /// <summary>A worker can come between two scenes, where there is none; then it does without.</summary>
    static SceneMemoryStorageManager? Cache => MainThread.IsCurrent ? SceneMemoryStorageManager.Instance
        : SceneMemoryStorageManager.LastInstance is { IsDestroyed: false } living ? living : null;

    public virtual void Save(T record)
    {
        lock (turn)
        {
            if (!Files.ExistsDirectory(RootDirectory)) Files.CreateDirectory(RootDirectory, IgnoreCloudBackup);
            var bytes = Packer.Pack(record);
            if (Crypt) bytes = Encipher(bytes);
            if (KeepsCopy) Twin.Write(bytes);
            else Files.Save(relativeFilePath, bytes);
            SaveToCache(record);
        }
    }

    /// <summary>None for a file that is missing or can't be read; it stays as it is.</summary>
    public virtual Option<T> Load()
    {
        lock (turn)
        {
            // Asked once: for a worker the cache may go with its scene between two questions.
            if (LoadFromCache() is { IsDefined: true } kept) return kept;
            IsClosed = false;
            try
            {
                var record = KeepsCopy ? Option.Of(Twin.Read(bytes => Packer.Unpack<T>(Crypt ? Decipher(bytes) : bytes)))
                    : Files.LoadInObject<T>(relativeFilePath, Crypt ? Decipher : null);
                record.Each(SaveToCache);
                return record;
            }
            catch (Exception error)
            {
                IsClosed = error is IOException or UnauthorizedAccessException;
                Log.Error("load exception message: " + error.Message);
                Log.Error("load exception trace: " + error.StackTrace);
                return new None<T>();
            }
        }
    }

    public virtual T LoadOrException(Exception? error = null) => Load().GetOrException(error ?? new InvalidOperationException("data not found: " + FileName));

    public virtual void Delete()
    {
        lock (turn)
        {
            DeleteFromCache();
            Twin.Delete();
        }
    }

    public virtual bool Exists() => Twin.Exists;

    public virtual void SaveToCache(T record) => Cache?.Save(cacheKey, record);
    public virtual Option<T> LoadFromCache() => Cache?.Load<T>(cacheKey) ?? new None<T>();
    public virtual void DeleteFromCache() => Cache?.Delete(cacheKey);
    public virtual bool ExistsInCache() => Cache?.Exists(cacheKey) ?? false;
}

/// <summary>A list of records in one file.</summary>
public abstract class MultiRecordFileDaoBase<T> : FileDaoBase<List<T>>
{
    /// <summary>The kept list itself, not a copy.</summary>
    public List<T> SelectAll() => Load().GetOrElse(() => []);
    public List<T> SelectBy(Func<T, bool> predicate) => SelectAll().Filter(predicate);
    public Option<T> FindBy(Func<T, bool> predicate) => SelectAll().FindOption(predicate);
    public long CountBy(Func<T, bool> predicate) => SelectAll().LongCount(predicate);

    public void Insert(T element) => Insert([element]);

    public void Insert(List<T> elements)
    {
        if (elements.IsEmpty()) return;
        lock (turn)
        {
            var all = SelectAll();
            all.AddRange(elements);
            try { Save(all); }
            catch
            {
                // The kept list must not hold what the file doesn't.
                all.RemoveRange(all.Count - elements.Count, elements.Count);
                throw;
            }
        }
    }
}
