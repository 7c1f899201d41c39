using System.Numerics;
using Engine;

namespace Tessin;

// Effects that run by themselves as long as they are on.

public sealed class AutoRotate : Behaviour
{
    internal bool play = true, unscaledTime;
    /// <summary>Degrees a second about each of its own axes.</summary>
    internal Vector3 angle;

    Quaternion initRotation;

    public bool Play { get => play; set => play = value; }

    protected override void Awake() => initRotation = Transform.WorldRotation;

    protected override void Update()
    {
        if (play) Transform.Rotate(angle * (unscaledTime ? Time.RealDelta : Time.Delta));
    }

    public void ResetRotation() => Transform.WorldRotation = initRotation;
}

/// <summary>Fades an image up and down between two bounds.</summary>
public sealed class ImageAutoBlink : Behaviour
{
    internal bool play = true, unscaledTime;
    internal Image? image;
    /// <summary>Ways from one bound to the other in a second.</summary>
    internal float blinkTime = 1;
    internal float blinkMinAlpha, blinkMaxAlpha = 0.8f;

    Color initColor;
    bool isAdd = true;

    public bool Play { get => play; set => play = value; }

    protected override void Awake()
    {
        if (image == null) image = GetComponent<Image>();
        initColor = image!.Color;
    }

    protected override void Update()
    {
        if (!play) return;
        var step = (blinkMaxAlpha - blinkMinAlpha) * blinkTime * (unscaledTime ? Time.RealDelta : Time.Delta);
        var alpha = image!.Color.A + (isAdd ? step : -step);
        // It may begin beyond the bound that it leaves.
        image.Color = image.Color.WithAlpha(isAdd ? Math.Min(blinkMaxAlpha, alpha) : Math.Max(blinkMinAlpha, alpha));
        if (isAdd ? alpha > blinkMaxAlpha : alpha < blinkMinAlpha) isAdd = !isAdd;
    }

    public void Reset() => (image!.Color, isAdd) = (initColor, true);
}

/// <summary>Lets a texture run through its surface. Those of equal speed run in step.</summary>
public abstract class UVScroll : Behaviour
{
    internal float speedX = 0.1f, speedY = 0.1f;
    internal Vector2 initOffset;
    internal bool play = true;
    /// <summary>Others who show the same material stand still.</summary>
    internal bool copyMaterial = true;

    Material material = null!;

    private protected abstract Material Shown { get; set; }

    protected override void Start()
    {
        if (copyMaterial) CopyMaterial();
        else material = Shown;
        material.SetTextureOffset(Material.MainTextureName, initOffset);
    }

    public void CopyMaterial() => material = Shown = Shown.Copy();

    protected override void Update()
    {
        if (play) material.SetTextureOffset(Material.MainTextureName, new((float)(Time.Now * speedX % 1), (float)(Time.Now * speedY % 1)));
    }
}

public sealed class ImageUVScroll : UVScroll
{
    internal Graphic image = null!;

    private protected override Material Shown { get => image.Material ??= new("Image"); set => image.Material = value; }
}

/// <summary>For models.</summary>
public sealed class RendererUVScroll : UVScroll
{
    internal Renderer renderer = null!;

    private protected override Material Shown { get => renderer.SharedMaterials[0]; set => renderer.Material = value; }
}

/// <summary>Always faces as the camera does.</summary>
public sealed class TraceCameraRotation : Behaviour
{
    internal Camera? camera;

    protected override void LateUpdate()
    {
        if (camera == null) camera = Camera.Main;
        if (camera != null) Transform.WorldRotation = camera.Transform.WorldRotation;
    }
}

/// <summary>Looks equally large from any distance.</summary>
public sealed class DOFScaler : VeskaBehaviour
{
    internal Vector3 baseScale = Vector3.One;
    internal float baseMagnitude = 5;

    Camera? targetCamera;

    public Vector3 BaseScale { get => baseScale; set => baseScale = value; }

    /// <summary>The distance at which it has the base scale.</summary>
    public float BaseMagnitude { get => baseMagnitude; set => baseMagnitude = value; }

    protected override void LateUpdate()
    {
        if (targetCamera == null) targetCamera = Camera.Main;
        if (targetCamera != null) Transform.LocalScale = baseScale * (Vector3.Distance(targetCamera.Transform.Position, Transform.Position) / baseMagnitude);
    }
}
