using System.Collections;
using Engine;
using SkiaSharp;
using Scene = Tessin.Skills.Cutscenes.Type;

namespace Tessin.World;

/// Shows the battle's cut-scenes as strips, played by the game itself.
static class CutsceneFilms
{
    /// Words: parts of scenes' names, heroines' numbers ("3"), monsters' numbers ("m3"), "large" for pictures of their own.
    public static void Write(string world, string folder, string[] words)
    {
        Directory.CreateDirectory(folder);
        bool large = words.Contains("large");
        int[] heroines = [.. words.Where(w => int.TryParse(w, out _)).Select(int.Parse)];
        string[] scenes = [.. words.Where(w => w != "large" && !char.IsDigit(w[^1]))];
        if (heroines.Length == 0) heroines = [1];
        using var set = new BattleSet(world, large);
        foreach (int heroine in heroines)
        {
            long[] cards = [heroine * 100 + 3, .. new long[] { 402, 602, 902, 102 }.Where(c => c / 100 != heroine).Take(3)];
            foreach (var scene in Enum.GetValues<Scene>().Where(s => scenes.Length == 0 || scenes.Contains(s.ToString())))
            {
                set.Enter(2, BattleSet.Heroines(BattleMember.Type.Player, cards), BattleSet.Monsters((3, CharacterModelLoadProfiles.Size.Type.S), (2, CharacterModelLoadProfiles.Size.Type.M), (5, CharacterModelLoadProfiles.Size.Type.S)));
                var she = set.Ours[0];
                List<BattleCharacterController> targets = scene switch
                {
                    Scene.AttackAllA or Scene.AttackAllB or Scene.AttackAllC or Scene.MemorialBurst => set.Theirs,
                    Scene.SupportA or Scene.SupportB or Scene.SpecialSupport => set.Ours,
                    Scene.Guard => [she],
                    _ => [set.Theirs[1]],
                };
                var play = set.Play(she, scene, targets, scene == Scene.MemorialBurst ? set.Ours[1..] : null);
                Save(Path.Combine(folder, $"{scene}-{heroine}"), Roll(set, play, large ? 720 : 216, 10), large);
            }
        }
    }

    /// A picture every so many frames, until it ends.
    static List<SKBitmap> Roll(BattleSet set, IEnumerator play, int width, int every)
    {
        var pictures = new List<SKBitmap>();
        var task = set.Films.StartTask(play);
        for (int i = 0; !task.Done && i < 900; i++)
        {
            if (i % every == 0) pictures.Add(BattleSet.Take(width));
            BattleSet.Step();
        }
        return pictures;
    }

    static void Save(string path, List<SKBitmap> pictures, bool single)
    {
        if (single) foreach (var (i, picture) in pictures.Index()) File.WriteAllBytes($"{path}-{i:00}.jpg", picture.ToJpeg());
        else File.WriteAllBytes(path + ".jpg", EffectFilms.Stack([.. pictures.Chunk(10).Select(row => ("", EffectFilms.Join([.. row])))]).ToJpeg());
    }
}
