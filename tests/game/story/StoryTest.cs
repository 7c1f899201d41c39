/*
 * Sets up a story player on a bare stage and gives tests a short notation for scripts. The
 * constructor writes the bundles, loads the stage and hooks the player's handlers to Heard; after
 * that a test calls Load and Player.Play, or Play for both. Time moves only when the loop is
 * stepped, through Pass or a helper that waits for a condition.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>The story screen's player with heroines made of a few bones.</summary>
public abstract class StoryTest : CoreTest
{
    protected readonly StoryPlayerController Player;
    protected readonly List<string> Heard = [];

    protected StoryTest()
    {
        ComponentTypes.Register(typeof(GameManager).Assembly);
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new());
        // Two heroines with two costumes each and two backgrounds; tests of missing things use
        // numbers beyond these.
        StoryAssets.Write([1, 2], [1, 2], [], [1, 2]);
        Bundle("common/bgm/0000", b =>
        {
            // Scripts name the music without the ending _loop, as in TESSIN_BGM01.
            foreach (var number in (int[])[1, 2, 3]) b.AddSound($"TESSIN_BGM0{number}_loop", Wave(1));
        });
        Engine.Scenes.Register<Stage>("Story");
        Engine.Scenes.Load("Story");
        Player = SceneObject.FindFirst<StoryPlayerController>()!;
        Player.OnFinishHandler.Add(() => Heard.Add("end"));
        Player.OnFinishRequestTalkHandler.Add(success => Heard.Add(success ? "right" : "wrong"));
        // A frame without time lets the stage start, so that its exceptions show here and not in a
        // test.
        Loop.Step(0);
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
    }

    /// <summary>The story screen without its steps.</summary>
    sealed class Stage : SceneBuilder
    {
        public override void Build() => StoryScene.Player(new SceneObject("Story"));
    }

    protected StoryCharactersController Characters => Player.charactersController!;
    protected StoryTalkPlayerController Window => Player.talkPlayerController!;
    protected string Words => Window.wordsText.Text;

    /// <summary>"Kind no value1 | value2 | ..."</summary>
    protected static StoryCommand Command(string text)
    {
        // Splitting into at most three pieces keeps spaces inside the values: ChangePosition 2
        // Center|30 gives character 2, value1 Center and value2 30.
        var (head, values) = (text.Split(' ', 3), text.Split(' ', 3) is [_, _, var rest] ? rest.Split('|') : []);
        // Blank or absent values become null; others keep their spaces, so the game has to trim
        // them itself.
        string? Value(int i) => i < values.Length && values[i].Trim() != "" ? values[i] : null;
        var no = head.Length > 1 ? int.Parse(head[1]) : 0;
        return new() { kind = head[0], characterNo = no, value1 = Value(0), value2 = Value(1), value3 = Value(2), value4 = Value(3), value5 = Value(4) };
    }

    protected static StoryScenario Scenario(string name, params string[] commands) => new() { name = name, commands = [.. commands.Select(Command)] };

    protected void Load(int heroines, params StoryScenario[] scenarios)
    {
        // There are two places, so a story can start with two heroines at most.
        var positions = (string[])["Left", "Right"];
        var story = new Story { scenarios = [.. scenarios], setting = new() { background = new() { id = 1 }, skipEnable = true } };
        story.setting.characters = [.. Enumerable.Range(1, heroines).Select(id =>
            new StoryCharacter { characterId = id, headClothNo = 1, bodyClothNo = 1, initialPosition = positions[id - 1] })];
        var loaded = false;
        // The name looks like a text tag, which shows whether a line lets it through.
        Player.Load(new User { Nickname = "<size=99>" }, story, () => loaded = true);
        Until(() => loaded);
    }

    protected void Play(int heroines, params string[] commands)
    {
        Load(heroines, Scenario("Main", commands));
        Player.Play();
    }

    /// <summary>In frames of a sixtieth.</summary>
    protected static void Pass(double seconds)
    {
        // Rounded to whole frames: 0.45 seconds are 27 steps.
        for (var i = 0; i < Math.Round(seconds * 60); i++) Loop.Step(1 / 60f);
    }
}
