namespace Engine;

/// <summary>Items that belong together; on an inactive object they don't play.</summary>
public abstract class TrackGroup : Behaviour
{
    public abstract Transform? Actor { get; set; }
}

/// <summary>Moves one scene object, a camera too. The actor is set before the play begins.</summary>
public class ActorTrackGroup : TrackGroup
{
    public override Transform? Actor { get; set; }
}

/// <summary>Moves a model: its actor is the model's root.</summary>
public sealed class CharacterTrackGroup : ActorTrackGroup;

/// <summary>Items that need nobody.</summary>
public sealed class GlobalTrackGroup : TrackGroup
{
    public override Transform? Actor { get => null; set { } }
}
