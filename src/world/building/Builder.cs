using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Tessin.World;

/// <summary>What a build tells while it runs: how many steps are done, and what was just made.</summary>
public readonly record struct BuildProgress(int Done, int Total, string Step, TimeSpan Elapsed);

/// <summary>
/// Runs the steps that make the world, as many at a time as the machine has cores, and leaves out those whose
/// sources are as they were. Then it packs the bundles and lists everything in the manifest.
/// </summary>
sealed class Builder(string root, IReadOnlyList<Step> steps)
{
    sealed record Memory(string Digest, Dictionary<string, string> Files);

    string StatePath => Path.Combine(root, "build.json");

    /// <summary>Builds what has changed. An error in a step lets the others go on and is thrown at the end.</summary>
    public void Run(Action<BuildProgress>? progress = null)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(root);
        using var alone = Enter();
        var before = Remember();
        var old = new Memory("", before.Values.SelectMany(m => m.Files).DistinctBy(f => f.Key).ToDictionary());
        var after = new ConcurrentDictionary<string, Memory>();
        var errors = new ConcurrentQueue<Exception>();
        using var mainWork = new BlockingCollection<Action>();
        using var places = new SemaphoreSlim(Environment.ProcessorCount);
        var running = new Dictionary<string, Task>();
        var done = 0;

        foreach (var step in steps)
        {
            var needs = step.Needs.Select(n => running.TryGetValue(n, out var task) ? task
                : throw new InvalidOperationException($"Step '{step.Name}' needs '{n}', which does not come before it.")).ToArray();
            running.Add(step.Name, Task.Run(() => Try(step, needs)));
        }
        var all = Task.WhenAll(running.Values).ContinueWith(_ => mainWork.CompleteAdding(), TaskScheduler.Default);
        foreach (var work in mainWork.GetConsumingEnumerable()) work();
        all.Wait();

        // What a failed step made before stays as it was.
        foreach (var (name, memory) in before) if (!errors.IsEmpty) after.TryAdd(name, memory with { Digest = "" });
        Tidy(before, after);
        Note(after);
        if (!errors.IsEmpty) throw new AggregateException("The world could not be built.", errors);
        Manifest.Write(root, BundlePacker.Pack(root, after.Values.SelectMany(m => m.Files)));

        async Task Try(Step step, Task[] needs)
        {
            try { await Start(step, needs); }
            catch (Exception error) { errors.Enqueue(new InvalidOperationException($"{step.Name}: {(error as AggregateException)?.InnerExceptions[0].Message ?? error.Message}", error)); }
        }

        async Task Start(Step step, Task[] needs)
        {
            await Task.WhenAll(needs);
            if (step.Needs.Any(n => !after.ContainsKey(n))) return;     // what it needs has failed
            var digest = Sources.Digest(step.Data, step.Code) + step.Cells + string.Concat(step.Needs.Select(n => Digest(after[n])));
            if (before.TryGetValue(step.Name, out var known) && known.Digest == digest && known.Files.All(IsWhole))
            {
                after[step.Name] = known;
                Interlocked.Increment(ref done);
                return;
            }
            await places.WaitAsync();
            try { Work(step, digest); }
            finally { places.Release(); }
            lock (clock)
            {
                // Whoever ends the build early needn't wait for this step again, and the next one still tidies what was there before.
                Note(after.Append(new("", old)).Concat(before).DistinctBy(m => m.Key));
                progress?.Invoke(new(Interlocked.Increment(ref done), steps.Count, step.Name, clock.Elapsed));
            }
        }

        void Work(Step step, string digest)
        {
            var output = new Output(root, step.Name, mainWork.Add);
            step.Run(output);
            output.Finish();
            after[step.Name] = new(digest, new(output.Written));
        }
    }

    /// <summary>What the last build made. Without that everything is made anew.</summary>
    Dictionary<string, Memory> Remember()
    {
        try { return File.Exists(StatePath) ? JsonSerializer.Deserialize<Dictionary<string, Memory>>(File.ReadAllText(StatePath))! : []; }
        catch (JsonException) { return []; }
    }

    void Note(IEnumerable<KeyValuePair<string, Memory>> made) =>
        SafeFile.Write(StatePath, file => JsonSerializer.Serialize(file, made.OrderBy(m => m.Key, StringComparer.Ordinal).ToDictionary()));

    /// <summary>Nobody has deleted or damaged it.</summary>
    bool IsWhole(KeyValuePair<string, string> file) =>
        Path.Combine(root, file.Key) is var path && File.Exists(path) && Output.Digest(File.ReadAllBytes(path)) == file.Value;

    /// <summary>Waits until no other program builds into the folder.</summary>
    FileStream Enter()
    {
        while (true)
            try { return new(Path.Combine(root, "build.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose); }
            catch (IOException) { Thread.Sleep(200); }
    }

    static string Digest(Memory memory) =>
        Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(JsonSerializer.SerializeToUtf8Bytes(memory.Files.OrderBy(f => f.Key, StringComparer.Ordinal))));

    /// <summary>Removes what an earlier build made and this one did not.</summary>
    void Tidy(Dictionary<string, Memory> before, IDictionary<string, Memory> after)
    {
        var wanted = after.Values.SelectMany(m => m.Files.Keys).ToHashSet();
        foreach (var file in before.Values.SelectMany(m => m.Files.Keys).Where(f => !wanted.Contains(f))) File.Delete(Path.Combine(root, file));
    }
}
