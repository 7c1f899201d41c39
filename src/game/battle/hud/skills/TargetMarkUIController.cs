/*
 * Floats a mark at a fighter, made of a circle and a centre whose sprites tell how an attack suits
 * the target's element. Set picks the pair by the relation of the two elements and SetNormal takes
 * the even pair; both hand it to Show. Template builds the canvas with the pictures, the movements
 * and the sprites for the three relations, so a new mark just has to be given its pair.
 */
using Engine;
using Relative = Tessin.Elements.Relative;

namespace Tessin;

/// <summary>Marks somebody on the field whom the chosen skill can reach.</summary>
public sealed class TargetMarkUIController : VeskaBehaviour
{
    internal Image circleImage = null!, centerImage = null!;
    internal Sprite advantageCircleSprite = null!, advantageCenterSprite = null!, disAdvantageCircleSprite = null!, disAdvantageCenterSprite = null!,
        normalCircleSprite = null!, normalCenterSprite = null!;

    /// <summary>For an attack: tells how it suits the element of who is hit.</summary>
    public void Set(Elements.Type actor, Elements.Type receiver, bool withCircle)
    {
        // A relation without a pair throws, rather than showing a mark that misleads the player.
        var (center, circle) = Elements.GetRelative(actor, receiver) switch
        {
            Relative.Advantage => (advantageCenterSprite, advantageCircleSprite),
            Relative.Disadvantage => (disAdvantageCenterSprite, disAdvantageCircleSprite),
            Relative.Even => (normalCenterSprite, normalCircleSprite),
            var relation => throw new InvalidOperationException($"unsupported elements relative. : {relation}"),
        };
        Show(center, circle, withCircle);
    }

    /// <summary>
    /// For skills where the elements don't count; it looks no different from an even attack.
    /// </summary>
    public void SetNormal(bool withCircle) => Show(normalCenterSprite, normalCircleSprite, withCircle);

    void Show(Sprite center, Sprite circle, bool withCircle)
    {
        (centerImage.Sprite, circleImage.Sprite) = (center, circle);
        // Without the circle the centre still marks the fighter.
        if (!withCircle) circleImage.SceneObject.Active = false;
    }

    /// <summary>Looks equally large from any distance.</summary>
    const float unit = 0.0029f;

    /// <summary>Around the body of who can be reached.</summary>
    public static readonly Template Template = new("TargetMark", parent =>
    {
        var ui = new SceneObject("TargetMark", parent, rect: true).AddComponent<Canvas>().Sized(200, 200);
        ui.Kind = CanvasKind.World;
        ui.Transform.LocalPosition = new(0, 0.7f, 0);
        // The canvas stands in the world, so it has to follow the camera's turning to be seen from
        // the front.
        ui.SceneObject.AddComponent<TraceCameraRotation>();
        // At the base scale the 200 wide canvas measures 200 × 0.0029 = 0.58 in the world; the
        // scaler works from there.
        var scaler = ui.SceneObject.AddComponent<DOFScaler>();
        (scaler.BaseScale, scaler.BaseMagnitude) = (new(unit), 8);
        var mark = ui.SceneObject.AddComponent<TargetMarkUIController>();
        // Starts with the even look, which holds until Set or SetNormal is called.
        mark.circleImage = ui.Picture(Skins.TargetCircle(Relative.Even)).At(Anchor.Center);
        // Below her, so that it hides no face.
        mark.centerImage = ui.Picture(Skins.TargetCenter(Relative.Even)).At(Anchor.Bottom, 0, -22);
        // The centre bobs and the circle turns. As separate pictures they move without disturbing
        // each other.
        Motion.Bob(mark.centerImage);
        // The sprites are fetched while the mark is built, so Set merely swaps them.
        mark.advantageCircleSprite = Skins.TargetCircle(Relative.Advantage);
        mark.disAdvantageCircleSprite = Skins.TargetCircle(Relative.Disadvantage);
        mark.normalCircleSprite = Skins.TargetCircle(Relative.Even);
        mark.advantageCenterSprite = Skins.TargetCenter(Relative.Advantage);
        mark.disAdvantageCenterSprite = Skins.TargetCenter(Relative.Disadvantage);
        mark.normalCenterSprite = Skins.TargetCenter(Relative.Even);
        mark.circleImage.SceneObject.AddComponent<AutoRotate>().angle = new(0, 0, -60);
        return ui.SceneObject;
    });
}
