/*
 * Carries the choice of eyes, mouth, pupils, cheeks and tears that PlayFacial hands to the
 * animator.
 */
namespace Tessin;

public abstract partial class AbstractCharacterController : VeskaBehaviour
{
    /// <summary>One facial expression; parts without a name are as usual.</summary>
    public sealed class FacialSetting
    {
        public string? eyes, mouth, eyePupil;
        public bool cheek, tears;

        public FacialSetting() { }

        public FacialSetting(string? eyes, string? mouth, string? eyePupil, bool cheek, bool tears)
        {
            this.eyes = eyes;
            this.mouth = mouth;
            this.eyePupil = eyePupil;
            this.cheek = cheek;
            this.tears = tears;
        }

        /// <summary>
        /// One instance shared by all who use it, and its fields can be written: make a new setting
        /// instead of changing this one. Its three names all stand for 0, just as missing names do.
        /// </summary>
        public static readonly FacialSetting Default = new("FaceEyeNormal", "FaceMouthNormal", "FaceEyePupilNormal", false, false);
    }
}
