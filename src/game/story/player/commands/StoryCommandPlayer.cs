namespace Tessin;

/// <summary>Plays one command of a script. Each form calls back exactly once, when the command is done; that may be at once.</summary>
public abstract class StoryCommandPlayer(StoryPlayerContainer container, StoryCommand command)
{
    protected StoryPlayerContainer Container { get; } = container;
    protected StoryCommand Command { get; } = command;

    /// <summary>The heroine or monster that the command is about.</summary>
    protected BasicCharacterController Character => Container.CharactersController.GetCharacterController(Command.characterNo);

    public virtual void Play(Action callback)
    {
        if (Container.Skipping) ProcessSkipPlay(callback);
        else ProcessPlay(callback);
    }

    public abstract void ProcessPlay(Action callback);
    public abstract void ProcessSkipPlay(Action callback);

    public virtual void OnPressNext() { }
    public virtual void OnChangedAutoMode(bool isAuto) { }

    /// <summary>The player skips: this command runs on to its end, the next ones are short.</summary>
    public virtual void OnSkip() => Container.Skipping = true;

    /// <summary>Keeps this command for the end of skipping, in the place of earlier ones that it makes void.</summary>
    protected void Remember(Predicate<StoryCommandPlayer> replaces)
    {
        Container.SkippedRedumeCommands.RemoveAll(replaces);
        Container.SkippedRedumeCommands.Add(this);
    }

    /// <summary>In the place of the same character's last command of this kind.</summary>
    protected void RememberForCharacter() => Remember(other => other.GetType() == GetType() && other.Command.characterNo == Command.characterNo);
}
