/*
 * Turns a story command into the object that plays it. GetInstance reads the command's Kind and
 * builds a fresh player around the container and the command, so state kept in one player's fields
 * isn't carried into the next command. The caller holds it as the base class and starts it with
 * Play, which picks the normal or the skipping form by itself.
 */
using static Tessin.StoryCommand.Kinds.Type;

namespace Tessin;

/// <summary>Finds the player of a command. Stories, guides and talks at home know different ones.</summary>
public abstract class AbstractStoryCommandPlayerFactory : VeskaBehaviour
{
    public abstract StoryCommandPlayer GetInstance(StoryPlayerContainer container, StoryCommand command);

    /// <summary>
    /// Builds the exception without throwing it, so that a switch arm can write "throw
    /// Unsupported(kind)" and still count as an expression.
    /// </summary>
    protected static InvalidOperationException Unsupported(StoryCommand.Kinds.Type kind) => new("unsupport kind: " + kind);
}

/// <summary>Of stories.</summary>
public sealed class StoryCommandPlayerFactory : AbstractStoryCommandPlayerFactory
{
    /// <summary>
    /// Matches one kind to one class and creates it at once; nothing is cached. A kind without an
    /// arm falls to the last one and throws there, before anything of the command has run. A new
    /// kind therefore needs its arm here to be playable in stories, besides its player class.
    /// </summary>
    public override StoryCommandPlayer GetInstance(StoryPlayerContainer container, StoryCommand command) => command.Kind switch
    {
        Talk => new CharacterTalkCommandPlayer(container, command),
        ChangePosition => new ChangePositionCommandPlayer(container, command),
        StoryCommand.Kinds.Type.Motion => new MotionCommandPlayer(container, command),
        ChangeCameraPosition => new ChangeCameraPositionCommandPlayer(container, command),
        FadeInScreen => new FadeInScreenCommandPlayer(container, command),
        FadeOutScreen => new FadeOutScreenCommandPlayer(container, command),
        FadeInStage => new FadeInStageCommandPlayer(container, command),
        FadeOutStage => new FadeOutStageCommandPlayer(container, command),
        SystemTalk => new SystemTalkCommandPlayer(container, command),
        Title => new TitleCommandPlayer(container, command),
        ChangeBackground => new ChangeBackgroundCommandPlayer(container, command),
        StartShakeCamera => new StartShakeCameraCommandPlayer(container, command),
        StopShakeCamera => new StopShakeCameraCommandPlayer(container, command),
        UserTalk => new UserTalkCommandPlayer(container, command),
        PlayBGM => new PlayBGMCommandPlayer(container, command),
        StopBGM => new StopBGMCommandPlayer(container, command),
        PlaySE => new PlaySECommandPlayer(container, command),
        ChangeIdle => new ChangeIdleCommandPlayer(container, command),
        ChangeParts => new ChangePartsCommandPlayer(container, command),
        ChangeEyesView => new ChangeEyesViewCommandPlayer(container, command),
        StartEyesTraceCamera => new StartEyesTraceCameraCommandPlayer(container, command),
        Facial => new FacialCommandPlayer(container, command),
        RequestTalk => new RequestTalkComandPlayer(container, command),
        GlassesMeshEnable => new GlassesMeshEnableCommandPlayer(container, command),
        StoryCommand.Kinds.Type.Wait => new WaitCommandPlayer(container, command),
        var kind => throw Unsupported(kind),
    };
}
