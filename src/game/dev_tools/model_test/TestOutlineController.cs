/*
 * Moves a camera through a list of positions and writes a typed outline width to the materials of
 * one named part of the loaded model, so that a width can be judged from each place.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Tries how wide the lines around a model's parts should be, from near and far.</summary>
public sealed class TestOutlineController : VeskaBehaviour
{
    internal InputField inputField = null!;
    internal AbstractCharacterController characterController = null!;
    internal Camera targetCamera = null!;
    internal Vector3[] cameraPositions = [];

    int positionIndex;

    protected override void Awake() => positionIndex = 0;

    public void ChangeCameraPosition()
    {
        // Moves first and advances after, so the first call uses entry 0; three entries give 0, 1,
        // 2, 0. The array needs at least one.
        targetCamera.Transform.Position = cameraPositions[positionIndex];
        positionIndex = (positionIndex + 1) % cameraPositions.Length;
    }

    public void Apply(string rendererName)
    {
        var width = float.Parse(inputField.Text);
        var model = characterController.ViewModelInstance!;
        Log.Info($"this.characterController.ViewModelInstance: {model.Transform.InstanceId}");
        var renderer = model.GetComponentsInChildren<SkinnedMeshRenderer>().Find(renderer => renderer.SceneObject.Name == rendererName);
        // An unknown part name ends in an empty list, and nothing is changed.
        foreach (var material in renderer?.Materials ?? [])
            if (material.Has("_Outline")) material.SetFloat("_Outline", width);
    }
}
