using System.Globalization;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Primitives;
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>
/// One request with everything that answering it takes. What the client sent is read by name and refused when it isn't
/// of the kind asked for.
/// </summary>
class Call(HttpContext http, IFormCollection? form, Database db, Master master, DateTime now)
{
    /// <summary>More entries than any screen can send.</summary>
    const int longestList = 200;

    public Database Db => db;
    public Master Master => master;
    /// <summary>In Japan, to the second.</summary>
    public DateTime Now => now;
    public string Path => http.Request.Path;
    /// <summary>Where the client reached this server.</summary>
    public string Host => $"{http.Request.Scheme}://{http.Request.Host}";

    /// <summary>In a header of the answer.</summary>
    public void Tell(string name, object value) => http.Response.Headers[name] = value.ToString();

    string? Sent(string name) =>
        http.Request.RouteValues.GetValueOrDefault(name) as string ?? Last(http.Request.Query[name]) ?? (form is null ? null : Last(form[name]));

    static string? Last(StringValues values) => values.Count == 0 ? null : values[^1];

    public bool Has(string name) => Sent(name) != null;
    public string Text(string name) => Sent(name).OrRefuse();

    public long Number(string name)
    {
        Demand(long.TryParse(Text(name), NumberStyles.AllowLeadingSign, null, out var number));
        return number;
    }

    /// <summary>How many of something: at least one, and small enough to reckon with.</summary>
    public int Amount(string name)
    {
        var amount = Number(name);
        Demand(amount is > 0 and <= 1_000_000);
        return (int)amount;
    }

    public bool Flag(string name) => Text(name) switch { "true" => true, "false" => false, _ => throw new Refusal(Refusal.Invalid) };

    /// <summary>A member of an enumeration, by its name alone.</summary>
    public T Choice<T>(string name) where T : struct, Enum
    {
        var text = Text(name);
        Demand(Enum.GetNames<T>().Contains(text));
        return Enum.Parse<T>(text);
    }

    /// <summary>The fields "name[0]", "name[1]" and so on, without gaps.</summary>
    public List<long> Numbers(string name)
    {
        var count = (form?.Keys ?? []).Concat(http.Request.Query.Keys).Count(field => field.StartsWith(name + "["));
        Demand(count <= longestList);
        return [.. Enumerable.Range(0, count).Select(i => Number($"{name}[{i}]"))];
    }

    /// <summary>The client tells what it believes to hold. If that is wrong, it has missed something, perhaps this very request.</summary>
    public void Believes(string name, long held) => Demand(Number(name) == held);
}

/// <summary>A request of a logged-in player. Rows that it names are looked for among the player's own.</summary>
sealed class PlayerCall(HttpContext http, IFormCollection? form, Database db, Master master, DateTime now, Player player)
    : Call(http, form, db, master, now)
{
    public Player Player { get; private set; } = player;

    /// <summary>The same request on behalf of somebody else.</summary>
    public PlayerCall For(Player other)
    {
        var call = (PlayerCall)MemberwiseClone();
        call.Player = other;
        return call;
    }

    public List<T> Mine<T>() where T : KeyedEntity, new() => Db.Of<T>(Player.Id);
    public T Mine<T>(long id) where T : KeyedEntity, new() => Db.First<T>("Id = ? AND UserId = ?", id, Player.Id).OrRefuse();

    /// <summary>The row whose id stands in the field or path.</summary>
    public T Mine<T>(string name) where T : KeyedEntity, new() => Mine<T>(Number(name));

    /// <summary>The rows that a list of fields names, each once.</summary>
    public List<T> MineAll<T>(string name) where T : KeyedEntity, new()
    {
        var ids = Numbers(name);
        Demand(ids.Count > 0 && ids.Distinct().Count() == ids.Count);
        return [.. ids.Select(Mine<T>)];
    }

    /// <summary>The player as the client keeps him.</summary>
    public User User => Player.Show(Master, Now);
}
