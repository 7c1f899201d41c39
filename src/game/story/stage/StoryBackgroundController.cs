using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// The picture behind a story. It is larger the nearer the camera stands, so that it always fills the view.
public sealed class StoryBackgroundController : VeskaBehaviour
{
    /// Places under the open sky.
    static readonly int[] outdoors = [2, 3, 5, 6, 10, 12, 13, 14, 16, 17, 19];

    internal Vector2 zoomOutScale = Vector2.One, zoom1Scale = Vector2.One, zoom2Scale = Vector2.One;
    internal MeshRenderer meshRenderer = null!;
    /// Plays with hair and clothes outside.
    internal Behaviour? wind;

    protected override void Awake() => meshRenderer.Enabled = false;

    public void Load(int id, Action callback)
    {
        StartTask(Loading());

        IEnumerator Loading()
        {
            var shown = false;
            BackgroundResourcesManager.Instance.LoadTexture(id, texture =>
            {
                shown = true;
                if (wind != null) wind.Enabled = outdoors.Contains(id);
                if (texture == null)
                {
                    Log.Error($"There is no background {id} for a story.");
                    return;
                }
                meshRenderer.Enabled = true;
                meshRenderer.Material!.MainTexture = texture;
            });
            while (!shown) yield return Wait.NextFrame;
            callback();
        }
    }

    public void SetScaleAtZoomOut() => SetScale(zoomOutScale);
    public void SetScaleAtZoom1() => SetScale(zoom1Scale);
    public void SetScaleAtZoom2() => SetScale(zoom2Scale);

    void SetScale(Vector2 scale) => Transform.LocalScale = new(scale, 0);
}
