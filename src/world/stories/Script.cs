/*
 * Parses a text of stories into documents made of commands, and gathers the lines that need a
 * voice beside them. Read cuts the text at its "== " heads, and the constructor sends the lines of
 * one slice, by how they begin, to Open, Direct, Touch or Speak. These append to one list of
 * commands, which Close copies into a scenario and empties. Cast, faces and places live on across
 * scenarios, so what a line yields depends on the lines before it, and the cast must be opened
 * before anybody in it is directed or touched.
 */
using System.Text.RegularExpressions;

namespace Tessin.World;

/// <summary>A line that needs a voice: the clip's name, who speaks, what, and how.</summary>
readonly record struct SpokenLine(string Clip, Singers.Speaker Speaker, string Words, Mood Mood);

/// <summary>One story as its writer wrote it, turned into the document that the game plays. README.txt beside the scripts explains the form.</summary>
sealed partial class Script
{
    public string Kind { get; }
    /// <summary>
    /// All that follows the first space of the head. A talk's key therefore holds two ids, as in "3
    /// 12", and for such a key Id throws FormatException.
    /// </summary>
    public string Key { get; }
    /// <summary>Title and subtitle, if the first line gives them.</summary>
    public string[] Titles { get; }
    public Story Story { get; } = new() { setting = new() { skipEnable = true } };
    public List<SpokenLine> Lines { get; } = [];

    /// <summary>Guides and talks at home are shown over a running screen: no stage, no music, no camera.</summary>
    bool Staged => Kind is not ("guide" or "talk");

    /// <summary>
    /// From the name as written to a number, counted from 1. The number less one is the index in
    /// the story's characters; 0 in a command stands for nobody in the cast.
    /// </summary>
    readonly Dictionary<string, int> cast = [];
    /// <summary>
    /// The face word last given for each name, so that an unchanged face isn't sent again and can
    /// be put back after a change of clothes.
    /// </summary>
    readonly Dictionary<string, string> faces = [];
    readonly List<StoryCommand> commands = [];
    /// <summary>Who stands on the stage, from left to right, and where each was put last.</summary>
    readonly List<int> onStage = [];
    readonly Dictionary<int, string> places = [];
    readonly Func<Script, Singers.Speaker, string> nameClip;
    int spoken;

    public long Id => long.Parse(Key);

    /// <summary>
    /// Reads everything within the call, so a mistake in a script surfaces here. Read by itself is
    /// lazy and fails only while its result is walked through.
    /// </summary>
    public static List<Script> ReadAll(string folder, Func<Script, Singers.Speaker, string>? nameClip = null) =>
        [.. Sources.List(folder, "*.txt").Where(f => !f.EndsWith("README.txt")).SelectMany(f => Read(Sources.Read(f), f, nameClip))];

    public static IEnumerable<Script> Read(string text, string file, Func<Script, Singers.Speaker, string>? nameClip = null)
    {
        var lines = text.Split('\n').Select(l => l.Trim()).ToArray();
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].StartsWith("== "))
            {
                var end = Array.FindIndex(lines, i + 1, l => l.StartsWith("== "));
                yield return new Script(lines[i][3..], lines, i + 1, end < 0 ? lines.Length : end, file, nameClip ?? ((script, _) => $"V{++script.spoken:D3}"));
            }
    }

    Script(string head, string[] lines, int from, int to, string file, Func<Script, Singers.Speaker, string> nameClip)
    {
        var parts = head.Split('|', StringSplitOptions.TrimEntries);
        (Kind, Key) = parts[0].Split(' ', 2) is [var kind, var key] ? (kind, key) : (parts[0], "");
        Titles = parts[1..];
        this.nameClip = nameClip;
        var scenario = "Main";
        for (var i = from; i < to; i++)
            try
            {
                var line = lines[i];
                if (line == "" || line[0] == '#') continue;
                // The first match wins, and speech takes whatever is left. A bare "at" opens the
                // story, while "> at" changes the place later on.
                if (line.StartsWith("at ") || line.StartsWith("cast ")) Open(line);
                else if (line.StartsWith("-- ")) { Close(scenario); scenario = line[3..]; }
                else if (line.StartsWith("> ")) Direct(line[2..]);
                else if (line.StartsWith("touch ")) Touch(line[6..]);
                else Speak(line);
            }
            catch (Exception e) when (e is InvalidDataException or FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                // A missing word, an unreadable number or an unknown name ends up as one of these
                // exceptions somewhere below. Here it gains the file and the line, counted from 1.
                throw new InvalidDataException($"{file}, line {i + 1}: {e.Message} ({lines[i]})", e);
            }
        Close(scenario);
    }

    void Close(string scenario)
    {
        // The spread makes a copy; without it the Clear below would empty the stored scenario too.
        Story.scenarios.Add(new() { name = scenario, commands = [.. commands] });
        commands.Clear();
    }

    void Add(string kind, string? value1 = null, string? value2 = null, string? value3 = null, string? value4 = null, string? value5 = null, int no = 0) =>
        commands.Add(new() { kind = kind, characterNo = no, value1 = value1, value2 = value2, value3 = value3, value4 = value4, value5 = value5 });

    /// <summary>The first line: place, music and cast.</summary>
    void Open(string line)
    {
        // Each call replaces the story's characters while the cast's numbers count on, so all
        // members belong in a single line.
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var members = new List<StoryCharacter>();
        string? music = null;
        for (var i = 0; i < words.Length; i++)
            switch (words[i])
            {
                case "at": Story.setting.background.id = Vocabulary.PlaceId(words[++i]); break;
                case "music": music = words[++i]; break;
                case "cast": break;
                default: members.Add(Member(words[i])); break;
            }
        // Two passes, because Place depends on how many stand there in the end. For "A (B) C",
        // numbers 1 and 3 are on the stage and get Left and Right, while 2 stays Hidden.
        for (var no = 1; no <= members.Count; no++) if (members[no - 1].initialPosition == "") onStage.Add(no);
        for (var i = 0; i < onStage.Count; i++) members[onStage[i] - 1].initialPosition = places[onStage[i]] = Place(i);
        Story.setting.characters = [.. members];
        if (!Staged) return;
        if (music != null) Play(music);
        for (var no = 1; no <= members.Count; no++) if (members[no - 1].characterId > 0) Add("StartEyesTraceCamera", no: no);
    }

    /// <summary>
    /// Reads a name with an optional variant and angle, in brackets if hidden: "(A/2@90)" is A in
    /// variant 2, turned by 90 and not yet on the stage. Without them the variant is 1 and the
    /// angle 0.
    /// </summary>
    StoryCharacter Member(string word)
    {
        var hidden = word[0] == '(';
        var turned = word.Trim('(', ')').Split('@');
        var parts = turned[0].Split('/');
        var who = Vocabulary.FindSpeaker(parts[0]) ?? throw new InvalidDataException($"Who is '{parts[0]}'?");
        cast.Add(parts[0], cast.Count + 1);
        var member = new StoryCharacter { name = parts[0], initialPosition = hidden ? "Hidden" : "", initialRotationY = turned.Length > 1 ? float.Parse(turned[1]) : 0 };
        var variant = parts.Length > 1 ? parts[1] : "1";
        if (who.Kind == Singers.Kind.Heroine) (member.characterId, member.headClothNo, member.bodyClothNo) = (who.Id, int.Parse(variant), int.Parse(variant));
        // They flutter where they can be seen, the smallest highest.
        else
        {
            var monster = Bestiary.Get((int)who.Id);
            var coat = variant == "pale" ? monster.Pale : monster.Calm(int.Parse(variant));
            member.modelId = monster.Id;
            member.materialId = coat;
            member.modelSize = "S";
            member.offsetY = monster.Scale < 1 ? 0.9f : monster.Height > 1 ? 0.45f : 0.58f;
        }
        return member;
    }

    /// <summary>
    /// A speaker, perhaps "=" and another name to show, then words of plain letters and digits,
    /// each after one space, and a colon of either width. The text can't be empty.
    /// </summary>
    [GeneratedRegex(@"^(?<who>[^\s:：=]+)(=(?<as>[^\s:：]+))?(?<words>( [A-Za-z0-9]+)*)[:：]\s*(?<text>.+)$")]
    private static partial Regex SpeechForm();

    void Speak(string line)
    {
        if (SpeechForm().Match(line) is not { Success: true } speech) throw new InvalidDataException("Who says what?");
        string who = speech.Groups["who"].Value, text = speech.Groups["text"].Value.Replace("\\n", "\n");
        // Narration and 店長 return before faces, motions and voices are looked at, so words before
        // the colon change nothing for them.
        if (who == "*") { Add("SystemTalk", value2: Break(text)); return; }
        if (who == "店長") { Add("UserTalk", value2: Break(text)); return; }

        var speaker = Vocabulary.FindSpeaker(who);
        var no = cast.GetValueOrDefault(who);
        var mood = Mood.Calm;
        // Set by a capitalised word that is no face, or else by the rules below. Those rest on
        // counts alone, so the same script always gives the same document: a heroine's line of 20
        // letters that comes at an even number of commands gets TalkC, since 20 % 3 is 2, or TalkB
        // in a row of three.
        string? motion = null;
        foreach (var word in speech.Groups["words"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Vocabulary.FindFace(word) is { } face)
            {
                mood = face.Mood;
                if (no > 0 && speaker?.Kind == Singers.Kind.Heroine && faces.GetValueOrDefault(who) != word)
                    Show(face, no);
                faces[who] = word;
            }
            else if (char.IsUpper(word[0])) motion = word;
            else throw new InvalidDataException($"There is no face '{word}'.");

        // Nobody speaks long without moving her hands.
        if (motion == null && speaker?.Kind == Singers.Kind.Heroine && text.Length > 16 && commands.Count % 2 == 0) motion = "Talk" + "ABC"[text.Length % 3];
        // Open arms would reach into whoever else stands in a row of three.
        if (onStage.Count > 2) motion = motion switch { "TalkA" or "TalkC" => "TalkB", "Cheer" => "Happy", _ => motion };
        if (no > 0 && motion != null) Add("Motion", motion, no: no);
        string? clip = null;
        // The clip is named before the line is added, and TalkClip relies on that when it counts
        // the lines already there. The voice gets the text without the breaks that Break puts in.
        if (speaker != null && no > 0) Lines.Add(new(clip = nameClip(this, speaker), speaker, text, mood));
        Add("Talk", speech.Groups["as"] is { Success: true, Value: var name } ? name : speaker?.Name ?? who, Break(text), clip, no: no);
    }

    void Show(Vocabulary.Face face, int no) =>
        Add("Facial", face.Setting.eyes, face.Setting.mouth, face.Setting.eyePupil, face.Setting.cheek.ToString(), face.Setting.tears.ToString(), no);

    /// <summary>Lines break before a new sentence where that costs no further line, else where a reader takes breath, if that isn't too soon. Of the
    /// talk window's letters so many fit into one.</summary>
    public static string Break(string text, int lineLength = 21)
    {
        const string ends = "。！？", pauses = "、。！？」』） ";
        if (text.Contains('\n')) return text;
        var lines = new List<string>();
        while (text.Length > lineLength)
        {
            // Of 30 letters, a sentence ending after 12 leaves 18, one line instead of two, and is
            // cut there. One ending after 8 leaves 22, which still need two lines, so the last
            // pause is taken instead. If there is none either, the rest stays one long line.
            var end = Last(at => ends.Contains(text[text[at - 1] == ' ' ? at - 2 : at - 1]) && Lines(text.Length - at) < Lines(text.Length)) ?? Last(at => pauses.Contains(text[at - 1]));
            if (end == null) break;
            lines.Add(text[..end.Value].TrimEnd());
            text = text[end.Value..];
        }
        return string.Join('\n', [.. lines, text]);

        int Lines(int letters) => (letters + lineLength - 1) / lineLength;

        int? Last(Func<int, bool> isGood)
        {
            // Tries the longest line first and stops at 6 letters for a length of 21, so no
            // shorter stub is cut off. text[at] exists because the loop above runs only while the
            // text is longer than a line; checking it keeps the next line from beginning with a
            // mark or a space.
            for (var at = lineLength; at > lineLength / 4; at--)
                if (isGood(at) && !pauses.Contains(text[at])) return at;
            return null;
        }
    }

    void Direct(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Looks at the current words at each call, which the loop under "dress" relies on.
        int Who() => cast.TryGetValue(words[1], out var no) ? no : throw new InvalidDataException($"'{words[1]}' is not in the cast.");
        switch (words[0])
        {
            case "enter":
                // With two on the stage "center" gives index 1, between them; with one it also
                // gives 1, to the right. A fourth is refused by Place when Arrange asks for it.
                onStage.Insert(words[2] switch { "left" => 0, "right" => onStage.Count, "center" => (onStage.Count + 1) / 2, _ => throw new InvalidDataException("Left, center or right?") }, Who());
                Arrange();
                break;
            case "leave":
                onStage.Remove(Who());
                // Noting "Hidden" is what makes Arrange send a place again when the same one comes
                // back.
                Add("ChangePosition", places[Who()] = "Hidden", "0", no: Who());
                Arrange();
                break;
            case "at":
                Add("FadeOutStage", "0.4");
                Add("ChangeBackground", Vocabulary.PlaceId(words[1]).ToString());
                Add("FadeInStage", "0.4");
                break;
            case "music": Play(words[1]); break;
            case "silence": Add("StopBGM", "True"); break;
            case "sound": Add("PlaySE", words[1].StartsWith("SE_battle") ? "Extra" : "Default", words[1]); break;
            case "flash":
                Add("FadeOutStage", "0.05", "#FFFFFF");
                Add("FadeInStage", "0.5", "#FFFFFF");
                break;
            case "close": Add("ChangeCameraPosition", "ZoomIn1", no: Who()); break;
            case "closer": Add("ChangeCameraPosition", "ZoomIn2", no: Who()); break;
            case "wide": Add("ChangeCameraPosition", "ZoomOut"); break;
            case "shake": Add("StartShakeCamera", "0.02", "0.03"); break;
            case "still": Add("StopShakeCamera"); break;
            case "wait": Add("Wait", words[1]); break;
            case "dress":
                // Behind a flash, since for a moment nobody stands there.
                Add("FadeOutStage", "0.1", "#FFFFFF");
                // Each round drops two words, so that the next name moves to words[1]: "dress A 3
                // B 5" becomes "3 B 5" and then "5", which ends the loop.
                for (; words.Length > 2; words = words[2..])
                {
                    Add("ChangeParts", words[2], words[2], no: Who());
                    if (faces.GetValueOrDefault(words[1]) is { } face) Show(Vocabulary.FindFace(face)!, Who());
                }
                Add("FadeInStage", "0.5", "#FFFFFF");
                break;
            case "colour":
                Add("FadeOutStage", "0.1", "#FFFFFF");
                foreach (var name in words[1..]) Colour(name);
                Add("FadeInStage", "0.8", "#FFFFFF");
                break;
            case "turn": Add("ChangePosition", places[Who()], words[2], no: Who()); break;
            case "title": Add("Title", line[6..].Split('|')[0].Trim(), line.Split('|')[1].Trim()); break;
            case "motion": Add("Motion", words[2], no: Who()); break;
            case "look" when words[2] == "Camera": Add("StartEyesTraceCamera", no: Who()); break;
            case "look": Add("ChangeEyesView", words[2], no: Who()); break;
            case "hole": Add("EnableClippingBackground", words[1], words[2], words[3], words[4], words[5]); break;
            case "cover": Add("DisableClippingBackground"); break;
            case "burst": Add("OverrideMemorialBurstGauge"); break;
            default: throw new InvalidDataException($"What is '{words[0]}'?");
        }
    }

    /// <summary>Colour comes back to a pale monster: its coloured double takes its place. Several of a kind differ in colour.</summary>
    void Colour(string name)
    {
        // The double is numbered after all characters so far. The size of the cast wouldn't do,
        // since the name keeps its single entry there.
        var (pale, no) = (cast[name], Story.setting.characters.Length + 1);
        var monster = Story.setting.characters[pale - 1];
        Story.setting.characters =
        [
            .. Story.setting.characters,
            new() { name = name, modelId = monster.modelId, materialId = Bestiary.Get((int)monster.modelId).Calm(name[^1] is '2' or '3' ? name[^1] - '0' : 1),
                modelSize = monster.modelSize, offsetY = monster.offsetY, initialPosition = "Hidden" },
        ];
        // From here on the name means the double, in speech and directions alike.
        cast[name] = no;
        // The monster has to be on the stage: otherwise IndexOf gives -1 and the assignment
        // throws.
        onStage[onStage.IndexOf(pale)] = no;
        Add("ChangePosition", places[no] = places[pale], "0", no: no);
        Add("Motion", "Happy", no: no);
    }

    /// <summary>One stands in the middle, two at the sides, three side by side.</summary>
    string Place(int index) => onStage.Count switch
    {
        1 => "Center",
        2 => index == 0 ? "Left" : "Right",
        3 => index == 0 ? "Left" : index == 1 ? "Center" : "Right",
        _ => throw new InvalidDataException("There is room for three.")
    };

    /// <summary>The others make room for whoever comes, and close up when somebody goes.</summary>
    void Arrange()
    {
        // Sends only what changes. If 3 enters between 1 and 2, they keep Left and Right and one
        // command puts 3 in the Center; if 1 then leaves, only 3 moves, to the Left. On an empty
        // stage the loop doesn't run, so Place is never asked about zero.
        for (var i = 0; i < onStage.Count; i++)
            if (places.GetValueOrDefault(onStage[i]) != Place(i)) Add("ChangePosition", places[onStage[i]] = Place(i), "0", no: onStage[i]);
    }

    void Play(string music) => Add("PlayBGM", "Extra", Vocabulary.MusicFile(music), "True");

    [GeneratedRegex(@"^(?<who>\S+) (?<first>\w+)=(?<a>\w+)( (?<second>\w+)=(?<b>\w+))?[:：]\s*(?<text>.+)$")]
    private static partial Regex TouchForm();

    void Touch(string line)
    {
        var m = TouchForm().Match(line);
        if (!m.Success) throw new InvalidDataException("Touch whom where?");
        var first = Condition(m.Groups["first"].Value, m.Groups["a"].Value);
        Add("RequestTalk", value2: m.Groups["text"].Value, value4: first, value5: m.Groups["second"].Success
            ? Condition(m.Groups["second"].Value, m.Groups["b"].Value)
            : first, no: cast[m.Groups["who"].Value]);

        // For "head=2" this gives "Head,Tap,2".
        static string Condition(string place, string part) => place is "head" or "face" or "hand" or "shoulder"
            ? $"{char.ToUpperInvariant(place[0])}{place[1..]},Tap,{part}" : throw new InvalidDataException($"Nobody is touched at the {place}.");
    }
}
