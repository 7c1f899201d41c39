using static Tessin.AbstractCharacterController;

namespace Tessin;

/// <summary>A short reaction: to new clothes, to becoming the favourite, to being drawn.</summary>
public sealed class ActionCommand
{
    public string? motion;
    public FacialSetting? facial;
    public string? eyesView, voiceFile;
}

public sealed class ClothItem
{
    public int clothNo;
    public string parts = "";
    public string? name;

    public static class PartsNames
    {
        public enum Type { Head, Body }
    }

    public PartsNames.Type PartsName => Enum<PartsNames.Type>.Parse(parts);
}

public sealed class ChangeClothItem
{
    public ClothItem item = new();
    public ActionCommand reaction = new();
}

public sealed class ChangeClothItemList
{
    public List<ChangeClothItem> clothItems = [];
}

/// <summary>From a love level on.</summary>
public sealed class LoveLevelActionCommand
{
    public int loveLevel;
    public List<ActionCommand> actionCommands = [];
}

public sealed class WaitAction
{
    public List<LoveLevelActionCommand> commands = [];
}

/// <summary>What the profile screen shows of a heroine, word for word.</summary>
public sealed class CharacterProfile
{
    public string? schoolYear, birthday, bloodType, height, weight, threeSize, hobby, likes, dislikes, comments, cv;
}
