using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin;

/// <summary>What the character test scene lets one choose, and what has been chosen.</summary>
public sealed class CharacterTestSetting : VeskaBehaviour
{
    /// <summary>One list.</summary>
    public sealed class Category
    {
        public string name = "", category = "";
        public List<Item> items = [];

        public CategoryNames.Type CategoryName => CategoryNames.GetType(category);

        public static class CategoryNames
        {
            public enum Type { Character, Head, Body, MotionBasic, MotionBattle, FaceEye, FaceMouth, FacePupil }

            public static Type GetType(string text) => Enum<Type>.Parse(text);
        }
    }

    /// <summary>What the values mean depends on the list: see `CharacterTestPlayerController`.</summary>
    public sealed class Item
    {
        public long id;
        public string name = "", value = "", value2 = "";
    }

    public sealed class Data
    {
        public long characterId;
        /// <summary>The size of a monster; empty for heroines.</summary>
        public string monsterSize = "";
        public int headClothNo, bodyClothNo;
        public string motion = "", motionType = "";
        public AbstractCharacterController.FacialSetting facialSetting = new();
    }

    /// <summary>One of the lists that lie beside the scenes.</summary>
    public static string ReadText(string list)
    {
        using var stream = typeof(CharacterTestSetting).Assembly.GetManifestResourceStream($"lists/{list}.json")!;
        return new StreamReader(stream).ReadToEnd();
    }

    public static Category Read(string list) => JsonRecords.Read<Category>(ReadText(list))!;

    /// <summary>What somebody of the character list is loaded from. Monsters have a size there, and wear colours.</summary>
    public static CharacterModelLoadProfile Dress(Item who, int clothNo) => who.value2 == ""
        ? new(CharacterModelLoadProfiles.Category.Character, [long.Parse(who.value), clothNo, clothNo])
        : new(CharacterModelLoadProfiles.Category.Monster, [long.Parse(who.value), 1], Enum<Size>.Parse(who.value2));
}
