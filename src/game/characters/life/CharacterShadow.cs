/*
 * Sizes a flat shadow once by the model's profile, then moves it below the body's centre in each
 * late update.
 */
using Engine;

namespace Tessin;

/// <summary>A round shadow on the ground below a model.</summary>
public sealed class CharacterShadow : VeskaBehaviour
{
    internal ModelDetailProfile? targetProfile;

    public void SetTarget(ModelDetailProfile profile)
    {
        targetProfile = profile;
        // Width 0.5 and depth 0.4 give 0.5 + 0.2 + 0.5 = 1.2.
        var size = profile.Width + profile.Depth * 0.5f + 0.5f;
        Transform.LocalScale = new(size, size, 1);
    }

    protected override void LateUpdate()
    {
        if (targetProfile == null || targetProfile.EffectPositionBodyCenter is not { } center) return;
        // The height is fixed, so the shadow stays down when the body rises.
        Transform.Position = new(center.Position.X, 0.01f, center.Position.Z);
    }
}
