/*
 * Turns a list of places into build steps, one for each field number. `Steps` groups `All` by
 * field, and `Step` wraps a group in an action that makes the site and writes its model before it
 * hands the bundling to the main thread. There the model and the specks go into their bundles
 * first, because the scene is added with references to both. A place that is not listed in `All`
 * gets no step.
 */
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>All steps that make places: for each field its models, its pictures and its scenes.</summary>
static class PlaceSteps
{
    public static readonly IReadOnlyList<Place> All =
    [
        new GreatStage(), new Shop(1), new Shop(2), new Shop(3), new Meadow(), new ClockStreet(), new MoonRoofs(), new Harvest(), new DeepLibrary(),
        new CloudGarden(), new MossWood(), new NightMarket(), new SnowPlain(), new SunkenRuin(),
    ];

    /// <summary>
    /// Places with the same field number, differing in scene, end up in one step and under one home
    /// folder.
    /// </summary>
    public static IEnumerable<Step> Steps => All.GroupBy(p => p.Field).Select(Step);

    static Step Step(IGrouping<long, Place> field) => new($"field {field.Key}", output =>
    {
        var home = $"personal/fields/{field.Key:D4}";
        foreach (var place in field)
        {
            var site = place.Make();
            var model = PlaceFile.Write(site);
            // Templates are made from live objects, and the stage belongs to the main thread.
            output.OnMainThread(() => output.Bundle($"{home}/models", models => output.Bundle($"{home}/textures", textures =>
                output.Bundle($"{home}/{place.Name.ToLowerInvariant()}", scene =>
            {
                models.AddFile(place.Model, model);
                // Two flights may name the same sprite, as both in `ClockStreet` name "mote";
                // without Distinct, ToDictionary would throw on the second one.
                var specks = site.Air.Select(f => f.Sprite).Distinct().ToDictionary(name => name, name =>
                {
                    var picture = Specks.Paint(name);
                    textures.AddSprite(name, picture);
                    return new Sprite(new Texture(picture)) { Name = name };
                });
                var (controller, clips) = Breezes.Make(place.Wind);
                scene.AddController(controller.Name, controller, clips);
                scene.AddScene(place.Name, root =>
                {
                    root.AddComponent<Animator>().Controller = controller;
                    var light = root.AddComponent<FieldLight>();
                    (light.figureShade, light.figureRim) = (Tint(site.Light.FigureShade), Tint(site.Light.FigureRim));
                    foreach (var flight in site.Air) flight.Add(root, specks[flight.Sprite]);
                }, place.Model, models, textures);
            }))));
        }
    })
    { Code = ["places", "figures/modelling", "figures/files/PictureFile", "pictures/Skies", "pictures/Scenery"] };

    /// <summary>
    /// Carries over red, green and blue; the alpha of the colour is left behind.
    /// </summary>
    static Color Tint(SKColor c) => Color.FromBytes(c.Red, c.Green, c.Blue);
}
