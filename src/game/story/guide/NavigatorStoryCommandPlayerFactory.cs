/*
 * Turns the commands of a guide's script into players that carry them out, and passes those about
 * the screen cover and the burst gauge on as events. GetInstance picks the player by the command's
 * kind. The three commands below only raise the factory's own events, so whoever shows the guide
 * must subscribe on the same factory instance before the script reaches them.
 */
using System.Numerics;
using Engine;
using static Tessin.StoryCommand.Kinds.Type;

namespace Tessin;

/// <summary>Of guides: words, faces and sounds, and what the guide does with the cover over the screen.</summary>
public sealed class NavigatorStoryCommandPlayerFactory : AbstractStoryCommandPlayerFactory
{
    public GameEvent<OverlayNavigatorController.ClippingSetting> OnEnableClippingBackgroundHandler { get; } = new();
    public GameEvent OnDisableClippingBackgroundHandler { get; } = new();
    public GameEvent OnOverrideMemorialBurstGaugeHandler { get; } = new();

    /// <summary>
    /// The last three kinds also get an event of this factory. A kind without a case here throws
    /// instead of being skipped, so a new command needs its own line.
    /// </summary>
    public override StoryCommandPlayer GetInstance(StoryPlayerContainer container, StoryCommand command) => command.Kind switch
    {
        Talk => new CharacterTalkCommandPlayer(container, command),
        StoryCommand.Kinds.Type.Motion => new MotionCommandPlayer(container, command),
        PlaySE => new PlaySECommandPlayer(container, command),
        ChangeIdle => new ChangeIdleCommandPlayer(container, command),
        ChangeEyesView => new ChangeEyesViewCommandPlayer(container, command),
        StartEyesTraceCamera => new StartEyesTraceCameraCommandPlayer(container, command),
        Facial => new FacialCommandPlayer(container, command),
        EnableClippingBackground => new EnableClippingBackgroundCommand(container, command, OnEnableClippingBackgroundHandler),
        DisableClippingBackground => new DisableClippingBackgroundCommand(container, command, OnDisableClippingBackgroundHandler),
        OverrideMemorialBurstGauge => new OverrideMemorialBurstGaugeCommand(container, command, OnOverrideMemorialBurstGaugeHandler),
        var kind => throw Unsupported(kind),
    };
}

/// <summary>Cuts a lit hole into the cover: shape, anchor, pivot, "x,y" and "width,height".</summary>
public sealed class EnableClippingBackgroundCommand(StoryPlayerContainer container, StoryCommand command, GameEvent<OverlayNavigatorController.ClippingSetting> handler)
    : MomentCommandPlayer(container, command)
{
    /// <summary>
    /// All five values must be present: a null fails here, before the event is raised. The first
    /// three are trimmed and looked up by name.
    /// </summary>
    protected override void Process() => handler.Invoke(new(
        OverlayNavigatorController.ClipTypes.GetType(Command.value1!.Trim()),
        RectTransformExtensions.Anchors.GetType(Command.value2!.Trim()), RectTransformExtensions.Pivots.GetType(Command.value3!.Trim()),
        Pair(Command.value4!), Pair(Command.value5!)));

    /// <summary>
    /// "120,80" gives (120, 80), and a space after the comma does no harm. "120" or "1,2,3" throws,
    /// as there must be exactly two parts.
    /// </summary>
    static Vector2 Pair(string value) => value.Split(',') is [var x, var y] ? new(float.Parse(x), float.Parse(y)) : throw new FormatException($"'{value}' isn't two numbers.");
}

/// <summary>
/// Carries no values: the listener has to know by itself which hole to close.
/// </summary>
public sealed class DisableClippingBackgroundCommand(StoryPlayerContainer container, StoryCommand command, GameEvent handler) : MomentCommandPlayer(container, command)
{
    protected override void Process() => handler.Invoke();
}

public sealed class OverrideMemorialBurstGaugeCommand(StoryPlayerContainer container, StoryCommand command, GameEvent handler) : MomentCommandPlayer(container, command)
{
    protected override void Process() => handler.Invoke();
}
