using static Tessin.UserTutorialStatuses;

namespace Tessin.Server;

/// <summary>How far the guides have come. A device reports the point it has reached and is told the next one.</summary>
static class Tutorials
{
    public static void Map(Routes routes) => routes.Post("/users/@me/tutorials/progress", call =>
    {
        var (kind, reported) = (call.Choice<Kind.Type>("tutorialKind"), call.Choice<CheckPoint.Type>("checkPoint"));
        var status = Find(call.Db, call.Player.Id, kind);
        // Another report of a point left behind changes nothing.
        var next = reported == status.CheckPointType ? After(kind, reported) : null;
        return new TutorialProgressAPIFormat { userTutorialStatus = next is { } point ? Move(call, status, point) : status };
    });

    /// <summary>Null where something else has to happen first: a draw, a team, a stronger card.</summary>
    static CheckPoint.Type? After(Kind.Type kind, CheckPoint.Type point) => (kind, point) switch
    {
        (Kind.Type.Starter, CheckPoint.Type.Start) => CheckPoint.Type.Home,
        (Kind.Type.Starter, CheckPoint.Type.EnhancementFinished) => CheckPoint.Type.End,
        (Kind.Type.Starter, _) => null,
        (Kind.Type.PVP, CheckPoint.Type.Start) => CheckPoint.Type.PVPGuideRead,
        (Kind.Type.PVP, _) => null,
        (Kind.Type.Shop, CheckPoint.Type.Start) => CheckPoint.Type.ArbeitStarted,
        _ => CheckPoint.Type.End,
    };

    /// <summary>For deeds that are steps of a guide. Null when the player isn't at that step.</summary>
    public static UserTutorialStatus? Advance(PlayerCall call, Kind.Type kind, CheckPoint.Type from, CheckPoint.Type to) =>
        Find(call.Db, call.Player.Id, kind) is var status && status.CheckPointType == from ? Move(call, status, to) : null;

    public static void Finish(PlayerCall call, Kind.Type kind)
    {
        // The device doesn't hear of it a second time.
        if (!IsOver(call.Db, call.Player.Id, kind)) Move(call, Find(call.Db, call.Player.Id, kind), CheckPoint.Type.End);
    }

    static UserTutorialStatus Move(Call call, UserTutorialStatus status, CheckPoint.Type point)
    {
        (status.CheckPoint, status.LastPorgressedTime) = (CheckPoint.GetName(point), call.Now);
        call.Db.Update(status);
        return status;
    }

    static UserTutorialStatus Find(Database db, long userId, Kind.Type kind) => db.First<UserTutorialStatus>("UserId = ? AND TutorialKind = ?", userId, kind.ToString())!;

    /// <summary>Before the first card is kept, only the tutorial's draws are open.</summary>
    public static bool IsDrawing(PlayerCall call) => Find(call.Db, call.Player.Id, Kind.Type.Starter).CheckPointType == CheckPoint.Type.Home;

    public static bool IsOver(Database db, long userId, Kind.Type kind) => Find(db, userId, kind).CheckPointType == CheckPoint.Type.End;
}
