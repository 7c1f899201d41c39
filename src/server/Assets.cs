using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Net.Http.Headers;

namespace Tessin.Server;

/// <summary>The list of downloadable files, and the host that serves them.</summary>
static class Assets
{
    public const string Host = "/assets";

    public static void Map(Routes routes, IEndpointRouteBuilder app, WorldFolder world, Versions versions)
    {
        routes.Open("GET", "/dlresources/{system}/{version}/", call => versions.Since(call.Number("version")));

        var files = world.Manifest.Files.ToDictionary(file => file.File);
        // An interrupted download goes on with the version it began with, so every version leads to the newest file.
        app.MapGet(Host + "/{version:long}/{**file}", (string file) => files.TryGetValue(file, out var known)
            ? Results.File(Path.GetFullPath(Path.Combine(world.Assets, known.File)), "application/octet-stream",
                entityTag: new EntityTagHeaderValue($"\"{known.Hash}\""), enableRangeProcessing: true)
            : Results.NotFound());
    }
}
