/*
 * Loads a background by its id, makes two blurred copies of it and swaps between them as the zoom
 * changes. Load hands the texture to Soften, which owns both copies until GiveBack returns them,
 * before the next picture or on destruction. The zoom methods pick a copy and a scale.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The picture behind a story. It is larger the nearer the camera stands, so that it always fills the view.</summary>
public sealed class StoryBackgroundController : VeskaBehaviour
{
    /// <summary>Places under the open sky.</summary>
    static readonly int[] outdoors = [2, 3, 5, 6, 10, 12, 13, 14, 16, 17, 19, 22, 23, 24, 25, 26];

    internal Vector2 zoomOutScale = Vector2.One, zoom1Scale = Vector2.One, zoom2Scale = Vector2.One;
    internal MeshRenderer meshRenderer = null!;
    /// <summary>Plays with hair and clothes outside.</summary>
    internal Behaviour? wind;

    // The nearer the camera, the softer the picture.
    RenderTexture? far, near;

    /// <summary>
    /// Nothing is drawn until a first texture has arrived.
    /// </summary>
    protected override void Awake() => meshRenderer.Enabled = false;

    public void Load(int id, Action callback)
    {
        StartTask(Loading());

        IEnumerator Loading()
        {
            var shown = false;
            BackgroundResourcesManager.Instance.LoadTexture(id, texture =>
            {
                // Set before the check for a missing texture, so that the story goes on without a
                // picture: the error is logged, the former picture stays and the caller's callback
                // still runs.
                shown = true;
                if (wind != null) wind.Enabled = outdoors.Contains(id);
                if (texture == null)
                {
                    Log.Error($"There is no background {id} for a story.");
                    return;
                }
                meshRenderer.Enabled = true;
                Soften(texture);
            });
            while (!shown) yield return Wait.NextFrame;
            callback();
        }
    }

    void Soften(Texture texture)
    {
        // Asked before the copies are replaced, so that a new picture keeps the blur of the
        // current zoom. The pattern rules out null, or an empty material would match a missing
        // near copy.
        var showsNear = meshRenderer.Material!.MainTexture is { } shown && shown == near;
        GiveBack();
        (far, near) = (TextureBlur.Blur(texture, 4, 1, 1), TextureBlur.Blur(texture, 4, 2, 1));
        meshRenderer.Material!.MainTexture = showsNear ? near : far;
    }

    protected override void OnDestroy() => GiveBack();

    void GiveBack()
    {
        far?.GiveBack();
        near?.GiveBack();
    }

    public void SetScaleAtZoomOut() => Show(far, zoomOutScale);
    public void SetScaleAtZoom1() => Show(near, zoom1Scale);
    public void SetScaleAtZoom2() => Show(near, zoom2Scale);

    void Show(Texture? picture, Vector2 scale)
    {
        Transform.LocalScale = new(scale, 0);
        // Before a picture is loaded only the scale changes.
        if (picture != null) meshRenderer.Material!.MainTexture = picture;
    }
}
