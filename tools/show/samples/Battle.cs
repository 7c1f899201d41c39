namespace Tessin.Show;

static partial class Samples
{
    /// The first battle of all, or another: Quest.QUEST_STAGE=1004. With a lesson's number it is a lesson.
    static void Battle()
    {
        if (Memory.Exists(Keys.Battle.TUTORIAL_BATTLE_STAGE)) return;
        var stage = Memory.PopLoad<QuestStage>(Keys.Quest.QUEST_STAGE).GetOrElse(() => FirstBattle);
        KeptPlayer.Await("The battle", done => SceneComponentManager.Get<QuestStageTransactionService>().Start(new(stage, Rows<UserTeamMember>(3), new None<OtherUser>(), new None<Users.Relationship.Type>()), done));
    }

    static BattleMember Fighter => new(Row<UserTeamMember>(), Row<UserTeamMember>(), BattleMember.Type.Player, 1);

    static void Fill(StatusUIController status) => status.Initialize(Fighter);
    static void Fill(TurnCellBgUIController ground) => ground.SetTarget(ground.RectTransform!);
    static void Fill(TargetMarkUIController mark) => mark.Set(Elements.Type.Fire, Elements.Type.Air, withCircle: true);
}
