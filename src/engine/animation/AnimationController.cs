namespace Engine;

public enum ParameterKind { Trigger, Bool, Int, Float }

public sealed record AnimationParameter(string Name, ParameterKind Kind, float Default = 0);

public enum Compare { Equal, NotEqual, Greater, Less }

/// <summary>Triggers and bools hold when set: `new("Show")`; numbers when they compare: `new("EyeType", Compare.Equal, 501)`.</summary>
public sealed record Condition(string Parameter, Compare Compare = Compare.NotEqual, float Value = 0);

/// <summary>Leads to a state when all conditions hold and, with `ExitTime`, once so much of the clip has run (1 = its end).</summary>
public sealed record Transition(string To, Condition[]? When = null, float Fade = 0.15f, float? ExitTime = null);

/// <summary>A state without a clip lets the layers below show.</summary>
public sealed class AnimationState
{
    public string Name { get; set; } = "";
    public string? Clip { get; set; }
    public float Speed { get; set; } = 1;
    public List<Transition> Transitions { get; set; } = [];
}

/// <summary>The first state is the one it starts in. Later layers lie over earlier ones.</summary>
public sealed class AnimationLayer
{
    public string Name { get; set; } = "";
    public List<AnimationState> States { get; set; } = [];
    /// <summary>Taken from any state, and from their own target by triggers only; those of a state come first.</summary>
    public List<Transition> Anywhere { get; set; } = [];
}

/// <summary>The states of an animated thing and what leads from one to the next.</summary>
public sealed class AnimationController
{
    public string Name { get; set; } = "";
    public List<AnimationParameter> Parameters { get; set; } = [];
    public List<AnimationLayer> Layers { get; set; } = [];

    /// <summary>Clips and textures by the names that the states and tracks use; whoever loads the controller fills them.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public Dictionary<string, AnimationClip> Clips { get; } = [];
    [System.Text.Json.Serialization.JsonIgnore] public Dictionary<string, Texture> Textures { get; } = [];
}
