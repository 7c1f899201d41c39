using System.Diagnostics;
using Engine;
using Tessin.Show;

namespace Tessin.Bench;

/// <summary>Battles on the screen: how soon one is seen, what a frame of it costs, and whether it leaves anything behind. Needs a display.</summary>
static class BattleScenes
{
    const float frame = 1 / 60f;

    /// <summary>Four heroines against waves of three, with a boss.</summary>
    const long stage = 3103;
    static readonly long[] team = [102, 302, 703, 1202];

    public static void Run() => Program.Play(Measure);

    static void Measure()
    {
        ApplicationComponentManager.Get<UserOptions>().ChangeBattleAutoMode(true);
        // The first one warms up: sprites are painted, shaders built.
        Enter();
        Leave();
        double[] seconds = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            var start = Stopwatch.GetTimestamp();
            Enter();
            var time = Stopwatch.GetElapsedTime(start).TotalSeconds;
            Leave();
            return time;
        }).Order()];
        Program.Print("battle.enter_seconds", seconds[1], "s");

        Enter();
        // A minute of battle, of which some frames are drawn and measured.
        var frames = new List<double>();
        for (var i = 0; i < 3600; i++)
            if (i % 12 == 0) frames.Add(Program.Draw(frame));
            else Loop.Step(frame, seen: false);
        frames.Sort();
        Program.Print("battle.scene_frame", frames.Average(), "ms");
        Program.Print("battle.scene_frame_longest_of_twenty", frames[frames.Count * 19 / 20], "ms");
        Leave();

        var before = GC.GetTotalMemory(true);
        for (var battle = 0; battle < 10; battle++)
        {
            Enter();
            for (var i = 0; i < 600; i++) Loop.Step(frame, seen: i % 60 == 0);
            Leave();
        }
        Program.Print("battle.memory_growth_mb", (GC.GetTotalMemory(true) - before) / 1e6, "MB");
    }

    static void Enter()
    {
        var cards = ApplicationComponentManager.Get<CharacterCards>();
        var players = team.Select((id, index) => Samples.FighterOf(cards.FindById(id).GetOrException(), 30, index + 1));
        var waves = new WorldFolder(KeptPlayer.World).Rows<StageBattle>().First(battle => battle.QuestStageId == stage).Waves;
        SceneComponentManager.Get<BattleSituations>().Save(new(4, 1, "TESSIN_BGM03", "計測", new([.. players], 0), BattleWave.CreateFrom(waves)));
        SceneTransitionManager.Instance.LoadAsync(Screens.Battle);
        // Until the cover begins to lift.
        while (Scenes.Current.Name != "Battle" || OverlayUIManager.Instance.F.Fade is { IsFadeOut: true, IsInFade: false }) Window.RunFrame();
    }

    static void Leave()
    {
        Scenes.Load("Empty");
        // The next cover waits until this one is gone.
        do Window.RunFrame(frame);
        while (OverlayUIManager.Instance.F.Fade.IsFadeOut);
    }
}
