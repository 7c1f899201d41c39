using Tessin.World;

// Builds the world into a folder; without one, into the place where the game looks for it in a source tree.
string folder = args.FirstOrDefault() ?? "data/world";
int width = Console.IsOutputRedirected ? 0 : Math.Max(20, Console.WindowWidth - 1);
try
{
    WorldBuilder.Build(folder, step =>
    {
        string line = $"{step.Elapsed.TotalSeconds,5:0.0} s  {step.Done,3}/{step.Total}  {step.Step}";
        if (width > 0) Console.Write('\r' + line.PadRight(width)[..width]);
        else Console.WriteLine(line);
    });
}
catch (AggregateException failure)
{
    Console.WriteLine();
    foreach (var error in failure.Flatten().InnerExceptions) Console.Error.WriteLine(error.Message);
    return 1;
}
Console.WriteLine();
return 0;
