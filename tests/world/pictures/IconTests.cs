/*
 * Keeps icons complete and distinct: skill pictures are painted and compared by their pixels,
 * items by the paths of their pieces with colours left out, and the tables' rows are looked up
 * among the icons.
 */
namespace Tessin.World.Tests;

public class IconTests
{
    [Fact]
    public void EverySkillPictureCanBeToldFromTheOthers()
    {
        var seen = new Dictionary<string, string>();
        foreach (string name in SkillIcons.Pictures)
        {
            using var picture = SkillSigns.Paint(name);
            // A twentieth must be nearly opaque: more than 500 pixels of a picture of 100 by 100.
            Assert.True(picture.Pixels.Count(p => p.Alpha > 200) > picture.Width * picture.Height / 20, $"{name} is nearly empty");
            // The hash stands for the pixels, so this finds exact doubles, not pictures that
            // merely resemble each other.
            Assert.True(seen.TryAdd(Convert.ToBase64String(System.Security.Cryptography.MD5.HashData(picture.Bytes)), name), $"{name} looks like another one");
        }
    }

    /// <summary>Lists of rewards show the picture alone, and not everybody tells red from green.</summary>
    [Fact]
    public void ItemsDifferInMoreThanTheirColours() =>
        Assert.All(Things.Items.GroupBy(item => string.Join(' ', item.Value.Pieces.Select(piece => piece.Path))), alike => Assert.Single(alike));

    [Fact]
    public void EveryThingInTheTablesHasItsIcon()
    {
        Assert.All(Table.Read<Item>("master/Item.tsv"), item => Assert.Contains((int)item.Id, Things.Items));
        Assert.All(Table.Read<Accessory>("master/Accessory.tsv"), a => Assert.Contains(a.IconId, Things.Accessories));
        Assert.All(Table.Read<LoginBonus>("master/LoginBonus.tsv"), b => Assert.Contains((int)b.Id, Things.Packs));
    }
}
