namespace Tessin;

public sealed partial class CharacterTouch : VeskaBehaviour
{
    /// Where a heroine can be touched.
    public static class Parts
    {
        public enum Type { Head, Face, BodyBack, Mouth, Breast, Hand, Hip, Leg, Shoulder, Other = 98, Any = 99 }
    }

    public static class Actions
    {
        public enum Type { Tap, Swipe, LongTap }
    }
}
