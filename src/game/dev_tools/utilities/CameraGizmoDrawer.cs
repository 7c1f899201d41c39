/*
 * Draws the outline of the camera's view in each LateUpdate: Corners gives four points for the
 * near and four for the far distance, and guides gets the lines between them.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Shows what the camera on its object sees: the edges of the space between the nearest and the farthest.</summary>
public sealed class CameraGizmoDrawer : Behaviour
{
    internal Guides guides = null!;
    internal Color gizmosColor = Color.Hex(0x808080);

    protected override void LateUpdate()
    {
        var camera = GetComponent<Camera>()!;
        var (near, far) = (Corners(camera, camera.Near), Corners(camera, camera.Far));
        for (var i = 0; i < 4; i++)
        {
            // The corners go round the rectangle, so the remainder joins the last to the first.
            guides.Line(near[i], near[(i + 1) % 4], gizmosColor);
            guides.Line(far[i], far[(i + 1) % 4], gizmosColor);
            guides.Line(near[i], far[i], gizmosColor);
        }
    }

    static Vector3[] Corners(Camera camera, float distance)
    {
        // Half the height. Dividing by 360 halves the angle as it becomes radians: 60 degrees at
        // distance 10 give 10 * tan 30° = 5.77.
        var height = camera.Orthographic ? camera.OrthographicSize : distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        (float X, float Y)[] corners = [(-1, -1), (-1, 1), (1, 1), (1, -1)];
        return [.. corners.Select(corner => camera.Transform.ToWorld(new(corner.X * height * camera.Aspect, corner.Y * height, distance)))];
    }
}
