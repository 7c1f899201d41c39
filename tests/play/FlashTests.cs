using Engine;
using Tessin.Show;
using Tessin.World;
using Scene = Tessin.Skills.Cutscenes.Type;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin.PlayTests;

/// <summary>
/// Flashing light can make people ill: no quarter of the picture may become brighter and darker more than three times a second. Those
/// films are looked at that come nearest to it, at the highest speed.
/// </summary>
[Collection("play")]
public sealed class FlashTests : IDisposable
{
    const int columns = 12, rows = 20, rate = 30;

    /// <summary>A little more than the tenth that counts as a change: sparks fly by chance.</summary>
    const float change = 0.105f;

    readonly BattleSet set = new(KeptPlayer.World);

    public void Dispose() => set.Dispose();

    [DrawnFact]
    public void Films_flash_at_most_three_times_a_second()
    {
        // In the snow they are seen before a bright ground.
        set.Enter(10, BattleSet.Heroines(BattleMember.Type.Player, 303, 803, 402, 602), BattleSet.Monsters((3, Size.S), (2, Size.M), (5, Size.S)));
        GameManager.Instance.ChangeGameSpeed(3);
        foreach (var (user, scene) in ((BattleCharacterController, Scene)[])[(set.Ours[0], Scene.SpecialAttack), (set.Ours[1], Scene.AttackC), (set.Theirs[1], Scene.AttackB)])
        {
            var lights = new List<float[]>();
            var film = set.Films.StartTask(set.Play(user, scene, withResult: false));
            while (!film.Done)
            {
                BattleSet.Step(1f / rate);
                // Drawing takes its time, and before and after it there is little to see.
                if (SceneObject.FindFirst<Cutscene>() == null) continue;
                Loop.Step(0);
                lights.Add(Quarters(Window.Capture()));
            }
            var most = Enumerable.Range(0, lights[0].Length).Max(quarter => Changes([.. lights.Select(light => light[quarter])]));
            Assert.True(most <= 6, $"{scene} of {user.ModelLoadProfile.Category} {user.ModelLoadProfile.ModelId}: a quarter of the picture changes {most} times in a second.");
        }
    }

    /// <summary>How much light comes from each quarter of the picture, wherever it begins.</summary>
    static float[] Quarters(Texture picture)
    {
        var pixels = picture.Pixels;
        var cells = new float[columns, rows];
        int wide = picture.Width / columns, high = picture.Height / rows;
        for (var y = 0; y < high * rows; y += 4)
            for (var x = 0; x < wide * columns; x += 4)
            {
                var at = (y * picture.Width + x) * 4;
                cells[x / wide, y / high] += 0.2126f * Light(pixels[at]) + 0.7152f * Light(pixels[at + 1]) + 0.0722f * Light(pixels[at + 2]);
            }
        return
        [
            .. from left in Enumerable.Range(0, columns / 2 + 1)
               from top in Enumerable.Range(0, rows / 2 + 1)
               select (from x in Enumerable.Range(left, columns / 2) from y in Enumerable.Range(top, rows / 2) select cells[x, y]).Sum() * 4 * 16 / (wide * columns * high * rows),
        ];

        static float Light(byte tone) => MathF.Pow(tone / 255f, 2.2f);
    }

    /// <summary>How often the light turns within the busiest second. From white to a little less white isn't seen.</summary>
    static int Changes(float[] lights)
    {
        var turns = new List<int>();
        var (least, most, way) = (lights[0], lights[0], 0);
        foreach (var (i, now) in lights.Index())
        {
            (least, most) = (MathF.Min(least, now), MathF.Max(most, now));
            var next = way <= 0 && now - least >= change && least < 0.8f ? 1 : way >= 0 && most - now >= change && now < 0.8f ? -1 : 0;
            if (next == 0) continue;
            turns.Add(i);
            (least, most, way) = (now, now, next);
        }
        return turns.Count == 0 ? 0 : turns.Max(first => turns.Count(turn => turn >= first && turn < first + rate));
    }
}
