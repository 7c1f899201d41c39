using Engine;
using Tessin.World;

// What the game tells on its way is for its own log.
Log.Sink = entry =>
{
    if (entry.Kind >= LogKind.Error) Console.Error.WriteLine(entry.StackTrace == "" ? entry.Text : entry.StackTrace);
};

// For designers: "trials" plays every stage, "music" measures every piece, "sheets" shows everything that can be seen.
if (args is ["trials"])
{
    var trials = new Trials();
    Console.WriteLine("Level at which auto mode wins: the first team, a team of rare cards, and the rarest after some weeks");
    foreach (var stage in trials.Stages)
    {
        var (first, rare, rarest) = (trials.LevelFor(stage, Trials.FirstTeam), trials.LevelFor(stage, [102, 402, 1202, 602]),
            trials.LevelFor(stage, [103, 403, 1203, 603], isGrown: true));
        Console.WriteLine($"{stage}  {first,3}  {rare,3}  {rarest,3}");
    }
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
    return Refuse($"There is no scene '{unknown}'. There are: {string.Join(", ", CutsceneFilms.Scenes)}.");

// These show a built world.
if (args is ["sheets" or "effects" or "films", ..])
{
    if (!File.Exists("data/world/manifest.json") && !Make("data/world")) return 1;
    var pictures = args[0] == "sheets" ? "artifacts/world" : $"artifacts/{args[0]}";
    switch (args)
    {
        case ["effects", .. var names]: EffectFilms.Write("data/world", pictures, names); break;
        case ["films", .. var words]:
            if (CutsceneFilms.Write("data/world", pictures, words) == 0) return Refuse("They have no such scene: monsters don't play special attacks, supports and bursts.");
            break;
        case ["sheets"]: ContactSheets.Write("data/world", pictures); break;
        default:
            if (Cast.Find(args[1]) is not (> 0 and var heroine))
                return Refuse($"No heroine is called '{args[1]}'. They bear the names of their files in src/world/figures/heroines.");
            ContactSheets.Write("data/world", pictures += "/" + args[1].ToLowerInvariant(), heroine);
            break;
    }
    Console.WriteLine($"The pictures lie in {pictures}.");
    return 0;
}

// A mistyped word would become a folder with a whole world.
if (args is [var word, ..] && Path.GetFileName(word) == word && !Directory.Exists(word))
    return Refuse($"'{string.Join(' ', args)}' is neither sheets, effects, films, trials or music, nor the path of a folder, such as data/world.");

// Builds the world into a folder; without one, into the place where the game looks for it in a source tree.
var folder = args.FirstOrDefault() ?? "data/world";
if (!Make(folder)) return 1;

// What is missing is told at every build; "check" as second word tells all of it and makes it an error.
var strict = args.Contains("check");
var missing = WorldCheck.Run(folder);
foreach (var finding in strict ? missing : missing.Take(10)) Console.WriteLine(finding);
if (missing.Count > 0) Console.WriteLine($"{missing.Count} things are named but missing.");
else if (strict) Console.WriteLine("Nothing that is named is missing.");
return strict && missing.Count > 0 ? 1 : 0;

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}

static bool Make(string folder)
{
    var width = Console.IsOutputRedirected ? 0 : Math.Max(20, Console.WindowWidth - 1);
    var isNew = false;
    try
    {
        WorldBuilder.Build(folder, step =>
        {
            isNew = true;
            var line = $"{step.Elapsed.TotalSeconds,5:0.0} s  {step.Done,3}/{step.Total}  {step.Step}";
            if (width > 0) Console.Write('\r' + line.PadRight(width)[..width]);
            else Console.WriteLine(line);
        });
        Console.WriteLine(isNew ? "" : $"{folder} is as new: nothing has changed.");
        return true;
    }
    catch (AggregateException failure)
    {
        Console.WriteLine();
        foreach (var error in failure.Flatten().InnerExceptions) Console.Error.WriteLine(error.Message);
        return false;
    }
}
