namespace Tessin;

/// <summary>A battle as the server opened it, kept so that it can be resumed and committed after an interruption.</summary>
[CamelCaseKeys]
public abstract class PublishedTransaction
{
    protected string expiryTime = "";

    public long Id { get; set; }
    public DateTime ExpiryTime
    {
        get => KeyedEntity.ParseDate(expiryTime);
        set => expiryTime = KeyedEntity.ParseDate(value);
    }

    public bool IsExpired(DateTime now) => ExpiryTime <= now;
}

public sealed class PublishedQuestStageTransaction : PublishedTransaction
{
    public long QuestStageId { get; set; }
    public List<FixedQuestStageWave> Waves { get; set; } = [];
    /// <summary>The server leaves it out; the client adds it before saving.</summary>
    public QuestStageTransactionService.TransactionStartRequest? StartRequest { get; set; }
}

public sealed class PublishedQuestStageTransactions : FileDaoBase<PublishedQuestStageTransaction>
{
    public override string FileName => "PublishedQuestStageTransactions";
    public override bool Crypt => true;
}

public sealed class PublishedPvpTransaction : PublishedTransaction
{
    public PublishedPvpTransaction() { }

    public PublishedPvpTransaction(long id, DateTime expiryTime) => (Id, ExpiryTime) = (id, expiryTime);
}

public sealed class PublishedPvpTransactions : FileDaoBase<PublishedPvpTransaction>
{
    public override string FileName => "PublishedPvpTransactions";
    public override bool Crypt => true;
}

public sealed partial class QuestStageTransactionService
{
    /// <summary>What the player chose when starting a stage. Saved under its own names.</summary>
    public sealed class TransactionStartRequest
    {
        readonly OtherUser? _otherUser;
        readonly int _relationshipTypeNum;

        public TransactionStartRequest(
            QuestStage questStage, List<UserTeamMember> teamMembers, Option<OtherUser> otherUser, Option<Users.Relationship.Type> relationship)
        {
            QuestStage = questStage;
            TeamMembers = teamMembers;
            _otherUser = otherUser.OrNull();
            _relationshipTypeNum = (int)relationship.GetOrElse(0);
        }

        public QuestStage QuestStage { get; private set; }
        /// <summary>The supporter's member comes last when there is a supporter.</summary>
        public List<UserTeamMember> TeamMembers { get; private set; }

        public Option<OtherUser> OtherUser => Option.Of(_otherUser);
        public Option<Users.Relationship.Type> Relationship => _relationshipTypeNum == 0
            ? new None<Users.Relationship.Type>()
            : Option.Some(Users.Relationship.GetType(_relationshipTypeNum));
        public Option<UserTeamMember> HelperMember => OtherUser.Map(_ => TeamMembers[^1]);
    }
}
