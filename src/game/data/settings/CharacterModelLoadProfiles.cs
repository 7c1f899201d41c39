/*
 * Lists the categories and sizes a model load profile can take.
 */
namespace Tessin;

public static class CharacterModelLoadProfiles
{
    public enum Category { Character, Monster }

    public static class Size
    {
        public enum Type { S, M, L }
    }
}
