/*
 * Heroines change clothes, gain love and open cells of their growth tree. UnlockCell decodes the
 * stored flags into cell ids, checks love level and position, lets Mark store the new flag and
 * then lets Grant hand out what the cell gives. The love level, raised through Love, is the budget
 * for cells, so both halves depend on each other. Flags lie in blocks of ten cells per heroine,
 * and Mark and UnlockCell must agree on that layout.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>What heroines wear, and their growth trees.</summary>
static class Heroines
{
    public static void Map(Routes routes)
    {
        routes.Post("/users/@me/characters/{heroine}/clothes/change", ChangeClothes);
        routes.Post("/users/@me/characters/{heroine}/growths/activation", UnlockCell);
    }

    static UserCharacterClothesChangeAPIFormat ChangeClothes(PlayerCall call)
    {
        // Head and body are looked up separately and may come from different outfits.
        var heroine = call.Mine<UserCharacter>("heroine");
        (heroine.HeadClothNo, heroine.BodyClothNo) = (Find("headClothNo", part => part.ExistsHead), Find("bodyClothNo", part => part.ExistsBody));
        call.Db.Update(heroine);
        return new() { userCharacter = heroine };

        int Find(string name, Func<CharacterPart, bool> exists)
        {
            var no = call.Number(name);
            var part = call.Master.All<CharacterPart>().Find(part => part.CharacterId == heroine.CharacterId && part.ClothNo == no).OrRefuse();
            // Number 1 needs no proof of ownership; other clothes need a row in UserCharacterPart.
            // The part must also have the piece asked for, head or body.
            Demand(exists(part) && (no == 1 || call.Db.First<UserCharacterPart>("UserId = ? AND CharacterPartId = ?", call.Player.Id, part.Id) != null));
            return part.ClothNo;
        }
    }

    /// <summary>
    /// Experience stops at the Exp of the last level, so the table must rise. With levels at 0, 100
    /// and 250, a heroine at 90 who gains 20 reaches 110 and the second level; gaining 200 leaves
    /// her at 250 and the third.
    /// </summary>
    public static void Love(Call call, UserCharacter heroine, long exp)
    {
        var levels = call.Master.All<CharacterLoveLevel>();
        heroine.LoveExp = Math.Min(heroine.LoveExp + exp, levels[^1].Exp);
        heroine.LoveLevel = levels.Last(level => level.Exp <= heroine.LoveExp).Level;
        call.Db.Update(heroine);
    }

    /// <summary>Every love level pays for one cell, the open root included.</summary>
    static UserCharacterGrowthCellUnlockAPIFormat UnlockCell(PlayerCall call)
    {
        var heroine = call.Mine<UserCharacter>("heroine");
        var cell = call.Master.Get<GrowthTreeCell>(call.Number("growthTreeCellId"));
        var blocks = call.Db.Where<UserGrowthTreeCellStatus>("UserCharacterId = ? ORDER BY UnlockedCellsBase10x", heroine.Id);
        // Cell ids count from 1: in block 1 the flag at index 2 is cell 1 * 10 + 2 + 1 = 13. The
        // root, cell 1, is added by hand because a heroine without blocks has it open too; the set
        // absorbs the double.
        var unlocked = blocks.SelectMany(block => block.IsUnlockedCells1to10.Split(',').Index().Where(flag => flag.Item == "1")
            .Select(flag => block.UnlockedCellsBase10x * 10L + flag.Index + 1)).Append(1).ToHashSet();
        // The count includes the root, so love level 3 allows two more cells: counts of 1 and 2
        // pass, 3 does not.
        Demand(!unlocked.Contains(cell.Id) && unlocked.Count < heroine.LoveLevel && IsReachable(call.Master, cell.Id, unlocked));

        var answer = new UserCharacterGrowthCellUnlockAPIFormat { userGrowthTreeCellStatus = Mark(call, heroine, blocks, cell.Id) };
        Grant(call, heroine, cell, answer);
        Tallies.Note(call, Mission.Kind.GrowthTreeCellUnlockedCount);
        return answer;
    }

    /// <summary>Lines run straight down, and from or to a cell that is alone in its row.</summary>
    static bool IsReachable(Master master, long cellId, HashSet<long> unlocked)
    {
        var paths = master.All<GrowthTreePath>();
        var path = paths.Find(path => path.GrowthTreeCellId == cellId).OrRefuse();
        var beside = paths.Count(other => other.PathDepth == path.PathDepth);
        // Empty for the top row, so nothing there can be reached through a parent.
        var above = paths.Where(other => other.PathDepth == path.PathDepth - 1).ToList();
        // One open parent is enough. Between rows of three, a left cell needs the left parent; if
        // either row has a single cell, any open parent will do.
        return above.Exists(parent => unlocked.Contains(parent.GrowthTreeCellId) && (above.Count == 1 || beside == 1 || Column(parent) == Column(path)));

        static int Column(GrowthTreePath path) => path.IsPathTypeLeft ? 0 : path.IsPathTypeCenter ? 1 : 2;
    }

    /// <summary>Ten cells share a row, as flags with commas between them.</summary>
    static UserGrowthTreeCellStatus Mark(PlayerCall call, UserCharacter heroine, List<UserGrowthTreeCellStatus> blocks, long cellId)
    {
        // The root's block is there from the first cell on.
        if (blocks.Count == 0) blocks.Add(Add(0, "1"));
        // The reverse of the decoding in UnlockCell. Subtracting 1 first keeps cell 10 in block 0
        // and puts cell 11 in block 1.
        var number = (int)(cellId - 1) / 10;
        var block = blocks.Find(block => block.UnlockedCellsBase10x == number) ?? Add(number, "0");
        var flags = block.IsUnlockedCells1to10.Split(',');
        // Cell 13 gives (13 - 1) % 10 = 2, the third flag of its block.
        flags[(cellId - 1) % 10] = "1";
        (block.IsUnlockedCells1to10, block.LastUnlockedTime) = (string.Join(',', flags), call.Now);
        call.Db.Update(block);
        return block;

        // Writes exactly ten flags, which the index in Mark relies on.
        UserGrowthTreeCellStatus Add(int number, string first) => call.Db.Add(new UserGrowthTreeCellStatus
        {
            UserId = call.Player.Id,
            UserCharacterId = heroine.Id,
            UnlockedCellsBase10x = number,
            IsUnlockedCells1to10 = first + ",0,0,0,0,0,0,0,0,0",
            LastUnlockedTime = call.Now,
        });
    }

    /// <summary>
    /// Kinds without a case change no value, but the opened cell is still recorded below.
    /// </summary>
    static void Grant(PlayerCall call, UserCharacter heroine, GrowthTreeCell cell, UserCharacterGrowthCellUnlockAPIFormat answer)
    {
        switch (cell.KindEnum)
        {
            // The value is a total, not an increase, so a cell worth 1 opened after one worth 2
            // takes nothing away. The Plus kinds add up instead.
            case GrowthTreeCells.GrowthKind.Type.SubSlot: heroine.SubSlot = Math.Max(heroine.SubSlot, cell.GrowthKindValue); break;
            case GrowthTreeCells.GrowthKind.Type.HpPlus: heroine.HpPlus += cell.GrowthKindValue; break;
            case GrowthTreeCells.GrowthKind.Type.AtkPlus: heroine.AtkPlus += cell.GrowthKindValue; break;
            case GrowthTreeCells.GrowthKind.Type.DefPlus: heroine.DefPlus += cell.GrowthKindValue; break;
            case GrowthTreeCells.GrowthKind.Type.FreeCoin: call.Player.FreeCoin += cell.GrowthKindValue; break;
            case GrowthTreeCells.GrowthKind.Type.LoveLevelStory:
                // Here the cell's value is the story's Priority among those of this character, not
                // an id.
                var story = call.Master.All<CharacterLoveStory>().Find(story => story.CharacterId == heroine.CharacterId && story.Priority == cell.GrowthKindValue)!;
                answer.userCharacterLoveStory = Stories.Unlock(call, story);
                break;
        }
        // Follows the switch, so that the stored heroine and the answer contain the gain.
        call.Db.Update(heroine);
        (answer.user, answer.userCharacter) = (call.User, heroine);
        answer.userGrowthUnlockedStatus = call.Db.Add(new UserGrowthUnlockedStatus
        {
            UserId = call.Player.Id,
            UserCharacterId = heroine.Id,
            GrowthKind = cell.GrowthKind,
            GrowthKindValue = cell.GrowthKindValue,
            LastUnlockedTime = call.Now,
        });
    }
}
