/*
 * Plays a written story with heroines whose models already stand in the shop. The owner first
 * hands over the pairs of heroine and controller; loading then only enters them into the story as
 * its cast, and the factory turns a command of the story into the player that carries it out.
 */
using System.Collections;
using static Tessin.StoryCommand.Kinds.Type;

namespace Tessin;

/// <summary>Plays a talk of two heroines who stand in the scene already.</summary>
public sealed class HomeDialogueStoryPlayer : AbstractStoryPlayer
{
    public sealed record Entry(Character Character, BasicCharacterController CharacterController);

    List<Entry> entries = [];

    public void SetCharacters(List<Entry> entries) => this.entries = entries;

    protected override IEnumerator LoadCharacters(Story story)
    {
        // The cast written in the story gives way to the heroines present. Both lists come from
        // entries in the same order, so the first story character belongs to the first controller.
        story.setting.characters = CreateStoryCharacters();
        charactersController!.SetActorControllers(GetControllers());
        yield break;
    }

    List<BasicCharacterController> GetControllers() => [.. entries.Select(entry => entry.CharacterController)];
    StoryCharacter[] CreateStoryCharacters() => [.. entries.Select(entry => new StoryCharacter { characterId = entry.Character.Id, name = entry.Character.LastName })];

    protected override void Finish()
    {
        talkPlayerController!.Close();
        base.Finish();
    }
}

/// <summary>Of talks at home: words, faces and looks. Nobody changes her place or clothes there.</summary>
public sealed class HomeDialogueStoryCommandPlayerFactory : AbstractStoryCommandPlayerFactory
{
    /// <summary>
    /// A kind without an arm here throws as soon as its player is asked for, so a story with such a
    /// command fails instead of quietly skipping it.
    /// </summary>
    public override StoryCommandPlayer GetInstance(StoryPlayerContainer container, StoryCommand command) => command.Kind switch
    {
        Talk => new CharacterTalkCommandPlayer(container, command),
        StoryCommand.Kinds.Type.Motion => new MotionCommandPlayer(container, command),
        UserTalk => new UserTalkCommandPlayer(container, command),
        PlaySE => new PlaySECommandPlayer(container, command),
        ChangeIdle => new ChangeIdleCommandPlayer(container, command),
        ChangeEyesView => new ChangeEyesViewCommandPlayer(container, command),
        StartEyesTraceCamera => new StartEyesTraceCameraCommandPlayer(container, command),
        Facial => new FacialCommandPlayer(container, command),
        StoryCommand.Kinds.Type.Wait => new WaitCommandPlayer(container, command),
        var kind => throw Unsupported(kind),
    };
}
