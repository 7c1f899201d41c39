namespace Tessin;

public sealed partial class CharacterTouch
{
    /// <summary>Where a heroine can be touched. `Any` stands for all of them in plans and scripts.</summary>
    public static class Parts
    {
        public enum Type { Head, Face, BodyBack, Mouth, Breast, Hand, Hip, Leg, Shoulder, Other = 98, Any = 99 }

        public static Type GetType(string text) => Enum<Type>.Parse(text);
    }

    public static class Actions
    {
        public enum Type { Tap, Swipe, LongTap }

        public static Type GetType(string text) => Enum<Type>.Parse(text);
    }
}
