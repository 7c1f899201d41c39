namespace Tessin.World;

/// <summary>The settings that the server hands to the game, with the lists that follow from other tables.</summary>
static class Settings
{
    public static SystemConfiguration Make()
    {
        var settings = MasterSteps.Rows<SystemConfiguration>()[0];
        settings.HelpUrls.AddRange(Pages.Helps.Select(h => new HelpUrlFormat { sceneName = h.Screen, url = h.Path }));
        settings.CharacterVoicePatterns.AddRange(Packages(Singers.All.First(s => s.Kind == Singers.Kind.Heroine)));
        settings.MonsterVoicePatterns.AddRange(Singers.All.Where(s => s.Kind == Singers.Kind.Monster).Select(s => new MonsterVoicePattern { modelId = s.Id, patterns = [.. Packages(s)] }));
        return settings;
    }

    /// <summary>The bundles over which a speaker's calls are spread.</summary>
    static IEnumerable<string> Packages(Singers.Speaker speaker) => Singers.Calls(speaker).Select(c => Path.GetFileName(SoundSteps.VoiceBundle(speaker, c.Clip))).Distinct();
}
