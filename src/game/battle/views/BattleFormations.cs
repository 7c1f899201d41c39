using System.Numerics;
using Engine;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin;

/// <summary>Where fighters stand. A side's own space has its middle at the origin and looks at the other side.</summary>
public static class BattleFormations
{
    /// <summary>The battle's camera: over the heroines' heads each enemy is seen whole. The panel with the skills hides all below 73 % of the height.</summary>
    public static readonly (Vector3 From, Vector3 To, float FieldOfView) View = (new(0, 4.1f, -10.3f), new(0, 1.25f, 0), 38);

    /// <summary>The same without the panel.</summary>
    public static readonly (Vector3 From, Vector3 To) CloseView = (new(0, 3.85f, -8.5f), new(0, 1.96f, 0));

    public static readonly Vector3 OurMiddle = new(0, 0, -0.95f), TheirMiddle = new(0, 0, 4.6f);

    // Turned inwards, so that the player sees their faces.
    static readonly (Vector3 At, float Turn)[] ours = [(new(-1.13f, 0, -0.25f), 42), (new(-0.42f, 0, 0.25f), 26), (new(0.40f, 0, 0.10f), -22), (new(1.12f, 0, -0.15f), -40)];

    /// <summary>
    /// Places in the side's own space, and how far each one turns from straight ahead. Fewer stand in the same places,
    /// so that nobody hides the enemies.
    /// </summary>
    static (Vector3 At, float Turn)[] Ours(string key) => key.Length switch
    {
        1 => [ours[1]],
        2 => [ours[0], ours[3]],
        3 => [ours[0], ours[1], ours[3]],
        _ => ours,
    };

    /// <summary>All face the player.</summary>
    static (Vector3 At, float Turn)[] Theirs(string key)
    {
        (float X, float Z)[] places = key.Length switch
        {
            1 => [(0, 0)],
            2 => [(1.27f, 0.4f), (-1.27f, 0.4f)],
            3 => [(1.27f, 0.4f), (0, -0.4f), (-1.27f, 0.4f)],
            _ => [(1.65f, 0.4f), (0.55f, 0.1f), (-0.55f, 0.1f), (-1.65f, 0.4f)],
        };
        return [.. places.Select(place => (new Vector3(place.X, 0, place.Z), place.X * -8.3f))];
    }

    /// <summary>The same in the world.</summary>
    public static (Vector3 At, float Turn)[] OnField(bool ours, string key) =>
        [.. ours ? Ours(key).Select(place => (OurMiddle + place.At, place.Turn)) : Theirs(key).Select(place => (TheirMiddle - place.At, 180 + place.Turn))];

    /// <summary>From their right, the player's left, to their left.</summary>
    static IEnumerable<float> Spread(string key, float limit)
    {
        var widths = key.Select(size => size switch { 'L' => 2.3f, 'M' => 1.45f, _ => 1.3f }).ToArray();
        var whole = widths.Sum();
        var (narrower, place) = (Math.Min(1, limit / whole), whole / 2);
        foreach (var width in widths)
        {
            yield return (place - width / 2) * narrower;
            place -= width;
        }
    }

    /// <summary>Whom a skill reaches stands in the middle, where the cut-scenes' cameras have room; friends in a row behind the others.</summary>
    static Vector3[] Receivers(string key, bool ours) => [.. Spread(key, 3).Select(x => ours ? new Vector3(-x, 0, -1.6f) : new(x, 0, 0))];

    public static List<BattleTeamController.FormationSetting> Settings(bool ours)
    {
        var all = Keys(4).ToArray();
        BattleFormationController.SubFormationSetting[] receivers = [.. all.Select(key => new BattleFormationController.SubFormationSetting(key, Receivers(key, ours)))];
        return [.. all.Reverse().Select(key => new BattleTeamController.FormationSetting(key, Template(key, ours ? Ours(key) : Theirs(key), receivers)))];
    }

    /// <summary>Every row of sizes from one member up.</summary>
    static IEnumerable<string> Keys(int members)
    {
        IEnumerable<string> row = [""];
        for (var i = 0; i < members; i++)
        {
            row = [.. row.SelectMany(_ => Enum.GetNames<Size>(), (key, size) => key + size)];
            foreach (var key in row) yield return key;
        }
    }

    static Template Template(string key, (Vector3 At, float Turn)[] places, BattleFormationController.SubFormationSetting[] receivers) => new("Formation" + key, parent =>
    {
        var formation = new SceneObject("Formation" + key, parent);
        foreach (var (at, turn) in places)
        {
            var position = new SceneObject("Position", formation.Transform).Transform;
            (position.LocalPosition, position.LocalEuler) = (at, new(0, turn, 0));
        }
        var controller = formation.AddComponent<BattleFormationController>();
        (controller.positions, controller.subFormationSettings) = ([.. formation.Transform.Children], receivers);
        return formation;
    });
}
