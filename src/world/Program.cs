using Tessin.World;

// For designers: "trials" plays every stage, "music" measures every piece, "sheets" shows everything that can be seen.
if (args is ["trials"])
{
    var trials = new Trials();
    Console.WriteLine("Level at which auto mode wins: the first team, and a team of rare cards");
    foreach (var stage in trials.Stages) Console.WriteLine($"{stage}  {trials.LevelFor(stage, Trials.FirstTeam),3}  {trials.LevelFor(stage, [102, 402, 1202, 602]),3}");
    return 0;
}

if (args is ["music"])
{
    foreach (var file in Sources.List("scores"))
    {
        var score = Score.Read(Sources.Read(file));
        var (intro, loop) = Concert.Play(score);
        Console.WriteLine(SoundReport.Of(score, intro, loop));
    }
    return 0;
}

if (args is ["films", ..] && CutsceneFilms.Unknown(args[1..]) is [var unknown, ..])
{
    Console.Error.WriteLine($"There is no scene '{unknown}'. There are: {string.Join(", ", CutsceneFilms.Scenes)}.");
    return 1;
}

// These show a built world.
if (args is ["sheets" or "effects" or "films", ..] && !File.Exists("data/world/manifest.json") && !Make("data/world")) return 1;

if (args is ["sheets", ..])
{
    if (args.Length == 1) ContactSheets.Write("data/world", "artifacts/world");
    else if (Cast.Find(args[1]) is > 0 and var heroine) ContactSheets.Write("data/world", $"artifacts/world/{args[1].ToLowerInvariant()}", heroine);
    else
    {
        Console.Error.WriteLine($"No heroine is called '{args[1]}'. They bear the names of their files in src/world/figures/heroines.");
        return 1;
    }
    return 0;
}

if (args is ["effects" or "films", ..])
{
    if (args[0] == "effects") EffectFilms.Write("data/world", "artifacts/effects", args[1..]);
    else if (CutsceneFilms.Write("data/world", "artifacts/films", args[1..]) == 0)
    {
        Console.Error.WriteLine("They have no such scene: monsters don't play special attacks, supports and bursts.");
        return 1;
    }
    return 0;
}

// Builds the world into a folder; without one, into the place where the game looks for it in a source tree.
var folder = args.FirstOrDefault() ?? "data/world";
if (!Make(folder)) return 1;

// What is missing is told at every build; "check" as second word tells all of it and makes it an error.
var strict = args.Contains("check");
var missing = WorldCheck.Run(folder);
foreach (var finding in strict ? missing : missing.Take(10)) Console.WriteLine(finding);
if (missing.Count > 0) Console.WriteLine($"{missing.Count} things are named but missing.");
return strict && missing.Count > 0 ? 1 : 0;

static bool Make(string folder)
{
    var width = Console.IsOutputRedirected ? 0 : Math.Max(20, Console.WindowWidth - 1);
    try
    {
        WorldBuilder.Build(folder, step =>
        {
            var line = $"{step.Elapsed.TotalSeconds,5:0.0} s  {step.Done,3}/{step.Total}  {step.Step}";
            if (width > 0) Console.Write('\r' + line.PadRight(width)[..width]);
            else Console.WriteLine(line);
        });
        return true;
    }
    catch (AggregateException failure)
    {
        Console.WriteLine();
        foreach (var error in failure.Flatten().InnerExceptions) Console.Error.WriteLine(error.Message);
        return false;
    }
    finally { Console.WriteLine(); }
}
