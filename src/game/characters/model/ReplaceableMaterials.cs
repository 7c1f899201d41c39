using Engine;

namespace Tessin;

/// <summary>Which renderers of a monster get the materials of its kind. Sits on the model's root.</summary>
public sealed class ReplaceableMaterials : VeskaBehaviour
{
    public sealed class Setting
    {
        public string name = "";
        public SkinnedMeshRenderer? renderer;
    }

    public List<Setting> settings = [];
}
