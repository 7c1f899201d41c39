using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Fetches the files of a plan from the asset host, up to eight at a time, each streamed into a temporary file and moved
/// into place when it is complete.
/// </summary>
public sealed class ResourceDownloadProcess
{
    const int slotCount = 8;
    const int fragmentSize = 2 * 1024 * 1024;
    static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(20);

    readonly SystemConfigurations systemConfigurations = ApplicationComponentManager.Get<SystemConfigurations>();
    readonly AssetBundleResources assetBundleResources = ApplicationComponentManager.Get<AssetBundleResources>();

    // Two runs may want the same file. It has one writer at a time; the other run waits for it.
    readonly HashSet<string> writing = [];

    /// <summary>The last one begun.</summary>
    Run? running;

    /// <summary>Ends with exactly one of success and failure, unless it is aborted or its component goes before.</summary>
    public FrameTask ProcessDownload(Action onSuccess, Action<ResourceDownloadPlan, ResourceDownloadTask> onProgress, Action onFailure,
        ResourceDownloadPlan plan, Component component)
    {
        running = new(this, plan, onProgress);
        return component.StartTask(running.Download(onSuccess, onFailure));
    }

    /// <summary>Starts no more files, waits for those on their way, and calls back when nothing runs any more.</summary>
    public void AbortProcessDownload(Action callback)
    {
        if (running is null or { Ended: true }) callback();
        else running.onResourceDownloadAborted += callback;
    }

    sealed class Run(ResourceDownloadProcess process, ResourceDownloadPlan plan, Action<ResourceDownloadPlan, ResourceDownloadTask> onProgress)
    {
        readonly List<ResourceDownloadTask> waiting = plan.Tasks ?? [];
        readonly FileDownload?[] slots = new FileDownload?[slotCount];
        bool failed;

        /// <summary>Whatever still arrives for an ended run is dropped; otherwise it would get into the next one's files.</summary>
        public bool Ended { get; private set; }

        /// <summary>Whoever wants the end of it is told, even if it ends in another way meanwhile.</summary>
        public Action? onResourceDownloadAborted;

        bool isResourceDownloadAborting => onResourceDownloadAborted != null;

        public ResourceDownloadProcess Process => process;
        public string Host { get; private set; } = "";
        public long Version => plan.LatestVersion;
        public bool IsStored => plan.Id != 0;

        public IEnumerator Download(Action onSuccess, Action onFailure)
        {
            try
            {
                var start = Time.RealNow;
                Host = process.systemConfigurations.LoadOrException().DownloadResourceHostUrl;
                if (Host.EndsWith('/')) Host = Host[..^1];
                HttpCache.BeginMaintenance();
                while (true)
                {
                    if (!failed && waiting.Count == 0 && IsIdle)
                    {
                        Log.Info("------------------ total result ---------------------");
                        Log.Info($"  download   : {Time.RealNow - start}");
                        End();
                        onSuccess();
                        yield break;
                    }
                    if (isResourceDownloadAborting)
                    {
                        while (!IsIdle) yield return Wait.EndOfFrame;
                        yield break;
                    }
                    Fill();
                    if (failed)
                    {
                        End();
                        onFailure();
                        yield break;
                    }
                    yield return Wait.EndOfFrame;
                }
            }
            finally
            {
                // Also when the component has gone and nobody asks for the rest any more.
                End();
                onResourceDownloadAborted?.Invoke();
            }
        }

        bool IsIdle => slots.All(slot => slot == null);

        void Fill()
        {
            for (var i = 0; i < slotCount; i++)
            {
                if (slots[i] != null) continue;
                var next = waiting.FindIndex(task => !process.writing.Contains(AssetBundleResources.Relative(task.FileName)));
                if (next < 0) return;
                var file = new FileDownload(this, waiting[next]);
                waiting.RemoveAt(next);
                slots[i] = file;
                file.Begin();
            }
        }

        /// <summary>A file is in place.</summary>
        public void Finish(FileDownload file)
        {
            Release(file);
            onProgress(plan, file.Task);
        }

        public void Fail(FileDownload file)
        {
            failed = true;
            Release(file);
        }

        void Release(FileDownload file)
        {
            process.writing.Remove(file.Name);
            slots[Array.IndexOf(slots, file)] = null;
        }

        void End()
        {
            if (Ended) return;
            Ended = true;
            foreach (var file in slots)
            {
                if (file == null) continue;
                file.Abort();
                process.writing.Remove(file.Name);
            }
        }
    }

    /// <summary>One file on its way.</summary>
    sealed class FileDownload(Run run, ResourceDownloadTask task)
    {
        readonly MemoryStream errorBody = new();
        HttpCall? call;
        bool begun, over;

        public ResourceDownloadTask Task => task;
        public string Name { get; } = AssetBundleResources.Relative(task.FileName);

        AssetBundleResources Resources => run.Process.assetBundleResources;

        public void Begin()
        {
            run.Process.writing.Add(Name);
            var address = new Uri($"{run.Host}/{run.Version}/{Name}");
            if (!HttpCall.CanReach(address))
            {
                Fail("エラー", APIRequest.GetConnectErrorMessage(APIRequest.APIConnectErrors.OffLine));
                return;
            }
            try { Resources.Delete(task.FileName); }
            catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException)
            {
                Log.Error(error.Message);
                Fail("エラー", "ダウンロード中にエラーが発生しました。");
                return;
            }
            call = new HttpCall(HttpMethod.Get, address, Receive)
            {
                FragmentSize = fragmentSize,
                UseCache = false,
                ConnectTimeout = connectTimeout,
                Headers = { ("User-Agent", APIRequest.CurrentUserAgent) },
            };
            call.Send();
        }

        public void Abort() => call?.Abort();

        void Receive(HttpCall call)
        {
            if (over || run.Ended) return;
            var fragments = call.TakeFragments();
            if (call.State is not (HttpCallStates.Processing or HttpCallStates.Finished))
            {
                Fail("エラー", APIRequest.GetConnectErrorMessage(APIRequest.ErrorOf(call.State)));
                return;
            }
            if (call.StatusCode == 200 && call.GetHeader("Content-Type")?.StartsWith("text/html") == true)
            {
                // A page instead of a file: a foreign network asks for its login.
                call.Abort();
                Fail("エラー", APIRequest.GetConnectErrorMessage(APIRequest.APIConnectErrors.Error));
                return;
            }
            var ended = call.State == HttpCallStates.Finished;
            if (call.StatusCode == 200)
            {
                Write(fragments, ended ? Install : () => { });
                return;
            }
            fragments.ForEach(fragment => errorBody.Write(fragment));
            if (ended) Refuse(call.StatusCode);
        }

        void Refuse(int status)
        {
            switch (status)
            {
                case 503 when APIResponse.ReadJson<MaintenanceFormat>(errorBody.ToArray()) is { } maintenance:
                    Fail(() => APIRequest.ShowMaintenance(maintenance));
                    break;
                case 503:
                    Fail("エラー", "通信エラーが発生しました。\nタイトルに戻ります。");
                    break;
                default:
                    // A file that is gone for good: the next title asks for a new list.
                    if (status == 404 && run.IsStored) ApplicationComponentManager.Get<ResourceDownloadPlans>().DeleteAll();
                    Fail("エラー", "エラーが発生しました。");
                    break;
            }
        }

        void Install()
        {
            try
            {
                if (!Resources.IsTempComplete(task.FileName, task.FileSize)) throw new InvalidDataException($"What came for '{task.FileName}' is something else.");
                Resources.MoveTempToResources(task.FileName);
            }
            catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                Log.Error(error.Message);
                Fail("エラー", "インストール中にエラーが発生しました。");
                return;
            }
            over = true;
            run.Finish(this);
        }

        /// <summary>There is one worker for all files, so the writes of each keep their order.</summary>
        void Write(List<byte[]> fragments, Action then) => ApplicationSimpleThreadManager.Instance.Request(() =>
        {
            if (run.Ended) return null;
            // Not before now: an earlier download of this file may have had writes in the queue.
            if (!begun) Resources.DeleteTemp(task.FileName);
            begun = true;
            Resources.AppendTemp(task.FileName, file => fragments.ForEach(fragment => file.Write(fragment)));
            return fragments;
        }, written =>
        {
            if (over || run.Ended) return;
            if (written == null) Fail("エラー", "ダウンロード中にエラーが発生しました。");
            else then();
        });

        void Fail(string title, string message) => Fail(() => NetHooks.HandleErrorMessage(title, message, null));

        void Fail(Action show)
        {
            over = true;
            show();
            run.Fail(this);
        }
    }
}
