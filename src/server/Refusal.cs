using System.Diagnostics.CodeAnalysis;

namespace Tessin.Server;

/// Ends a request without a trace: nothing it has done remains, and the client is told the code.
class Refusal(string code) : Exception(code)
{
    public const string Invalid = "invalid_request", NotFound = "not_found";

    public string Code => Message;
    public int Status { get; init; } = 400;
    public virtual object Body => new BadRequestFormat { error = Message };
}

static class Demands
{
    /// Whatever a client sends is doubted like this.
    public static void Demand([DoesNotReturnIf(false)] bool holds, string code = Refusal.Invalid)
    {
        if (!holds) throw new Refusal(code);
    }

    extension<T>(T? value) where T : class
    {
        public T OrRefuse(string code = Refusal.Invalid) => value ?? throw new Refusal(code);
    }
}
