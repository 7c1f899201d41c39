/*
 * Remembers how far the player has come in the tutorials, as rows that hold the kind and the
 * checkpoint as text. Reading goes from a kind to its row and from the row's text to an enum
 * member, and a kind without a row reads as Start. Writing takes the same lookup, changes the row
 * in place and hands it back to the DAO. Enum member names are thus part of the stored data, and
 * renaming one cuts it off from existing rows.
 */
namespace Tessin;

/// <summary>How far the player has come in one of the tutorials.</summary>
public sealed class UserTutorialStatus : KeyedEntity
{
    string lastProgressedTime = "";

    public long UserId { get; set; }
    public string TutorialKind { get; set; } = "";
    public string CheckPoint { get; set; } = "";
    /// <summary>
    /// The overload of Parse follows the argument: text becomes a time on reading, and a time
    /// becomes text on writing.
    /// </summary>
    public DateTime LastPorgressedTime { get => Parse(lastProgressedTime); set => lastProgressedTime = Parse(value); }

    public UserTutorialStatuses.Kind.Type TutorialKindType => UserTutorialStatuses.Kind.GetType(TutorialKind);
    public UserTutorialStatuses.CheckPoint.Type CheckPointType => UserTutorialStatuses.CheckPoint.GetType(CheckPoint);
}

public sealed class UserTutorialStatuses : DBDaoBase<UserTutorialStatus>
{
    public CheckPoint.Type GetCheckPointByKind(Kind.Type kindType) =>
        FindByKind(kindType).Map(status => status.CheckPointType).GetOrElse(CheckPoint.Type.Start);

    /// <summary>Changes nothing for a tutorial that has no row yet; the server makes the rows.</summary>
    public void UpdateCheckPoint(long userId, Kind.Type kindType, CheckPoint.Type checkPointType, DateTime now) =>
        FindByKind(kindType).ForEach(status =>
        {
            status.CheckPoint = CheckPoint.GetName(checkPointType);
            status.LastPorgressedTime = now;
            Update(status);
        });

    Option<UserTutorialStatus> FindByKind(Kind.Type kindType) => SelectFirst("WHERE TutorialKind = ?", kindType.ToString());

    public static class Kind
    {
        public enum Type { Starter = 1, MainQuest, Growth, Shop, PVP, CharaSelect, Chara }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }

    public static class CheckPoint
    {
        public enum Type
        {
            Start = 1,
            Story1Finished = 10,
            Battle1Finished = 20,
            Stage1Finished = 30,
            Home = 40,
            GachaFinished = 50,
            TeamEditFinished = 60,
            /// <summary>
            /// Equals TeamEditFinished, so code can't tell the two apart: saving either one writes
            /// the text EnhancementSelected.
            /// </summary>
            EnhancementSelected = 60,
            EnhancementFinished = 70,
            /// <summary>
            /// Larger than ArbeitStarted and PVPGuideRead below it, so End stays last when
            /// checkpoints are compared by number.
            /// </summary>
            End = 999,
            ArbeitStarted = 100,
            PVPGuideRead = 200,
        }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);

        /// <summary>The name that is stored and sent. Two share one value, and the platform may answer either.</summary>
        public static string GetName(Type type) =>
            type == Type.EnhancementSelected ? nameof(Type.EnhancementSelected) : type.ToString();
    }

    public static class PrologueStory
    {
        public enum Type { First = 1, Second, Third }

        /// <summary>
        /// Second gives 9011002; a value outside the three members throws instead of yielding a
        /// stage.
        /// </summary>
        public static long GetPrologueStoryStageId(Type type) => type switch
        {
            Type.First => 9011001,
            Type.Second => 9011002,
            Type.Third => 9011003,
            _ => throw new InvalidOperationException($"unsupported prologue story. : {type}"),
        };
    }

    public static class BattleStage
    {
        public enum Type { Stage1 = 1, Stage2 }
    }
}
