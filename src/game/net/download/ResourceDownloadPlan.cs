/*
 * Holds what a download must remember between runs of the game: a plan row with the totals and a
 * task row for each file still to fetch. Registering writes the rows, and a finished file's task
 * is deleted, so the rows left say where to go on. Both tables are emptied before a new list is
 * stored.
 */
namespace Tessin;

/// <summary>A download in progress: from which version on, how many files and bytes. Its files are the tasks still stored.</summary>
public sealed class ResourceDownloadPlan : KeyedEntity
{
    public long LatestVersion { get; set; }
    public long TotalCount { get; set; }
    public long TotalWeight { get; set; }

    [Ignore]
    public List<ResourceDownloadTask>? Tasks { get; set; }

    /// <summary>
    /// Not stored, but worked out when a stored plan is taken up: the total less the tasks left, so
    /// 10 files with 4 tasks left start at 6.
    /// </summary>
    [Ignore]
    public long CompletedCount { get; private set; }

    /// <summary>
    /// Also false while Tasks is null, so a plan read from the table needs its tasks attached
    /// before this is asked.
    /// </summary>
    public bool NeedUpdate => Tasks is { Count: > 0 };

    public void AddCompletedCount() => CompletedCount++;
    public void InitializedCompletedCount(long count) => CompletedCount = count;
}

/// <summary>One file to fetch.</summary>
public sealed class ResourceDownloadTask : KeyedEntity
{
    public long LatestVersion { get; set; }
    public string FileName { get; set; } = "";
    public long FileSize { get; set; }
    public long Weight { get; set; }
}

/// <summary>What a download keeps is thrown away as a whole.</summary>
public abstract class DownloadTable<T> : DBDaoBase<T> where T : KeyedEntity, new()
{
    public void DeleteAll() => CreateTable(force: true);
}

public sealed class ResourceDownloadPlans : DownloadTable<ResourceDownloadPlan>
{
    public Option<ResourceDownloadPlan> Find() => FindAll().FirstOption();

    public bool Exists() => Find().IsDefined;

    public ResourceDownloadPlan Register(long latestVersion, int totalCount, long totalWeight)
    {
        var plan = new ResourceDownloadPlan { Id = NextId, LatestVersion = latestVersion, TotalCount = totalCount, TotalWeight = totalWeight };
        Insert(plan);
        return plan;
    }
}

public sealed class ResourceDownloadTasks : DownloadTable<ResourceDownloadTask>
{
    public Option<ResourceDownloadTask> FindByFileName(string file) => FindBy("FileName = ?", file).FirstOption();

    public bool Exists(string file) => FindByFileName(file).IsDefined;

    public void Delete(string fileName) => DeleteBy("FileName = ?", fileName);

    /// <summary>Thousands of rows, so all in one transaction.</summary>
    public List<ResourceDownloadTask> Register(long latestVersion, IEnumerable<DownloadResourceFile> files)
    {
        // Read once and counted up here, since no row is inserted before InsertAll: from 5 on,
        // three files get 5, 6 and 7.
        var id = NextId;
        List<ResourceDownloadTask> tasks =
            [.. files.Select(file => new ResourceDownloadTask { Id = id++, LatestVersion = latestVersion, FileName = file.File, FileSize = file.Size })];
        InsertAll(tasks);
        return tasks;
    }
}
