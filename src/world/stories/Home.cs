/*
 * Turns a heroine's text file into the JSON documents for her behaviour outside of stories. The
 * constructor reads the text line by line: profile entries go straight into the profile, and the
 * others pass through Add, which files a Remark under its section and a SpokenLine in Lines.
 * Documents then builds the plans from those sections, through Get for one exact header and All
 * for a family of headers that carry values, such as hours. Sections are looked up only at that
 * point, so a missing one shows when the documents are enumerated, not when the file is read.
 */
using System.Reflection;
using static Tessin.AbstractCharacterController;

namespace Tessin.World;

/// <summary>
/// What a heroine says and does outside of stories, from her one file: greetings, answers to touches, idle moments, visits,
/// clothes, profile. The game wants it as a dozen documents.
/// </summary>
sealed class Home
{
    /// <summary>A line that may be chosen once her talk level is high enough.</summary>
    sealed record Remark(int Level, string? Motion, FacialSetting Face, string Voice, string Words)
    {
        /// <summary>
        /// The level goes into just one of the two fields and the other stays 0, so login lines and
        /// ordinary lines are gated separately. A state in then is written as the state change that
        /// comes with the remark.
        /// </summary>
        public CharacterAction Action(bool login = false, string? then = null) => new()
        {
            loginTalkLevel = login ? Level : 0, ordinaryTalkLevel = login ? 0 : Level, motion = Motion ?? "", facial = Face, eyesView = "", voiceFile = Voice, words = Words, stateChange = then ?? ""
        };

        public ActionCommand Command() => new() { motion = Motion ?? "", facial = Face, eyesView = "", voiceFile = Voice };

        public OsawariAction Answer(OsawariAction.Kinds.Type kind = OsawariAction.Kinds.Type.Normal) =>
            new() { motion = Motion ?? "", facial = Face, eyesView = "", voiceFile = Voice, words = Words, kind = kind.ToString() };
    }

    /// <summary>How often the growth tree opens new answers to touches, and so how many sets of them there are.</summary>
    static readonly int touchLevels = 1 + MasterSteps.Rows<GrowthTreeCell>().Where(c => c.GrowthKind == nameof(GrowthTreeCells.GrowthKind.Type.Touch))
        .Select(c => c.GrowthKindValue).DefaultIfEmpty().Max();

    /// <summary>The letters that fit into a line of a speech bubble.</summary>
    const int bubbleLine = 18;

    readonly Singers.Speaker speaker;
    /// <summary>
    /// Keyed by the header without its brackets, values included, such as "greet 5 11". A list is
    /// made only with its first remark, so none is empty and Get(...)[0] finds an entry; a header
    /// that comes twice goes on filling the same list.
    /// </summary>
    readonly Dictionary<string, List<Remark>> sections = [];
    readonly CharacterProfile profile = new();

    public List<SpokenLine> Lines { get; } = [];

    /// <summary>
    /// The words here already have their bubble line breaks; Lines holds them as written.
    /// </summary>
    public IEnumerable<(string? Motion, string Voice, string Words)> Acts => sections.Values.SelectMany(s => s).Select(r => (r.Motion, r.Voice, r.Words));

    public Home(Singers.Speaker speaker, string text, string file)
    {
        this.speaker = speaker;
        var section = "";
        var number = 0;
        foreach (var line in text.Split('\n').Select(l => l.Trim()))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            if (line[0] == '[') { section = line.Trim('[', ']'); continue; }
            // The first colon of either width parts the settings from the words, so later colons
            // belong to what is said.
            if (line.IndexOfAny([':', '：']) is var colon && colon < 0) throw new InvalidDataException($"{file}, line {number}: what is '{line}'?");
            string before = line[..colon].Trim(), words = line[(colon + 1)..].Trim();
            // The key must be the exact name, case included, of a public string field of
            // CharacterProfile. Profile entries are not spoken and take no clip number.
            if (section == "profile") typeof(CharacterProfile).GetField(before, BindingFlags.Public | BindingFlags.Instance)!.SetValue(profile, words);
            else Add(section, before, words, $"{file}, line {number}");
        }
    }

    void Add(string section, string before, string words, string place)
    {
        var level = 0;
        // A tap section brings its own motion, "tap head" giving TouchHead, unless the line names
        // another.
        var motion = section.StartsWith("tap ") ? "Touch" + Part(section[4..]) : null;
        var face = Vocabulary.FindFace("calm")!;
        // The settings may stand in any order, and the last of a kind wins: "calm 3 Wave" means
        // face calm, level 3, motion Wave. Without them a line has level 0 and the calm face.
        foreach (var word in before.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (char.IsDigit(word[0])) level = int.Parse(word);
            else if (char.IsUpper(word[0])) motion = word;
            else face = Vocabulary.FindFace(word) ?? throw new InvalidDataException($"{place}: there is no face '{word}'.");
        // Whoever tells something moves her hands, and so does who speaks to the player's face; murmurs do without.
        motion ??= section.Split(' ')[0] switch
        {
            "greet" or "season" or "idle" or "visit" when words.Length > 16 => Telling(words),
            "near" or "far" or "side" or "above" or "behind" or "wish" => Telling(words),
            _ => null,
        };
        // Clips are numbered by their order in the file, from H1001 on, so a line put in between
        // shifts the names of all that follow.
        var clip = $"H{1001 + Lines.Count}";
        Lines.Add(new(clip, speaker, words, face.Mood));
        if (!sections.TryGetValue(section, out var list)) sections[section] = list = [];
        // TouchAny stands for no motion. As it is set before the choice above, it also keeps a
        // line from getting a Talk motion.
        list.Add(new(level, motion == "TouchAny" ? null : motion, face.Setting, clip, Script.Break(words, bubbleLine)));
    }

    /// <summary>
    /// Picks by length rather than by chance, so the same words get the same motion on every run:
    /// 20 letters leave 2, which is TalkC.
    /// </summary>
    static string Telling(string words) => "Talk" + "ABC"[words.Length % 3];

    static string Part(string place) => char.ToUpperInvariant(place[0]) + place[1..];

    /// <summary>
    /// For sections she must have: a missing one stops the build with its name instead of leaving a
    /// gap in a document.
    /// </summary>
    List<Remark> Get(string section) => sections.GetValueOrDefault(section) ?? throw new InvalidDataException($"{speaker.Name} has no [{section}].");

    /// <summary>
    /// Finds headers that start with the kind and a space, and splits off what follows: "greet 5
    /// 11" gives the values 5 and 11. Where nothing matches, the result is empty and nothing is
    /// thrown, unlike Get.
    /// </summary>
    IEnumerable<(string[] Values, List<Remark> Remarks)> All(string kind) => sections.Where(s => s.Key.StartsWith(kind + " ")).Select(s => (s.Key.Split(' ')[1..], s.Value));

    public IEnumerable<(string Asset, string Json)> Documents()
    {
        var id = speaker.Id.ToString("D4");
        yield return ($"scenario_{id}_attention", StorySteps.Json(Attention()));
        yield return ($"scenario_{id}_wait", StorySteps.Json(Wait()));
        yield return ($"scenario_{id}_loitering", StorySteps.Json(new CharacterLoiteringPlan { greetings = [.. Get("visit").Select(r => r.Action())] }));
        yield return ("character_profile", StorySteps.Json(profile));
        yield return ("character_reaction", StorySteps.Json(Get("favourite")[0].Command()));
        // Each impression needs its own section, headed by the enum's name, and only its first
        // remark is used.
        foreach (var impression in Enum.GetValues<CharacterParts.Impression.Type>())
            yield return ($"cloth_reaction_body_{(int)impression}", StorySteps.Json(Get($"clothes {impression}")[0].Command()));
        yield return ("communication_request", StorySteps.Json(Requests()));
        // Each touch set holds the tap remarks up to its number, so a later set repeats the
        // earlier ones and adds to them: level 2 first appears in set 2. A level above touchLevels
        // gets into none of them. The camera document is the same for every number.
        for (var n = 1; n <= touchLevels; n++)
        {
            yield return ($"communication_touch_{n}", StorySteps.Json(Touches(n)));
            yield return ($"communication_camera_{n}", StorySteps.Json(Camera()));
        }
    }

    CharacterPhysicalContactPlan Attention() => new()
    {
        direction = new() { idleMotion = "Normal" },
        tapReactions = [.. All("tap").Select(t => new TapPartsReaction { parts = Part(t.Values[0]), actions = [.. t.Remarks.Select(r => r.Action())] }),
            new() { parts = nameof(CharacterTouch.Parts.Type.Any), actions = [.. Get("refuse").Select(r => r.Action())] }],
        seasonTapReactions = [.. All("season").Select(s => new SeasonTapPartsReaction
        {
            start = s.Values[0], end = s.Values[1],
            tapReactions = [.. new[] { "Head", "Hand", "Shoulder" }.Select(p => new TapPartsReaction { parts = p, actions = [.. s.Remarks.Select(r => r.Action())] })]
        })],
        continuityTapReaction = new() { count = 8, actions = [.. Get("streak").Select(r => r.Action())] },
        loginReactions = Greetings("greet"),
        returnLoginReactions = [new() { startHour = 0, endHour = 0, actions = [.. Get("return").Select(r => r.Action(login: true))] }],
        timerReactions = Musings("idle", 12, 40),
        timerStateChange = new() { seconds = 120, state = "Wait" },
    };

    /// <summary>Left alone for long, she drifts off. Any touch calls her back, and after a while she comes to by herself.</summary>
    CharacterPhysicalContactPlan Wait() => new()
    {
        direction = new() { idleMotion = "Wait" },
        tapReactions = [new() { parts = nameof(CharacterTouch.Parts.Type.Any), actions = [.. Get("away").Select(r => r.Action(then: "Attention"))] }],
        loginReactions = Greetings("greet"),
        returnLoginReactions = [new() { startHour = 0, endHour = 0, actions = [.. Get("return").Select(r => r.Action(login: true))] }],
        timerReactions = Musings("alone", 20, 55),
        timerStateChange = new() { seconds = 200, state = "Attention" },
    };

    /// <summary>One of them after so many seconds, again and again.</summary>
    List<TimerReaction> Musings(string kind, params float[] moments) => [.. moments.Select(seconds => new TimerReaction { seconds = seconds, actions = [.. Get(kind).Select(r => r.Action())] })];

    /// <summary>
    /// The header's two values are whole hours, so "greet 5 11" becomes a range from 5 to 11. The
    /// remarks are made as login actions, which puts their level in loginTalkLevel.
    /// </summary>
    List<HourRangeReaction> Greetings(string kind) =>
        [.. All(kind).Select(g => new HourRangeReaction { startHour = int.Parse(g.Values[0]), endHour = int.Parse(g.Values[1]), actions = [.. g.Remarks.Select(r => r.Action(login: true))] })];

    /// <summary>Head, face, hands and shoulders are fine; everywhere else she says no, kindly.</summary>
    TouchOsawari Touches(int level) => new()
    {
        tapEvents = [.. new[] { "Head", "Face", "Hand", "Shoulder" }.Select(p => Answer(p, Get("tap " + p.ToLowerInvariant()).Where(r => r.Level <= level))),
            .. new[] { "BodyBack", "Breast", "Hip", "Leg", "Other" }.Select(p => Answer(p, Get("refuse")))]
    };

    /// <summary>
    /// A part whose remarks were all filtered out still gets its entry, with an empty list of
    /// actions.
    /// </summary>
    static TouchOsawariCommand Answer(string part, IEnumerable<Remark> remarks) => new() { reaction = new() { parts = part, actions = [.. remarks.Select(r => r.Answer())] } };

    /// <summary>The words above her while she has a wish.</summary>
    public string Wish => All("wish").Select(w => string.Join(' ', w.Values)).Single();

    /// <summary>
    /// Each line under the wish header becomes a request of its own, and a tap on the head answers
    /// any of them with the granted remarks. Single demands exactly one wish section; none or two
    /// would throw, here as in Wish.
    /// </summary>
    RequestOsawari Requests() => new()
    {
        commands = [.. All("wish").Single().Remarks.Select(r => new RequestOsawariCommand { action = r.Answer(), touch = "Tap",
            reaction = new() { parts = "Head", actions = [.. Get("granted").Select(g => g.Answer())] } })]
    };

    CameraOsawari Camera()
    {
        // Turning is covered on both sides by mirrored ranges: behind is -180 to -140 and 140 to
        // 180, side is -100 to -50 and 50 to 100. The angles between them have no answer.
        return new()
        {
            commands =
            [
                Command(CameraOsawariCommand.Touches.Type.PinchOut, 220, 400, "Head", "near", OsawariAction.Kinds.Type.LargeExpansion),
                Command(CameraOsawariCommand.Touches.Type.PinchIn, 70, 95, "Any", "far", OsawariAction.Kinds.Type.NormalReduction),
                Command(CameraOsawariCommand.Touches.Type.XAngle, -10, -45, "Any", "below", OsawariAction.Kinds.Type.XMinusAngle),
                Command(CameraOsawariCommand.Touches.Type.XAngle, 15, 45, "Any", "above", OsawariAction.Kinds.Type.XPlusAngle),
                .. ((int[])[-180, 140]).Select(from => Command(CameraOsawariCommand.Touches.Type.YAngle, from, from + 40, "Any", "behind", OsawariAction.Kinds.Type.BackAngle)),
                .. ((int[])[-100, 50]).Select(from => Command(CameraOsawariCommand.Touches.Type.YAngle, from, from + 50, "Any", "side", OsawariAction.Kinds.Type.BackAngle)),
            ]
        };

        // Gives all remarks of the section the same kind, so the section decides what she says and
        // the kind only marks which camera move called for it.
        CameraOsawariCommand Command(CameraOsawariCommand.Touches.Type touch, int min, int max, string parts, string section, OsawariAction.Kinds.Type kind) => new()
        {
            touch = touch.ToString(), min = min, max = max, reaction = new() { parts = parts, actions = [.. Get(section).Select(r => r.Answer(kind))] }
        };
    }
}
