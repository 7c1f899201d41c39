using Engine;

namespace Tessin;

/// The steps that all stories share, from the script to the covered screen.
public sealed class StoryStateController : VeskaBehaviour
{
    /// Which kind of story is asked for.
    public enum ContentsType { QuestStage = 1, CharacterCard, LoveStory, Birthday }

    internal StateMachine fsm = null!;
}
