using System.Collections;
using Engine;
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>
/// Keeps the device's asset files in step with the server's version. A download under way is stored, so that it goes on
/// where it stopped.
/// </summary>
public sealed class ResourceDownloadService
{
    /// <summary>Of files that no list names.</summary>
    const long unknownSize = 1;

    readonly SystemConfigurations systemConfigurations = ApplicationComponentManager.Get<SystemConfigurations>();
    readonly DownloadResourceVersions downloadResourceVersions = ApplicationComponentManager.Get<DownloadResourceVersions>();
    readonly ResourceDownloadPlans resourceDownloadPlans = ApplicationComponentManager.Get<ResourceDownloadPlans>();
    readonly ResourceDownloadTasks resourceDownloadTasks = ApplicationComponentManager.Get<ResourceDownloadTasks>();
    readonly AssetBundleResources assetBundleResources = ApplicationComponentManager.Get<AssetBundleResources>();

    public sealed record SyncResult(bool NeedUpdate, ResourceDownloadPlan ResourceDownloadPlan);

    public ResourceDownloadService()
    {
        resourceDownloadPlans.CreateTable();
        resourceDownloadTasks.CreateTable();
    }

    public long GetCurrentVersion() => downloadResourceVersions.GetVersion();

    public void UpdateVersion(long version)
    {
        downloadResourceVersions.UpdateVersion(version);
        if (resourceDownloadTasks.Count() == 0) resourceDownloadPlans.DeleteAll();
    }

    public bool ExistsPlan() => resourceDownloadPlans.Exists();

    /// <summary>Takes up the stored download, or asks the server for a new one.</summary>
    public void SyncResourceVersion(Action<SyncResult> onSuccess)
    {
        var stored = FindPlan();
        if (stored.IsDefined) onSuccess(new SyncResult(true, stored.Get()));
        else new DownloadResourceListAPIRequest(GetCurrentVersion()) { OnSuccess = (_, version) => SyncResourceVersion(version, onSuccess) }.Send(false);
    }

    public void SyncResourceVersion(DownloadResourceVersion downloadResourceVersion, Action<SyncResult> onSuccess)
    {
        var plan = MakePlan(downloadResourceVersion);
        if (!plan.NeedUpdate) UpdateVersion(plan.LatestVersion);
        onSuccess(new SyncResult(plan.NeedUpdate, plan));
    }

    Option<ResourceDownloadPlan> FindPlan() => resourceDownloadPlans.Find().Map(plan =>
    {
        plan.Tasks = resourceDownloadTasks.FindAll();
        plan.InitializedCompletedCount(plan.TotalCount - plan.Tasks.Count);
        return plan;
    });

    ResourceDownloadPlan MakePlan(DownloadResourceVersion version)
    {
        // Without the settings there is no host to fetch from.
        systemConfigurations.LoadOrException();
        List<DownloadResourceFile> files =
        [
            .. version.resources?.required ?? [],
            .. (version.resources?.optional ?? []).Where(file => assetBundleResources.Exists(file.File)),
        ];
        // The record covers everything since the device's version, so an older plan has nothing to add.
        resourceDownloadPlans.DeleteAll();
        resourceDownloadTasks.DeleteAll();
        if (files.Count == 0) return new ResourceDownloadPlan { Id = version.latestVersion, LatestVersion = version.latestVersion, Tasks = [] };
        // Tasks first: a plan without tasks would count as done.
        var tasks = resourceDownloadTasks.Register(version.latestVersion, files);
        var plan = resourceDownloadPlans.Register(version.latestVersion, files.Count, files.Sum(file => file.Size));
        plan.Tasks = tasks;
        return plan;
    }

    /// <summary>Fetches what the stored plan still lacks. Progress is reported before the file is counted.</summary>
    public IEnumerator LoadByPlan(Action<ResourceDownloadPlan, ResourceDownloadTask> onProgress, Component component)
    {
        var stored = FindPlan();
        if (!stored.IsDefined) yield break;
        var plan = stored.Get();
        yield return Load(plan, (_, task) =>
        {
            onProgress(plan, task);
            plan.AddCompletedCount();
            resourceDownloadTasks.Delete(task.FileName);
        }, () =>
        {
            UpdateVersion(plan.LatestVersion);
            ForgetReplaced();
        }, component);
    }

    /// <summary>Whoever keeps something from the old files opens the new ones next time.</summary>
    static void ForgetReplaced()
    {
        Unload<CharacterCommonAnimResourcesManager>();
        Unload<SEResourcesManager>();
        Unload<BGMResourcesManager>();
        Unload<CommonTextureResourcesManager>();
        Unload<CharacterCardIconResourcesManager>();
        Unload<CharacterPartsResourcesManager>();
        Unload<LoadingImageResourceManager>();
        if (KPIManager.IsInStarterTutorial()) KPIManager.Instance.SendEvent(KPITrackTarget.Target.Tutorial.FinishResourceDownload);

        static void Unload<T>() where T : ApplicationScopeResourcesManager<T>, new()
        {
            var manager = ApplicationVeskaBehaviour<T>.LastInstance;
            if (manager != null) manager.Unload();
        }
    }

    /// <summary>Throws a damaged file away. The next title fetches it anew.</summary>
    public void Renew(string name)
    {
        assetBundleResources.Delete(name);
        if (resourceDownloadTasks.Exists(name)) return;
        var version = GetCurrentVersion();
        resourceDownloadTasks.Register(version, [new() { File = name, Size = unknownSize }]);
        var plan = resourceDownloadPlans.Find().GetOrElse(() => resourceDownloadPlans.Register(version, 0, 0));
        (plan.TotalCount, plan.TotalWeight) = (plan.TotalCount + 1, plan.TotalWeight + unknownSize);
        resourceDownloadPlans.Update(plan);
    }

    /// <summary>Fetches one file now, also when the device has it already.</summary>
    public IEnumerator LoadByName(string name, Action<ResourceDownloadPlan, ResourceDownloadTask> onProgress, Component component)
    {
        var plan = new ResourceDownloadPlan
        {
            LatestVersion = GetCurrentVersion(),
            TotalCount = 1,
            Tasks = [new ResourceDownloadTask { FileName = name, FileSize = unknownSize }],
        };
        return Load(plan, (_, task) =>
        {
            onProgress(plan, task);
            plan.AddCompletedCount();
        }, () => { }, component);
    }

    /// <summary>Also ends when an error ends the download without success or failure.</summary>
    static IEnumerator Load(ResourceDownloadPlan plan, Action<ResourceDownloadPlan, ResourceDownloadTask> onProgress, Action onSuccess, Component component)
    {
        yield return ApplicationComponentManager.Get<ResourceDownloadProcess>().ProcessDownload(onSuccess, onProgress, () => { }, plan, component);
    }

    /// <summary>Forgets and deletes all assets; the next sync fetches everything. Tells whether that went well.</summary>
    public void Repair(Action<bool> callback)
    {
        NetHooks.PlayLoading();
        ApplicationThreadManager.Instance.Request(() =>
        {
            UpdateVersion(0);
            resourceDownloadTasks.DeleteAll();
            resourceDownloadPlans.DeleteAll();
            assetBundleResources.DeleteAll();
            return this;
        }, done =>
        {
            NetHooks.StopLoading();
            callback(done != null);
        });
    }
}

/// <summary>Asks what has changed since the device's version; needs no login.</summary>
public sealed class DownloadResourceListAPIRequest(long currentVersion)
    : GameAPIRequest<DownloadResourceVersion>(GET, $"/dlresources/{Clients.OS.Name.ToLowerInvariant()}/{currentVersion}/");
