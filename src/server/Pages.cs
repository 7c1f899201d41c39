using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Web pages, notices and banner pictures.</summary>
static class Pages
{
    public static void Map(Routes routes)
    {
        // Terms, privacy and help are read before signing up.
        routes.Open("GET", "/web/{**page}", call => call.Master.World.Page("/web/" + call.Text("page")).OrRefuse(Refusal.NotFound).Replace("{host}", call.Host));
        // Pages fetch their pictures as browsers do, without a login.
        routes.Open("GET", "/web/banners/{alias}", Banner);
        routes.Get("/users/@me/notices/read_status", call =>
        {
            var last = call.Text("lastInquiredTime");
            var isRead = last != "" && string.CompareOrdinal(last, NoticesChanged(call.Master).ToString("yyyyMMddHHmmss")) >= 0;
            return new Json(new NoticesReadStatusAPIFormat { status = isRead ? "Read" : "Unread", lastInquiredTime = KeyedEntity.ParseDate(call.Now) });
        });
        routes.Get("/banners/{alias}/download", Banner);
    }

    static byte[] Banner(Call call)
    {
        var alias = call.Text("alias");
        Demand(alias.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')
            && File.Exists(Path.Combine(call.Master.World.Root, WorldFolder.BannerPath(alias))), Refusal.NotFound);
        return call.Master.World.Banner(alias);
    }

    static DateTime NoticesChanged(Master master) => File.GetLastWriteTimeUtc(Path.Combine(master.World.Root, WorldFolder.PagePath("/web/notices"))).AddHours(9);
}
