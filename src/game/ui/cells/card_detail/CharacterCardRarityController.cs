using Engine;

namespace Tessin;

/// <summary>A card's rarity as a row of stars.</summary>
public sealed class CharacterCardRarityController : VeskaBehaviour
{
    internal Image[] rarityImageList = [];

    public void SetRarityIcon(int rarity)
    {
        for (var i = 0; i < rarityImageList.Length; i++) rarityImageList[i].SceneObject.Active = i < rarity;
    }
}
