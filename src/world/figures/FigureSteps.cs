/*
 * Describes the work of making figures as steps: each has a name, a function that writes to the
 * output, and a list of code paths. The steps for heroines, monsters and weapons first turn
 * figures into bytes where they run, then hand the bundle to the main thread, because it holds
 * templates. Motions hold only controllers, clips and text, and are written directly, those of the
 * heroines in parallel.
 */
using System.Text.Json;
using Engine;

namespace Tessin.World;

/// <summary>All steps that make figures and their motions.</summary>
static class FigureSteps
{
    /// <summary>
    /// Nothing is built here: the work lies in the functions and begins when a step is run. The
    /// type of the argument picks the overload of Models, a number for a heroine and a Monster for
    /// a monster.
    /// </summary>
    public static IEnumerable<Step> All => [.. Cast.Ids.Select(Models), .. Bestiary.All.Select(Models), Weapons, Motions];

    /// <summary>Heads and bodies of one heroine.</summary>
    public static Step Models(int id) => new($"models of heroine {id}", output =>
    {
        var heroine = Cast.Get(id);
        // The everyday head is written once and its bytes are shared by the costumes that bring no
        // head of their own; only the others cost another head model.
        var usual = ModelFile.Write(heroine.MakeHead(Heroine.EverydayNo, Quality.Game), heroine.Size);
        foreach (var (no, costume) in heroine.Costumes)
        {
            // Declared inside the loop, so each action handed to the main thread keeps the head
            // and body of its own costume, even if it runs after the loop has moved on.
            byte[] head = costume.Head == null ? usual : ModelFile.Write(heroine.MakeHead(no, Quality.Game), heroine.Size), body = ModelFile.Write(heroine.MakeBody(no, Quality.Game), heroine.Size);
            // Templates are made from live objects, and the stage belongs to the main thread.
            output.OnMainThread(() => output.Bundle($"personal/character_parts/{id:D10}/{no:D10}", b =>
            {
                b.AddFile("head.glb", head);
                b.AddFile("body.glb", body);
                b.AddTemplate("HeadPrefab", root => FigureTemplates.DressHead(root, heroine), "head.glb");
                b.AddTemplate("BodyPrefab", root => FigureTemplates.DressBody(root, heroine, no), "body.glb");
            }));
        }
    })
    { Code = Cast.Code(id) };

    /// <summary>A monster in all sizes and coats, with its portraits.</summary>
    static Step Models(Monster monster) => new($"monster {monster.Id}", output =>
    {
        var model = ModelFile.Write(monster.Build(1, Quality.Game));
        output.OnMainThread(() => output.Bundle($"personal/monster_parts/{monster.Id:D10}", b =>
        {
            b.AddFile("body.glb", model);
            // All sizes share the one model; only the height given to DressMonster differs.
            foreach (var (name, height) in Monster.Sizes) b.AddTemplate("BodyPrefab_" + name, root => FigureTemplates.DressMonster(root, monster, height), "body.glb");
        }));
        // Coats are counted from 1, not 0: with three coats this runs for 1, 2 and 3. Portraits
        // stop at Pale, so a Pale of 0 makes none.
        for (var coat = 1; coat <= monster.Coats.Length; coat++) MonsterPictures.AddCoat(monster, coat, output);
        // Those at peace are met in stories only.
        for (var coat = 1; coat <= monster.Pale; coat++) MonsterPictures.AddPortraits(monster, coat, output);
    })
    { Code = ["figures/monsters", "figures/modelling", "figures/people/Tailor", "figures/files", "figures/Figure", "pictures/MonsterPictures", "pictures/Studio"] };

    static Step Weapons => new("weapons", output =>
    {
        foreach (var id in Cast.Ids)
        {
            var heroine = Cast.Get(id);
            // The model is made before the hand-over, to keep the slow part off the main thread.
            var model = ModelFile.Write(WeaponMaker.Make(heroine.Weapon, heroine.Color, Quality.Game));
            output.OnMainThread(() => output.Bundle($"personal/weapons/{id:D10}", b =>
            {
                b.AddFile("weapon.glb", model);
                WeaponTrails.Add(b, heroine.Weapon);
                b.AddTemplate("WeaponPrefab", root => WeaponTrails.Dress(root, heroine.Weapon), "weapon.glb");
            }));
        }
    })
    {
        Code = ["figures/weapons", "effects/Effect", "effects/Field", "effects/Shapes", "effects/ToneSheet", "figures/heroines", "figures/modelling",
            "figures/people/Tailor", "figures/files", "figures/Figure"]
    };

    public static Step Motions => new("motions", output =>
    {
        // For whoever wants to show them all.
        var names = new { Basic = Manners.All(Cast.Get(1)).Keys, Battle = Fighting.All(WeaponKind.Sword).Keys, Monster = Beasts.All.Keys };
        // The names are read from heroine 1, the sword and the beasts, so a motion must exist
        // there to be listed.
        output.Bundle("common/character_animations/0001", b => b.AddText("Motions", JsonSerializer.Serialize(names)));
        // Several threads call the output at once here, each for the bundle of its own id. The
        // call returns only when all heroines are done, so the monsters follow after them.
        Parallel.ForEach(Cast.Ids, id =>
        {
            var heroine = Cast.Get(id);
            output.Bundle($"personal/character_animations/{id:D10}", b =>
            {
                Add(b, "Basic", Controllers.Basic(heroine));
                Add(b, "Battle", Controllers.Battle(heroine));
            });
        });
        foreach (var monster in Bestiary.All)
            output.Bundle($"personal/monster_animations/{monster.Id:D10}", b =>
            {
                foreach (var name in (ReadOnlySpan<string>)["Basic", "Battle"]) Add(b, name, Controllers.Of(monster, name));
            });

        static void Add(BundleWriter bundle, string name, (AnimationController Controller, List<AnimationClip> Clips) made) =>
            bundle.AddController(name, made.Controller, made.Clips);
    })
    { Code = ["motion", "figures/people/Skeleton", "figures/heroines", "figures/monsters", "figures/face/Fe", "figures/face/FaceSheets", "figures/face/Moods"] };
}
