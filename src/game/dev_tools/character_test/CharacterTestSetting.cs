namespace Tessin;

/// What the character test scene lets one choose, and what has been chosen.
public sealed class CharacterTestSetting : VeskaBehaviour
{
    /// One list.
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

    /// What the values mean depends on the list: see `CharacterTestPlayerController`.
    public sealed class Item
    {
        public long id;
        public string name = "", value = "", value2 = "";
    }

    public sealed class Data
    {
        public long characterId;
        /// The size of a monster; empty for heroines.
        public string monsterSize = "";
        public int headClothNo, bodyClothNo;
        public string motion = "", motionType = "";
        public AbstractCharacterController.FacialSetting facialSetting = new();
    }
}
