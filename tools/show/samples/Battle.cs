/*
 * Prepares what battle screens and popups need: a started battle, single fighters and the result
 * of a won stage. PrepareKeys finds Battle by the screen's name, and the part filler picks a Fill
 * by the component's type, so method names, private access and parameter types decide what gets
 * called. Team members come from the player's database, while the amounts and the helper are made
 * up here. The result popup and the friend request popup both draw on Victory.
 */
namespace Tessin.Show;

static partial class Samples
{
    /// <summary>The first battle of all, or another: Quest.QUEST_STAGE=1004. With a lesson's number it is a lesson.</summary>
    static void Battle()
    {
        // With a lesson's stage among the keys no battle is started, and a given QUEST_STAGE is
        // left unread.
        if (Memory.Exists(Keys.Battle.TUTORIAL_BATTLE_STAGE)) return;
        var stage = Memory.PopLoad<QuestStage>(Keys.Quest.QUEST_STAGE).GetOrElse(() => FirstBattle);
        KeptPlayer.Await("The battle", done => SceneComponentManager.Get<QuestStageTransactionService>()
            .Start(new(stage, Rows<UserTeamMember>(3), new None<OtherUser>(), new None<Users.Relationship.Type>()), done));
    }

    /// <summary>A card in battle dress at a level, with its skills as they begin.</summary>
    public static BattleMember FighterOf(CharacterCard card, int level, int position) =>
        new(new(CharacterModelLoadProfiles.Category.Character, [card.CharacterId, 9, 9]), BattleMember.Type.Player, card.Id, position, card.ElementType, level, card.GetPerformance(level),
            BattleSkill.CreateFrom([.. new[] { card.SKill1, card.SKill2, card.SKill3.OrNull() }.OfType<Skill>().Select(skill => new FixedSkill(skill, 1))]));

    /// <summary>
    /// The first team member is handed over twice, so one row in the table is enough.
    /// </summary>
    static BattleMember Fighter => new(Row<UserTeamMember>(), Row<UserTeamMember>(), BattleMember.Type.Player, 1);

    static void Fill(StatusUIController status) => status.Initialize(Fighter);
    /// <summary>
    /// The ground takes its own rectangle as target, since no other cell is on the stage.
    /// </summary>
    static void Fill(TurnCellBgUIController ground) => ground.SetTarget(ground.RectTransform!);
    static void Fill(TargetMarkUIController mark) => mark.Set(Elements.Type.Fire, Elements.Type.Air, withCircle: true);

    /// <summary>A won stage of an event, with a stranger's help.</summary>
    static QuestStageTransactionService.TransactionCommitResult Victory
    {
        // Each read queries and builds the result anew.
        get
        {
            var (team, user) = (Rows<UserTeamMember>(3), UserDataManager.Instance.CurrentUser);
            // The helper exists only in memory; five hours are counted back from the game's clock,
            // not the computer's.
            var helper = new OtherUser { Nickname = "すずらん", Rank = 48, LastAccessedTime = GameManager.Now.AddHours(-5) };
            var before = team.ConvertAll(member => member.MainUserCharacterCard.Get().UserCharacter);
            // The earlier user has 300 Exp less at the same Rank, so the result shows a gain
            // without a new rank. The characters afterwards are new objects, because `before` must
            // keep the old love levels: level 4 there becomes 5 here. An event stage has to be
            // among the first 200, or First throws.
            return new(new() { Rank = user.Rank, Exp = user.Exp - 300 }, before, new(FirstBattle, [.. team, team[0]], Option.Some(helper), Option.Some(Users.Relationship.Type.Other)), new()
            {
                user = user, gold = 1840, questPoint = 320, completeRank = "SS",
                progress = new() { QuestStageId = Rows<QuestStage>(200).First(stage => stage.Quest.CategoryType == Quests.Category.Type.Event).Id },
                memberUserCharacters = before.ConvertAll(she => new UserCharacter
                {
                    Id = she.Id, CharacterId = she.CharacterId, LoveLevel = she.LoveLevel + 1,
                    LoveExp = she.NextLoveLevel.Get().Exp + 5
                }),
                dropRewards = [.. Rows<Item>(7).Select(item => new RewardDeliverResult { Reward = Reward(id: item.Id) })],
            });
        }
    }

    static void Fill(BattleResultPopupWindow popup)
    {
        popup.Initialize(Victory);
        popup.StartTask(popup.Reflection());
    }

    static void Fill(FriendRequestPopupWindow popup)
    {
        popup.Initialize(Victory.StartRequest, new() { canFriendRequest = true });
        popup.SetDisplay();
    }

    static void Fill(ContinuePopupWindow popup) => popup.Set(2);
    static void Fill(Tessin.Battle.MenuPopupWindow popup) => popup.SetDisplay(FirstBattle.Title, new(1, 1, "", "", Rows<UserTeamMember>(3), Rows<UserTeamMember>(3)));
}
