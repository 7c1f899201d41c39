/*
 * Drops, creates and fills one table in a scratch database, and logs the time between the stages.
 */
using Engine;

namespace Tessin;

/// <summary>Measures how long a thousand rows take. The player's own database is left alone.</summary>
public sealed class DBTester : VeskaBehaviour
{
    internal static string ScratchPath => Path.Combine(DataDirectory.Path, "DB", "Scratch");

    protected override void Start()
    {
        // Made before the first time is logged, so that it isn't measured.
        UserCharacterCard[] cards = [.. Enumerable.Range(0, 1000).Select(CreateNewCard)];
        using var db = new Database(ScratchPath);
        Log.Info($"start: {LogTime.Now}");
        // Rows of an earlier run would have the same Ids, 0 to 999.
        db.Execute($"DROP TABLE IF EXISTS {nameof(UserCharacterCard)}");
        db.CreateTable<UserCharacterCard>();
        Log.Info($"created table: {LogTime.Now}");
        db.InsertAll(cards);
        Log.Info($"all data registered: {LogTime.Now}");
    }

    static UserCharacterCard CreateNewCard(int id) => new() { Id = id, UserId = 1, CharacterCardId = 10, GotTime = Clock.Now };
}
