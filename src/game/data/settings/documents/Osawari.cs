using static Tessin.AbstractCharacterController;

namespace Tessin;

// The scripts of the close-up scene, two for the head and two for the body: what she does when the camera moves or a
// finger touches her.

public sealed class CameraOsawari
{
    public List<CameraOsawariCommand> commands = [];
}

/// <summary>Applies while the gesture's value lies in its range.</summary>
public sealed class CameraOsawariCommand
{
    public int min, max;
    public string touch = "";
    public OsawariReaction reaction = new();

    public static class Touches
    {
        public enum Type { PinchIn, PinchOut, XAngle, YAngle }
    }

    public Touches.Type Touch => Enum<Touches.Type>.Parse(touch);
}

public sealed class TouchOsawari
{
    public List<TouchOsawariCommand> tapEvents = [];
}

public sealed class TouchOsawariCommand
{
    public OsawariReaction reaction = new();
}

/// <summary>One of the actions is chosen.</summary>
public sealed class OsawariReaction
{
    public string parts = "";
    public List<OsawariAction> actions = [];

    public CharacterTouch.Parts.Type PartsName => Enum<CharacterTouch.Parts.Type>.Parse(parts);
}

public sealed class OsawariAction
{
    public string? motion;
    public FacialSetting? facial;
    public string? eyesView, voiceFile, words;
    public string kind = "";

    public OsawariAction() { }

    public OsawariAction(OsawariAction other)
    {
        motion = other.motion;
        facial = other.facial;
        eyesView = other.eyesView;
        voiceFile = other.voiceFile;
        words = other.words;
        kind = other.kind;
    }

    public static class Kinds
    {
        public enum Type { Normal, LargeExpansion, XMinusAngle, XPlusAngle, BackAngle, NormalExpansion, NormalReduction }
    }

    public Kinds.Type Kind => Enum<Kinds.Type>.Parse(kind);
}

public sealed class RequestOsawari
{
    public List<RequestOsawariCommand> commands = [];
}

/// <summary>She asks for a touch and answers it.</summary>
public sealed class RequestOsawariCommand
{
    public OsawariAction action = new();
    public string touch = "";
    public OsawariReaction reaction = new();

    public static class Touches
    {
        public enum Type { Tap, Swipe }
    }

    public Touches.Type Touch => Enum<Touches.Type>.Parse(touch);
}

public sealed class ClothCameraOsawari
{
    public List<ClothCameraOsawariCommand> clothCameraCommands = [];
}

/// <summary>Camera reactions that belong to one costume.</summary>
public sealed class ClothCameraOsawariCommand
{
    public long headPartsId, bodyPartsId;
    public List<CameraOsawariCommand> commands = [];
}
