/*
 * Turns expression names into the numbers that the animator's face parameters take. Three tables,
 * for eyes, mouths and pupils, are built once by Number when the class is first used, and the
 * public getters look names up in them through Find. An empty name counts as the normal face,
 * while an unknown one throws.
 */
namespace Tessin;

// What the names of expressions are as numbers: a hundred for each family, and the variant.
public abstract partial class AbstractCharacterController
{
    /// <summary>
    /// Names may share a number but not the other way round: FaceEyeYasasisa1 and FaceEyeEgao1 both
    /// give 201. A number therefore can't be turned back into one name.
    /// </summary>
    static readonly Dictionary<string, int> eyeTypes = Number("FaceEye",
        [("Normal", 1, 3), ("Yasasisa", 2, 3), ("Ketui", 3, 3), ("Kanasimi", 4, 3), ("Warai", 5, 3), ("Muzugayui", 6, 3), ("Nigawarai", 7, 3),
         ("Hukigen", 8, 3), ("Ikari", 9, 3), ("Odoroki", 10, 3), ("NakuA", 11, 3), ("NakuB", 12, 3), ("Wink", 13, 3), ("Damage", 14, 3),
         ("Kurusii", 15, 3), ("LoveA", 16, 3), ("LoveB", 17, 3), ("LoveC", 18, 3), ("LoveD", 19, 3), ("LoveE", 20, 3), ("LoveF", 21, 3),
         ("LoveG", 22, 3), ("Zitome", 23, 3), ("Egao", 2, 2), ("Naki", 5, 2), ("Kintyo", 11, 2), ("WinkEgao", 13, 2)],
        ("FaceEyeNormal", 0), ("FaceEyeNormal99", 199));

    static readonly Dictionary<string, int> mouthTypes = Number("FaceMouth",
        [("Poker", 1, 3), ("Smile", 2, 3), ("Laugh", 3, 3), ("Discon", 4, 3), ("Anger", 5, 3), ("Sad", 6, 3), ("Love", 7, 3), ("Cat", 8, 3),
         ("Grinning", 4, 2), ("Crying", 6, 2), ("Point", 7, 2), ("Gentle", 8, 2), ("Smug", 9, 2), ("Amazed", 10, 2), ("Tension", 11, 2), ("WinkSmile", 13, 2)],
        ("FaceMouthNormal", 0));

    /// <summary>
    /// No families here, so the prefix goes unused and each name is written out in full. Several
    /// names share a value, such as 101 for both FaceEyeDeformedWhite and FaceEyeDeformedGrinning.
    /// </summary>
    static readonly Dictionary<string, int> eyePupilTypes = Number("", [],
        ("FaceEyePupilNormal", 0), ("FaceEyePupilHighlight1", 1), ("FaceEyePupilHighlight2", 2), ("FaceEyePupilHighlight3", 3), ("FaceEyePupilTalvineUnique", 4),
        ("FaceEyeDeformedWhite", 101), ("FaceEyeDeformedAnger", 102), ("FaceEyeDeformedMelts", 103), ("FaceEyeDeformedClose", 104), ("FaceEyeDeformedUnique", 105),
        ("FaceEyeDeformedGrinning", 101), ("FaceEyeDeformedCrying", 103), ("FaceEyeDeformedPoint", 104), ("FaceEyeDeformedGentle", 105),
        ("FaceEyeDeformedSmug", 106), ("FaceEyeDeformedAmazed", 107), ("FaceEyeDeformedLove", 108));

    static Dictionary<string, int> Number(string prefix, (string Name, int Number, int Variants)[] families, params (string Name, int Value)[] others)
    {
        // A name given twice among the others throws here, while a family entry below silently
        // replaces an earlier one of the same name.
        var result = others.ToDictionary(o => o.Name, o => o.Value);
        // Family 13 with 3 variants, Wink under FaceEye, gives FaceEyeWink1 to FaceEyeWink3 the
        // values 1301 to 1303. Variants have to stay below 100, or they would run into the next
        // family.
        foreach (var (name, number, variants) in families)
            for (var variant = 1; variant <= variants; variant++) result[$"{prefix}{name}{variant}"] = number * 100 + variant;
        return result;
    }

    public static int GetEyeTypeValue(string? eyes) => Find(eyeTypes, "eyes", eyes);
    public static int GetMouthTypeValue(string? mouth) => Find(mouthTypes, "mouth", mouth);
    public static int GetEyePulilTypeValue(string? eyePupil) => Find(eyePupilTypes, "eyePupil", eyePupil);

    static int Find(Dictionary<string, int> types, string what, string? name)
    {
        // 0 is also the value of each table's plain normal entry, so a part left out of a setting
        // looks as usual.
        if (name.IsNullOrEmpty()) return 0;
        return types.TryGetValue(name!, out var value) ? value : throw new InvalidOperationException($"not found {what} value. {what} is {name}");
    }
}
