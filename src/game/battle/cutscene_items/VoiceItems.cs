/*
 * Makes battle characters speak during a cut-scene. Each item resolves the timeline's actor to a
 * speaker when it fires, chooses among voice file keys and hands them over; where no speaker is
 * found it stays silent. VoiceItem carries a list of keys and draws one at random, so its simplest
 * subclasses only supply keys. Items whose line depends on the costume or on the skill's first
 * ability derive from TimelineItem directly and choose for themselves.
 */
using Engine;

namespace Tessin;

// A key means the same kind of line for everybody; whoever is the actor says it in her own voice.

public sealed class PlayExtraVoiceAtBattleStart : TimelineItem
{
    static readonly string[] VoiceFilesAtNormal = ["H0112", "H0113"];
    const string VoiceFileAtShame = "H0141";

    /// <summary>Some clothes make her shy.</summary>
    protected override void OnFire(Transform? actor)
    {
        if (actor == null || actor.FindCharacter() is not { } speaker) return;
        var (parts, profile) = (ApplicationComponentManager.Get<CharacterParts>(), speaker.ModelLoadProfile);
        // The costume is found by character id and cloth number together. A pair without an entry
        // ends in an exception here, not in the normal lines.
        var costume = parts.FindByCharacterIdAndClothNo(profile.CharacterId, (int)profile.BodyPartsId).GetOrException();
        if (costume.ImpressionType == CharacterParts.Impression.Type.Shame) speaker.PlayVoice(VoiceFileAtShame, 0);
        else speaker.PlayVoiceAtRandom(VoiceFilesAtNormal);
    }
}

/// <summary>One of some lines.</summary>
public abstract class VoiceItem(params string[] voiceFiles) : TimelineItem
{
    protected readonly string[] VoiceFiles = voiceFiles;

    protected override void OnFire(Transform? actor)
    {
        if (actor != null) actor.FindCharacter()?.PlayVoiceAtRandom(VoiceFiles);
    }
}

public sealed class PlayExtraVoiceAtWin() : VoiceItem("H0128", "H0129");

/// <summary>Heard even while everything else is silent.</summary>
public sealed class PlayExtraVoiceAtLose() : VoiceItem("H0130", "H0131")
{
    protected override void OnFire(Transform? actor)
    {
        // The base's random draw is bypassed: both files go to the AudioManager in one call, each
        // as a setting built from the speaker's profile and instance id.
        if (actor == null || actor.FindCharacter() is not { } speaker) return;
        var profile = speaker.ModelLoadProfile;
        AudioManager.Instance.PlayExtraVoiceAtIgnorePause([.. VoiceFiles.Select(file => new AudioManager.VoiceSetting(profile.Category, profile.ModelId, file, speaker.InstanceId))]);
    }
}

public abstract class AttackVoiceItem(params string[] voiceFiles) : VoiceItem(voiceFiles)
{
    /// <summary>
    /// Looks for a fighter where the base looks for a character, so an actor that is no fighter
    /// stays silent here.
    /// </summary>
    protected override void OnFire(Transform? actor) => actor.FindFighter()?.PlayVoiceAtRandom(VoiceFiles);
}

public sealed class PlayExtraVoiceAtAttackA() : AttackVoiceItem("H0114", "H0115");
public sealed class PlayExtraVoiceAtAttackB() : AttackVoiceItem("H0116", "H0138");
public sealed class PlayExtraVoiceAtAttackC() : AttackVoiceItem("H0136", "H0140");

/// <summary>What she says to the kind of help or trouble that her skill brings.</summary>
public sealed class PlayExtraVoiceAtSkillAbilityEvent : TimelineItem
{
    const string VoiceFileAtGuard = "H0135", VoiceFileAtInterrupt = "H0137", VoiceFileAtRecovery = "H0134";
    static readonly string[] VoiceFilesAtBuff = ["H0132", "H0139"], VoiceFilesAtDebuff = ["H0133"];

    /// <summary>
    /// Must be set before the item fires. It is read only once a fighter has been found.
    /// </summary>
    internal BattleSkillCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        if (actor.FindFighter() is not { } speaker || cutscenePlayer!.FindFirstAbility() is not { } first) return;
        // Interrupt and Guard are matched by the ability itself, before its category is asked, so
        // they keep their own lines whatever category they belong to. A debuff always gives H0133,
        // as its list has one entry; a category not named here gives an empty list.
        string[] lines = first.ability switch
        {
            SkillAbilities.Abilities.Type.Interrupt => [VoiceFileAtInterrupt],
            SkillAbilities.Abilities.Type.Guard => [VoiceFileAtGuard],
            var ability => SkillAbilities.GetCategory(ability) switch
            {
                SkillAbilities.Categories.Type.Recovery => [VoiceFileAtRecovery],
                SkillAbilities.Categories.Type.Buff => VoiceFilesAtBuff,
                SkillAbilities.Categories.Type.Debuff => VoiceFilesAtDebuff,
                _ => [],
            },
        };
        if (lines.Length > 0) speaker.PlayVoiceAtRandom(lines);
    }
}
