using System.Diagnostics;
using System.Reflection;
using Xunit.Runner.InProc.SystemConsole;

namespace Tessin.Tests;

/// <summary>Runs a static method of these tests in a new process: for what must outlive one.</summary>
public static class OtherProcess
{
    /// <summary>What the job writes to the console comes back; an error in it fails the caller.</summary>
    public static string Run(Action<string[]> job, params string[] arguments)
    {
        using var process = Start(job, arguments);
        var output = process.StandardOutput.ReadToEndAsync();
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? output.Result : throw new InvalidOperationException(errors);
    }

    public static Process Start(Action<string[]> job, params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, job.Method.DeclaringType!.FullName!, job.Method.Name, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    /// <summary>The tests themselves start here too.</summary>
    static Task<int> Main(string[] arguments)
    {
        if (typeof(OtherProcess).Assembly.GetType(arguments[0]) is not { } type) return ConsoleRunner.Run(arguments);
        type.GetMethod(arguments[1], BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.Invoke(null, [arguments[2..]]);
        return Task.FromResult(0);
    }
}
