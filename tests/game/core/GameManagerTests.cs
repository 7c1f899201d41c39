/*
 * Checks the screen size, game speed, back key and usage records on a booted game with empty
 * screens. The resolution and speed tests change engine-wide values and read them back after the
 * manager has acted. The back key test needs a loop step after each press, and the KPI test
 * compares the recorder's file with the entries expected, in order.
 */
using System.Text.Json;
using Engine;

namespace Tessin.Tests;

public class GameManagerTests : CoreTest
{
    static GameManager Game => GameManager.Instance;

    public override void Dispose()
    {
        // The screen size is static and would otherwise carry over into the next test.
        Engine.Screen.SetResolution(720, 1280);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The height shrinks by the same factor as the width: 1125 by 2436 times 0.64 is 720 by
    /// 1559.04, so 1559. A width below 720 is left alone.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 720, 1280)]
    [InlineData(1920, 1080, 720, 405)]
    [InlineData(1125, 2436, 720, 1559)]
    [InlineData(540, 960, 540, 960)]
    public void The_picture_is_at_most_720_wide(int width, int height, int newWidth, int newHeight)
    {
        Engine.Screen.SetResolution(width, height);
        Game.ApplyResolution();
        Assert.Equal((newWidth, newHeight, width), (Engine.Screen.Width, Engine.Screen.Height, Game.NativeScreenWidth));
    }

    [Fact]
    public void Every_scene_starts_at_normal_speed_with_managers_of_its_own()
    {
        Game.ChangeGameSpeed(2);
        // The speed is a step and not the factor itself: 2 gives a time scale of 1.5.
        Assert.Equal(1.5f, Time.Scale);
        Game.ChangeGameSpeed(3);
        Game.ChangeCutsceneSpeed(0.5f);
        Assert.Equal(1, Time.Scale);
        Time.Scale = 0;
        var tables = SceneComponentManager.Instance;

        Engine.Scenes.Load("Home");
        Assert.Equal((1, 1f, 1f), (Game.GameSpeed, Game.CutsceneSpeed, Time.Scale));
        Assert.NotSame(tables, SceneComponentManager.Instance);
        Assert.Single(SceneObject.FindAll<GameManagerSceneMaker>());
    }
}

public class DeviceTests : CoreTest
{
    [Fact]
    public void The_back_key_runs_the_last_action_first_also_after_one_that_failed()
    {
        var keys = AndroidBackKeyManager.Instance;
        var ran = new List<int>();
        keys.PushBackKeyAction(() => ran.Add(1));
        keys.PushBackKeyAction(() => throw new InvalidOperationException("broken"));
        keys.PushBackKeyAction(() => ran.Add(3));
        keys.BlockBackKeyAction();
        Back();
        Assert.Empty(ran);
        keys.UnblockBackKeyAction();
        // The blocked press used nothing up, so 3 still comes first. The second press hits the
        // action that throws, which must be gone afterwards for the third to reach 1; the fourth
        // finds nothing left.
        for (var i = 0; i < 4; i++) Back();
        Assert.Equal([3, 1], ran);

        static void Back()
        {
            Input.GoBack();
            Loop.Step(0.1f);
        }
    }
}

public class KPIManagerTests : CoreTest
{
    static KPIManager Kpi => KPIManager.Instance;

    /// <summary>"kind [values]" of each entry.</summary>
    static IEnumerable<string> Sent => File.ReadLines(KPIRecorder.FilePath).Select(line => JsonDocument.Parse(line).RootElement)
        .Select(entry => $"{entry.GetProperty("kind")} {entry.GetProperty("values")}".Replace('"', '\''));

    [Fact]
    public void Tutorial_events_count_once_and_the_rank_when_it_rises()
    {
        for (var i = 0; i < 2; i++)
        {
            Kpi.SendEvent(KPITrackTarget.Target.Tutorial.Start);
            Kpi.SendEvent(KPITrackTarget.Target.Card.ExecuteEnhancement.WithValue2("5"));
        }
        Kpi.SendUserRank(12, false);
        Kpi.SendUserRank(12, false);
        // A user's own rank is the new mark to rise above: 5 is recorded although 12 went out
        // before, and then 6 counts as a rise.
        Kpi.SendUser(77, 5);
        Kpi.SendUserRank(6, false);
        Assert.Equal(
        [
            "event ['チュートリアル','チュートリアル：開始',null,null]",
            "event ['カード','強化を実行した',null,null]",
            "event ['カード','強化を実行した',null,null]",
            "rank [12]",
            "user ['77']",
            "rank [5]",
            "rank [6]",
        ], Sent);
    }
}
