namespace Engine;

/// Items that belong together; on an inactive object they don't play.
public abstract class TrackGroup : Behaviour
{
    public abstract Transform? Actor { get; set; }
}

/// Moves one scene object, a camera too. The actor is set before the play begins.
public class ActorTrackGroup : TrackGroup
{
    public override Transform? Actor { get; set; }
}

/// Moves a model: its actor is the model's root.
public sealed class CharacterTrackGroup : ActorTrackGroup;

/// Items that need nobody.
public sealed class GlobalTrackGroup : TrackGroup
{
    public override Transform? Actor { get => null; set { } }
}
