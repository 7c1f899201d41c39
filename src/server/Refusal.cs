using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Tessin.Server;

/// <summary>Ends a request without a trace: nothing it has done remains, and the client is told the code. The reason goes to the log.</summary>
class Refusal(string code, string? reason = null) : Exception(reason ?? code)
{
    public const string Invalid = "invalid_request", NotFound = "not_found";
    /// <summary>The game tells the player that there is something new, and fetches it.</summary>
    public const string Outdated = "unsupported_master_version";

    public string Code => code;
    public int Status { get; init; } = 400;
    public virtual object Body => new BadRequestFormat { error = code };
}

static class Demands
{
    /// <summary>Whatever a client sends is doubted like this.</summary>
    public static void Demand([DoesNotReturnIf(false)] bool holds, string code = Refusal.Invalid, [CallerArgumentExpression(nameof(holds))] string? reason = null)
    {
        if (!holds) throw new Refusal(code, reason);
    }

    extension<T>(T? value) where T : class
    {
        public T OrRefuse(string code = Refusal.Invalid, [CallerArgumentExpression(nameof(value))] string? reason = null) => value ?? throw new Refusal(code, reason);
    }
}
