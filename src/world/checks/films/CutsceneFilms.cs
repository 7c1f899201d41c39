using System.Collections;
using Engine;
using SkiaSharp;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;
using Scene = Tessin.Skills.Cutscenes.Type;

namespace Tessin.World;

/// Shows the battle's cut-scenes as strips, played by the game itself.
static class CutsceneFilms
{
    /// Words: scenes' names, heroines' numbers ("3"; "e3" on the other side), monsters' numbers ("m3"), a field ("f7"), "large" for pictures of their own.
    public static void Write(string world, string folder, string[] words)
    {
        Directory.CreateDirectory(folder);
        bool large = words.Contains("large");
        int[] Numbers(string letter) => [.. words.Where(w => w.StartsWith(letter) && int.TryParse(w[letter.Length..], out _)).Select(w => int.Parse(w[letter.Length..]))];
        var (heroines, monsters, rivals, field) = (Numbers(""), Numbers("m"), Numbers("e"), Numbers("f").FirstOrDefault(2));
        string[] scenes = [.. words.Where(w => w != "large" && !char.IsDigit(w[^1]))];
        if (heroines.Length + monsters.Length + rivals.Length == 0) heroines = [1];
        var strips = new List<(string, SKBitmap)>();
        using var set = new BattleSet(world, large);
        foreach (int heroine in heroines)
        {
            long[] cards = [heroine * 100 + 3, .. new long[] { 402, 602, 902, 102 }.Where(c => c / 100 != heroine).Take(3)];
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player, cards), BattleSet.Monsters((3, Size.S), (2, Size.M), (5, Size.S)));
            foreach (var scene in Enum.GetValues<Scene>().Where(s => scenes.Length == 0 || scenes.Contains(s.ToString())))
                Keep($"{scene}-{heroine}", Roll(set, set.Play(set.Ours[0], scene), large));
            if (Wanted("BattleStart")) Keep($"BattleStart-{heroine}", Roll(set, Call(done => set.Films.PlayBattleStart(set.Ours[0], done)), large));
            if (Wanted("WaveStart")) Keep($"WaveStart-{heroine}", Roll(set, Call(done => set.Films.PlayWaveStart(set.Ours, done)), large));
            if (Wanted("Winner")) Keep($"Winner-{heroine}", Roll(set, Call(done => set.Films.PlayWinner(set.Ours[0], _ => done())), large));
        }
        foreach (int monster in monsters)
        {
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player, 102, 402, 602, 902), BattleSet.Monsters((monster, SizeOf(monster)), (2, Size.M)));
            foreach (var scene in Enum.GetValues<Scene>().Where(s => !Skills.Cutscenes.IsSpecial(s) && s != Scene.MemorialBurst && (scenes.Length == 0 || scenes.Contains(s.ToString()))))
                Keep($"{scene}-m{monster}", Roll(set, set.Play(set.Theirs[0], scene), large));
            if (Wanted("BattleStart")) Keep($"BattleStart-m{monster}", Roll(set, Call(done => set.Films.PlayBattleStart(set.Theirs[0], done)), large));
        }
        foreach (int rival in rivals)
        {
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player, 102, 402, 602), BattleSet.Heroines(BattleMember.Type.Enemy, rival * 100 + 3, 1002));
            foreach (var scene in Enum.GetValues<Scene>().Where(s => scenes.Length == 0 || scenes.Contains(s.ToString()))) Keep($"{scene}-e{rival}", Roll(set, set.Play(set.Theirs[0], scene), large));
        }
        if (scenes.Contains("Loser"))
        {
            foreach (var member in set.Ours)
            {
                member.Member.ReduceHp(99999);
                member.ToTerminated();
            }
            Keep("Loser", Roll(set, Call(done => set.Films.PlayLoser(set.Ours[1], _ => done())), large));
        }

        foreach (var (i, rows) in strips.Chunk(8).Index()) File.WriteAllBytes(Path.Combine(folder, $"films-{i + 1}.jpg"), EffectFilms.Stack(rows).ToJpeg());

        void Keep(string name, List<SKBitmap> pictures)
        {
            if (large) foreach (var (i, picture) in pictures.Index()) File.WriteAllBytes(Path.Combine(folder, $"{name}-{i:00}.jpg"), picture.ToJpeg());
            else foreach (var (i, row) in pictures.Chunk(14).Index()) strips.Add((i == 0 ? name : "", EffectFilms.Join([.. row])));
        }

        bool Wanted(string name) => scenes.Length == 0 || scenes.Contains(name);
    }

    /// As in the tables.
    static Size SizeOf(int monster) => monster switch { 2 or 4 or 6 => Size.M, 8 => Size.L, _ => Size.S };

    static IEnumerator Call(Action<Action> start)
    {
        var playing = true;
        start(() => playing = false);
        while (playing) yield return Wait.NextFrame;
        yield return Wait.Seconds(0.3);
    }

    /// A picture every so many frames, until it ends.
    static List<SKBitmap> Roll(BattleSet set, IEnumerator play, bool large)
    {
        const int every = 8;
        int width = large ? 720 : 180;
        var pictures = new List<SKBitmap>();
        var task = set.Films.StartTask(play);
        for (int i = 0; !task.Done && i < 900; i++)
        {
            if (i % every == 0) pictures.Add(BattleSet.Take(width));
            BattleSet.Step();
        }
        return pictures;
    }
}
