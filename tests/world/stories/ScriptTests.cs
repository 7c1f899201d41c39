/*
 * Feeds short scripts to the reader and compares the story that comes out, written as plain lines
 * of commands. Read joins the lines and expects exactly one script in them; Commands flattens one
 * part of it, Main unless another is named.
 */
namespace Tessin.World.Tests;

public class ScriptTests
{
    static Script Read(params string[] lines) => Script.Read(string.Join('\n', lines), "test.txt").Single();

    /// <summary>
    /// Values that are null are left out, so talk without a speaker's name reads "UserTalk 0 どうも。";
    /// the character's number stays even when it is 0.
    /// </summary>
    static string[] Commands(Script script, string part = "Main") =>
        [.. script.Story.scenarios.Single(s => s.name == part).commands.Select(c => string.Join(' ', new[] { c.kind, c.characterNo.ToString(), c.value1, c.value2, c.value3 }.Where(v => v != null)))];

    [Fact]
    public void Lines_become_faces_motions_and_voiced_talk()
    {
        // The second happy line brings no new Facial, as the face is already on. The lines of 店長
        // and * take no voice, so はやて's clip is V003, right after V002.
        var script = Read("== card 102 | 花", "at 店先 cast ひより はやて", "ひより happy Greeting: はい！", "ひより happy: もう一度！", "店長: どうも。", "*: 鈴が鳴った。", "はやて=？？？: だれ？");
        Assert.Equal(
        [
            "StartEyesTraceCamera 1", "StartEyesTraceCamera 2",
            "Facial 1 FaceEyeWarai1 FaceMouthLaugh1 FaceEyePupilNormal", "Motion 1 Greeting", "Talk 1 ひより はい！ V001",
            "Talk 1 ひより もう一度！ V002", "UserTalk 0 どうも。", "SystemTalk 0 鈴が鳴った。", "Talk 2 ？？？ だれ？ V003",
        ], Commands(script));
        Assert.Equal([("V001", Mood.Happy), ("V002", Mood.Happy), ("V003", Mood.Calm)], script.Lines.Select(l => (l.Clip, l.Mood)));
    }

    [Fact]
    public void Everybody_makes_room_for_newcomers_and_closes_up_behind_them()
    {
        // Brackets in the cast mean hidden at first. はやて's coming sends ひより from Center to Left;
        // ポム then finds the centre free and nobody else moves. When ひより leaves, ポム takes the left
        // and はやて stays.
        var script = Read("== quest 1", "at 店先 cast ひより (はやて) (ポム)", "> enter はやて right", "> enter ポム center", "> leave ひより");
        Assert.Equal(["Center", "Hidden", "Hidden"], script.Story.setting.characters.Select(c => c.initialPosition));
        Assert.Equal(
        [
            "ChangePosition 1 Left 0", "ChangePosition 2 Right 0", "ChangePosition 3 Center 0",
            "ChangePosition 1 Hidden 0", "ChangePosition 3 Left 0",
        ], Commands(script).Where(c => c.StartsWith("Change")));
    }

    [Fact]
    public void A_touch_leads_to_a_part_of_its_own()
    {
        // Each answer joins the place touched, the gesture and the part it leads to: head=Success
        // becomes "Head,Tap,Success".
        var script = Read("== love 101", "at 店先 cast ひより", "touch ひより head=Success hand=Hand: （なでる）", "-- Success", "ひより: わあ", "-- Hand", "ひより: あれ");
        var touch = script.Story.scenarios[0].commands[^1];
        Assert.Equal(("RequestTalk", 1, "（なでる）", "Head,Tap,Success", "Hand,Tap,Hand"), (touch.kind, touch.characterNo, touch.value2, touch.value4, touch.value5));
        // Clips are numbered through the whole script, not by part: Success has taken V001.
        Assert.Equal(["Talk 1 ひより あれ V002"], Commands(script, "Hand"));
    }

    [Theory]
    [InlineData("ひより glad: はい")]              // no such face
    [InlineData("> enter らん left")]             // not in the cast
    [InlineData("touch ひより hip=Success: えい")]   // nobody is touched there
    [InlineData("> at 月")]
    public void Mistakes_are_told_with_their_line(string line) =>
        Assert.Contains("test.txt, line 3", Assert.Throws<InvalidDataException>(() => Read("== quest 1", "at 店先 cast ひより", line)).Message);
}
