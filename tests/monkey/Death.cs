using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Tessin.Monkey;

/// <summary>
/// Chooses when the game dies: at one of its next requests, before the server hears of it, before the game hears the answer, or
/// up to ten seconds later, rather sooner.
/// </summary>
sealed partial class Death(Random random)
{
    enum Moment { Sent, Answered, Heard }

    readonly Moment moment = (Moment)random.Next(3);
    readonly int delay = (int)Math.Pow(10, random.NextDouble() * 4);
    string kind = "";
    int left;

    /// <summary>From now on, at one of so many requests to the server or for its files.</summary>
    public void Await(int most, bool ofFiles = false) => (kind, left) = (ofFiles ? "GET" : "POST", random.Next(most) + 1);

    /// <summary>What changes nothing doesn't count.</summary>
    public async Task Pass(HttpRequest request, bool isAnswered)
    {
        var counts = request.Method == kind && request.Path.StartsWithSegments("/assets") == (kind == "GET") && request.Path.Value!.Split('/')[^1] != "abandon" && request.Path != "/token/";
        if (!counts || isAnswered != moment > Moment.Sent || Interlocked.Decrement(ref left) != 0) return;
        // The request is gone later.
        var path = Id().Replace(request.Path, "/#");
        if (moment == Moment.Heard) _ = Task.Delay(delay).ContinueWith(_ => Die($"{delay} ms after the answer"));
        else
        {
            Die(isAnswered ? "answered and not heard" : "sent");
            await Task.Delay(Timeout.Infinite);
        }

        void Die(string when) => Console.WriteLine($"{Kills.Mark}{path}, {when}\n{Kills.Mark}{Kills.Dying}");
    }

    [GeneratedRegex(@"/\d+")]
    private static partial Regex Id();
}
