/*
 * Walks the story files, log-in days and greetings of a world and hands each to Story, Act or
 * Fits. Those compare names with the costumes read by the constructor and with the built assets,
 * and report what is missing through Need, so this part runs as the Documents step of Run. Motions
 * are read once for each character and shared by stories, log-in days and greetings.
 */
using System.Text.Json;

namespace Tessin.World;

/// <summary>What stories, greetings and reactions name: places, costumes, motions, faces, voices; and whether their texts fit.</summary>
sealed partial class WorldCheck
{
    /// <summary>Four lines of the talk window.</summary>
    const int longestText = 84;

    /// <summary>
    /// Filled by Act on the first use of a character id; an empty set is kept too and switches the
    /// motion check off for her.
    /// </summary>
    readonly Dictionary<long, IReadOnlySet<string>> motions = [];

    void Documents()
    {
        // Needs a folder for each story kind, named in lower case, since GetFiles throws where
        // there is none.
        foreach (var kind in Enum.GetValues<StoryKind>())
            foreach (var file in Directory.GetFiles(Path.Combine(world.Root, "stories", kind.ToString().ToLowerInvariant())))
            {
                // The file name is the id, so "12.json" gives 12; a name that is no number throws
                // and ends the whole check.
                var id = long.Parse(Path.GetFileNameWithoutExtension(file));
                Story(Read<Story>(File.ReadAllText(file)), $"{kind} story {id}", StorySteps.VoiceBundle(StorySteps.VoiceFile(kind, id)));
            }
        foreach (var heroine in heroines) Need(HasStory(StoryKind.Birthday, heroine.Id), $"{heroine.FirstName}: no birthday story");
        foreach (var day in world.Rows<LoginBonusReward>()) Act(day.Character.characterId, day.Character.motionName, day.Character.voiceFile, $"log-in day {day.Id}");
        foreach (var speaker in Singers.All.Where(s => s.Kind == Singers.Kind.Heroine))
        {
            if (StorySteps.HomeOf(speaker) is not { } home) { Need(false, $"{speaker.Name}: no greetings"); continue; }
            foreach (var (motion, voice, words) in home.Acts)
            {
                Act(speaker.Id, motion, voice, $"{speaker.Name} at home");
                Fits(words, $"{speaker.Name} at home");
            }
        }
    }

    void Story(Story story, string what, string voices)
    {
        // Entries with id 0 or less are skipped, as no costume row is looked up for them.
        foreach (var member in story.setting.characters.Where(m => m.characterId > 0))
            Need(costumes.Exists(c => c.CharacterId == member.characterId && c.ClothNo == member.bodyClothNo), $"{what}: {member.name} has no costume {member.bodyClothNo}");
        foreach (var command in story.scenarios.SelectMany(s => s.commands))
        {
            // Stays null when a command names nobody; Motion and ChangeParts therefore need a
            // characterNo above 0.
            var member = command.characterNo > 0 ? story.setting.GetCharacterAtNo(command.characterNo) : null;
            if (command.value2 != null && command.kind is "Talk" or "UserTalk" or "SystemTalk" or "RequestTalk") Fits(command.value2!, what);
            if (command.kind == "Talk" && command.value3 != null) NeedAsset(voices, command.value3);
            if (command.kind == "Motion") Act(member!.characterId, command.value1, null, what);
            if (command.kind == "ChangeParts")
                Need(costumes.Exists(c => c.CharacterId == member!.characterId && c.ClothNo == int.Parse(command.value2!)), $"{what}: {member!.name} has no costume {command.value2}");
            if (command.kind == "PlayBGM") NeedAsset(SoundSteps.MusicBundle(command.value2!), command.value2 + "_loop");
            if (command.kind == "PlaySE" && command.value1 == "Default") NeedBuiltIn("Sounds/SE/" + command.value2);
            if (command.kind == "PlaySE" && command.value1 != "Default") NeedAsset(SoundSteps.EffectBundle(command.value2!), command.value2!);
            // Each condition is a list parted by commas whose third field names the part to go on
            // with: "a,b,end" needs a part called "end".
            if (command.kind == "RequestTalk")
                foreach (var condition in new[] { command.value4!, command.value5! })
                    Need(story.scenarios.Exists(s => s.name == condition.Split(',')[2]), $"{what}: no part '{condition.Split(',')[2]}'");
        }
    }

    void Act(long heroine, string? motion, string? voice, string where)
    {
        if (heroine == 0) return;
        // D10 pads the id with zeros to ten digits, so 12 asks for 0000000012.
        if (!motions.TryGetValue(heroine, out var known)) motions[heroine] = known = assets.Parameters($"personal/character_animations/{heroine:D10}", "Basic");
        if (!string.IsNullOrEmpty(motion) && known.Count > 0) Need(known.Contains(motion), $"{where}: no motion {motion}");
        if (!string.IsNullOrEmpty(voice)) NeedAsset(SoundSteps.VoiceBundle(Singers.Heroine(heroine), voice), voice);
    }

    /// <summary>
    /// A text of 84 characters passes; 85 fail, and so does an empty one.
    /// </summary>
    void Fits(string words, string where) => Need(words.Length is > 0 and <= longestText, $"{where}: {words.Length} characters are too many: {words}");

    /// <summary>
    /// System.Text.Json leaves public fields out unless IncludeFields is set.
    /// </summary>
    static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, new JsonSerializerOptions { IncludeFields = true })!;
}
