using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Getting stamina or arena tickets back at once.</summary>
static class Recoveries
{
    public static void Map(Routes routes)
    {
        routes.Post("/users/@me/stamina/recover", call =>
        {
            var most = call.Player.RankIn(call.Master).MaxStamina;
            Demand(call.Player.Stamina < most);
            return Recover(call, Items.Kind.Type.StaminaRecovery, call.Master.Settings.RecoverStaminaCoin,
                // Out of 10000 of a full one. Too much is no loss.
                worth => call.Player.Stamina = worth is { } share ? call.Player.Stamina + (int)(most * share / 10000) : most);
        });
        routes.Post("/users/@me/arena_ticket/recover", call =>
        {
            Demand(call.Player.ArenaTicket < User.MaxArenaTicket);
            return Recover(call, Items.Kind.Type.ArenaTicket, call.Master.Settings.RecoverArenaTicketCoin,
                worth => call.Player.ArenaTicket = (int)Math.Min(User.MaxArenaTicket, call.Player.ArenaTicket + (worth ?? User.MaxArenaTicket)));
        });
    }

    /// <summary>By items, which are worth something together, or by coins, which fill up.</summary>
    static UserStaminaRecoveryAPIFormat Recover(PlayerCall call, Items.Kind.Type kind, int price, Action<long?> recover)
    {
        var belongings = new Belongings(call);
        call.Believes("anyCoinStock", call.Player.AnyCoin);
        if (call.Number("anyCoin") != 0)
        {
            call.Believes("anyCoin", price);
            call.Player.PayCoins(price);
            recover(null);
        }
        else recover(belongings.Use(kind, "userItem"));
        return new() { user = call.User, userItems = belongings.Items };
    }
}
