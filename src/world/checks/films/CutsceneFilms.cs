/*
 * Plays cut-scenes and short battle moments on a BattleSet and saves pictures of them as JPEGs.
 * The private Write sets up a battle for each number asked for; Skills and Moment hand coroutines
 * to Roll, which steps them frame by frame and takes the pictures. Without "large" the rows gather
 * in a shared list and are stacked into sheets at the end; with it each picture gets its own file.
 * The defeat is filmed last, because it needs the team of the latest battle beaten.
 */
using System.Collections;
using SkiaSharp;
using Scene = Tessin.Skills.Cutscenes.Type;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin.World;

/// <summary>Shows the battle's cut-scenes as strips, played by the game itself.</summary>
sealed class CutsceneFilms
{
    /// <summary>Their names, as one may ask for them.</summary>
    public static readonly string[] Scenes = [.. Enum.GetNames<Scene>(), "BattleStart", "WaveStart", "Winner", "Loser"];

    readonly BattleSet set;
    readonly string folder;
    readonly bool large;
    readonly string[] words, scenes;
    readonly List<(string, SKBitmap)> strips = [];
    int rolled;

    /// <summary>
    /// Words: scenes' names, heroines' numbers ("3"; "e3" on the other side), monsters' numbers ("m3"), a field ("f7"), "large" for
    /// pictures of their own.
    /// Returns how many films there were: monsters lack some.
    /// </summary>
    public static int Write(string world, string folder, string[] words) => new CutsceneFilms(world, folder, words).Write();

    /// <summary>The words that should be scenes' names and aren't.</summary>
    public static string[] Unknown(string[] words) => [.. words.Where(IsName).Except(Scenes)];

    /// <summary>
    /// Numbers, monsters and fields end in a digit, so the last character tells them from names; a
    /// word must therefore not be empty.
    /// </summary>
    static bool IsName(string word) => word != "large" && !char.IsDigit(word[^1]);

    CutsceneFilms(string world, string folder, string[] words)
    {
        (this.folder, this.words, large) = (folder, words, words.Contains("large"));
        // Names that match no scene stay in here: such a word alone makes the list non-empty, and
        // IsWanted then lets nothing through.
        scenes = [.. words.Where(IsName)];
        set = new(world, large);
    }

    int Write()
    {
        Directory.CreateDirectory(folder);
        var heroines = Numbers("");
        var monsters = Numbers("m");
        var rivals = Numbers("e");
        // Only the first field counts; without one it is field 2.
        var field = Numbers("f").FirstOrDefault(2);
        if (heroines.Length + monsters.Length + rivals.Length == 0) heroines = [1];
        foreach (var id in heroines)
        {
            // Three others follow who aren't herself: for 4 the team is 403 with 602, 902 and 102.
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player,
                [id * 100 + 3, .. new long[] { 402, 602, 902, 102 }.Where(c => c / 100 != id).Take(3)]), BattleSet.Monsters((3, Size.S), (2, Size.M), (5, Size.S)));
            Skills($"{id}", set.Ours[0]);
            Moment($"BattleStart-{id}", done => set.Films.PlayBattleStart(set.Ours[0], done));
            Moment($"WaveStart-{id}", done => set.Films.PlayWaveStart(set.Ours, done));
            Moment($"Winner-{id}", done => set.Films.PlayWinner(set.Ours[0], _ => done()));
        }
        foreach (var id in monsters)
        {
            // As large as in the tables.
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player, 102, 402, 602, 902),
                BattleSet.Monsters((id, id switch { 2 or 4 or 6 => Size.M, 8 => Size.L, _ => Size.S }), (2, Size.M)));
            Skills($"m{id}", set.Theirs[0], but: [Scene.SpecialAttack, Scene.SpecialSupport, Scene.SpecialDisturb, Scene.MemorialBurst]);
            Moment($"BattleStart-m{id}", done => set.Films.PlayBattleStart(set.Theirs[0], done));
        }
        foreach (var id in rivals)
        {
            set.Enter(field, BattleSet.Heroines(BattleMember.Type.Player, 102, 402, 602), BattleSet.Heroines(BattleMember.Type.Enemy, id * 100 + 3, 1002));
            Skills($"e{id}", set.Theirs[0]);
        }
        // This is the team of whichever loop ran last; each has at least two members, which
        // Ours[1] below needs.
        foreach (var member in set.Ours)
        {
            member.Member.ReduceHp(99999);
            member.ToTerminated();
        }
        Moment("Loser", done => set.Films.PlayLoser(set.Ours[1], _ => done()));
        // Twenty rows make sheets of 8, 8 and 4; with "large" the list is empty and no sheet is
        // written.
        foreach (var (i, rows) in strips.Chunk(8).Index()) File.WriteAllBytes(Path.Combine(folder, $"films-{i + 1}.jpg"), EffectFilms.Stack(rows).ToJpeg());
        set.Dispose();
        return rolled;
    }

    int[] Numbers(string letter) => [.. words.Where(w => w.StartsWith(letter) && int.TryParse(w[letter.Length..], out _)).Select(w => int.Parse(w[letter.Length..]))];

    bool IsWanted(string scene) => scenes.Length == 0 || scenes.Contains(scene);

    void Skills(string name, BattleCharacterController user, params Scene[] but)
    {
        foreach (var scene in Enum.GetValues<Scene>().Except(but).Where(s => IsWanted(s.ToString()))) Roll($"{scene}-{name}", set.Play(user, scene));
    }

    /// <summary>
    /// Turns a method that reports its end through a callback into a coroutine. The part before the
    /// dash decides whether it is wanted: "WaveStart-3" counts as "WaveStart".
    /// </summary>
    void Moment(string name, Action<Action> play)
    {
        if (IsWanted(name.Split('-')[0])) Roll(name, Wait());

        IEnumerator Wait()
        {
            var playing = true;
            // An iterator's body waits for its first step, so play starts inside the task; a
            // callback that comes at once just skips the loop.
            play(() => playing = false);
            while (playing) yield return Engine.Wait.NextFrame;
            yield return Engine.Wait.Seconds(0.3);
        }
    }

    /// <summary>A picture every so many frames, until it ends.</summary>
    void Roll(string name, IEnumerator play)
    {
        const int every = 8;
        rolled++;
        var (pictures, task) = (new List<SKBitmap>(), set.Films.StartTask(play));
        // The limit ends a play that doesn't finish by itself: 900 steps give at most 113
        // pictures, or nine rows of 14.
        for (var i = 0; !task.Done && i < 900; i++)
        {
            if (i % every == 0) pictures.Add(BattleSet.Take(large ? 720 : 180));
            BattleSet.Step();
        }
        if (large) foreach (var (i, picture) in pictures.Index()) File.WriteAllBytes(Path.Combine(folder, $"{name}-{i:00}.jpg"), picture.ToJpeg());
        else foreach (var (i, row) in pictures.Chunk(14).Index()) strips.Add((i == 0 ? name : "", EffectFilms.Join([.. row])));
    }
}
