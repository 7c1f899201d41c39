/*
 * Holds a story script as data: a setting with the background and the cast, and scenarios that are
 * each a name and an array of commands. Commands and characters keep their kinds and positions as
 * plain text, and properties beside these fields turn the text into enum values at each read.
 * Nothing here plays the story or checks it.
 */
namespace Tessin;

/// <summary>A story script. Playing begins with the scenario named "Main".</summary>
public sealed class Story
{
    public StorySetting setting = new();
    public List<StoryScenario> scenarios = [];
}

public sealed class StorySetting
{
    public StoryBackground background = new();
    public bool skipEnable;
    /// <summary>
    /// Number n lies at index n - 1: with three characters 1 to 3 are good, while 0 or 4 throws an
    /// IndexOutOfRangeException in GetCharacterAtNo.
    /// </summary>
    public StoryCharacter[] characters = [];

    /// <summary>The cast counts from 1.</summary>
    public StoryCharacter GetCharacterAtNo(int no) => characters[no - 1];
}

public sealed class StoryBackground
{
    public int id;
}

public sealed class StoryScenario
{
    public string name = "";
    public StoryCommand[] commands = [];
}

/// <summary>What the values mean depends on the kind.</summary>
public sealed class StoryCommand
{
    public string kind = "";
    public int characterNo;
    public string? value1, value2, value3, value4, value5;

    /// <summary>
    /// Parsed anew at each read and not kept, so it follows a change of the text.
    /// </summary>
    public Kinds.Type Kind => Enum<Kinds.Type>.Parse(kind);

    public static class Kinds
    {
        /// <summary>
        /// The numbers are written out and don't follow the order of the lines. Give a new member
        /// its own free number: without one it takes the number above it plus one, so after
        /// UserTalk = 16 it would be 17 and equal PlayBGM.
        /// </summary>
        public enum Type
        {
            Talk = 1,
            RequestTalk = 25,
            SystemTalk = 9,
            UserTalk = 16,
            ChangePosition = 2,
            Motion = 3,
            ChangeCameraPosition = 4,
            FadeInScreen = 5,
            FadeOutScreen = 6,
            FadeInStage = 7,
            FadeOutStage = 8,
            Title = 11,
            ChangeBackground = 12,
            EmotionIcon = 13,
            StartShakeCamera = 14,
            StopShakeCamera = 15,
            PlayBGM = 17,
            StopBGM = 18,
            PlaySE = 19,
            ChangeIdle = 20,
            ChangeParts = 21,
            ChangeEyesView = 22,
            StartEyesTraceCamera = 23,
            Facial = 24,
            GlassesMeshEnable = 26,
            Wait = 27,
            EnableClippingBackground = 101,
            DisableClippingBackground = 102,
            OverrideMemorialBurstGauge = 103,
        }

        public static Type GetType(string text) => Enum<Type>.Parse(text);
    }
}

/// <summary>One of the cast: a heroine in her costume, or a monster.</summary>
public sealed class StoryCharacter
{
    public long characterId, headClothNo, bodyClothNo;
    public long modelId, materialId;
    public string? modelSize;
    public string defaultAnimatorController = "Basic";
    public string? name;
    public string initialPosition = "";
    public float initialRotationY, offsetY;

    public static class Positions
    {
        public enum Type { Center, Right, Left, Hidden }
    }

    public Positions.Type InitialPosition => Enum<Positions.Type>.Parse(initialPosition);

    /// <summary>
    /// Goes by the id alone: 1 or more is a character, while 0, which an unset id has, and negative
    /// ids give Monster.
    /// </summary>
    public CharacterModelLoadProfiles.Category ModelCategory =>
        characterId > 0 ? CharacterModelLoadProfiles.Category.Character : CharacterModelLoadProfiles.Category.Monster;
}
