using Engine;

namespace Tessin;

/// <summary>Lets fingers find a figure wherever it is seen, whatever it wears.</summary>
static class TouchSkin
{
    /// <summary>
    /// A triangle belongs to the part of the bone that moves it most; on bones without one the mesh's own counts before that of a
    /// bone above.
    /// </summary>
    public static void Lay(IEnumerable<SkinnedMeshRenderer> figure)
    {
        foreach (var renderer in figure)
        {
            var (mesh, own) = (renderer.Mesh!, renderer.GetComponent<CharacterTouchParts>());
            var parts = renderer.Bones.Select(bone => bone?.GetComponent<CharacterTouchParts>() ?? own ?? bone?.GetComponentInParent<CharacterTouchParts>()).ToArray();
            foreach (var piece in mesh.SubMeshes.SelectMany(corners => corners.Chunk(3)).ToLookup(triangle => parts[mesh.BoneWeights[triangle[0]].Bone0]))
                if (piece.Key is { } part)
                    (part.GetComponent<SkinCollider>() ?? part.SceneObject.AddComponent<SkinCollider>()).Add(renderer, [.. piece.SelectMany(triangle => triangle)]);
        }
    }
}
