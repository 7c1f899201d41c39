using System.Text.RegularExpressions;
using Tessin.PlayTests;
using Tessin.Server;

namespace Tessin.Monkey;

/// <summary>Where something is spent, chosen or sent, and what comes by itself: chance alone would seldom get there.</summary>
sealed partial class Monkey
{
    /// <summary>What leads on in it, step by step, how it begins, and what does the most harm when it goes wrong there.</summary>
    sealed record Occasion(string Name, string[] Way, Action Begin, Fault Worst = Fault.None);

    const long storyBefore = 1001, stage = 1002;

    /// <summary>A newcomer reads her first story before.</summary>
    static bool HasComeToBattles => ApplicationComponentManager.Get<UserQuestStageProgresses>().IsCleared(storyBefore);

    /// <summary>Most faults show only where an answer is late or lost, or another device was quicker.</summary>
    static readonly Fault[] troubles = [Fault.None, Fault.Unheard, Fault.Forestalled, Fault.Slow];

    /// <summary>All come once before any comes again, each time with another trouble.</summary>
    readonly Queue<(Occasion, Fault)> coming = new();
    int round;

    /// <summary>How often all have come and gone.</summary>
    public int Rounds => coming.Count > 0 || haste > 0 || lost != null ? round - 1 : round;

    (Occasion, Fault) NextOccasion()
    {
        if (coming.Count == 0)
        {
            var all = Occasions.Where(one => Regex.IsMatch(one.Name, only))
                .Select(one => (one, troubles[(Array.IndexOf(troubles, one.Worst) + round) % troubles.Length])).ToArray();
            round++;
            random.Shuffle(all);
            foreach (var one in all) coming.Enqueue(one);
        }
        return coming.Dequeue();
    }

    IEnumerable<Occasion> Occasions =>
    [
        // What leads into battles suffers from late answers, all else from lost ones.
        .. from aim in Life.Aims
           where aim.Way is not []
           select new Occasion($"{aim.Screen}: {aim.Way[^1]}", aim.Way, () => Open(aim.Screen), aim.Screen is "QuestTeamSupporterSelect" or "PVP" ? Fault.Slow : Fault.Unheard),
        new("A card may evolve", ["進化$", "Face"], () => Open("TeamEdit")),
        .. from place in (string[])["Contact", "Home"]
           select new Occasion($"Pages turn in {place}", [], () => Open(place)),
        .. from place in (string[])["Profile", "Growth", "StorySelect"]
           select new Occasion($"Heroines take turns in {place}", [], () => PlayAbout(place, "NextButton|PreviousButton")),
        new("Something to play about with", [], () => PlayAbout(random.GetItems(places, 1)[0])),
        new("Presents wait", ["プレゼント", "受取|受け取る", "はい|閉じる"], () => Open("Home"), Fault.Unheard),
        new("Somebody asks for friendship", ["承認待ち", "承認$", "はい|閉じる"], () =>
        {
            FriendService.ReserveUpdate();
            Open("Friend", BeAsked);
        }, Fault.Unheard),
        new("A shift ends", ["FinishButton", "閉じる"], () => Open("Arbeit", EndShift), Fault.Forestalled),
        new("A season has ended", ["閉じる|Ok"], () =>
        {
            new PVPService().DeleteGetUserPVP();
            Open("PVP", EndSeason);
        }, Fault.Unheard),
        new("A story", ["NextButton|LogButton|AutoButton", "閉じる", "スキップ"], () =>
        {
            var heroines = ApplicationComponentManager.Get<UserCharacters>().FindAll();
            var heroine = heroines[random.Next(heroines.Count)];
            ApplicationMemoryStorageManager.Instance.Save(Keys.Story.USER_CHARACTER, heroine);
            ApplicationMemoryStorageManager.Instance.Save(Keys.Story.CHARACTER_LOVE_STORY,
                ApplicationComponentManager.Get<CharacterLoveStories>().FindByCharacterId(heroine.CharacterId)[0]);
            Open("Story");
        }),
        new("A battle", ["MenuButton|SpeedButton|AutoButton", "戦闘離脱|もどる"], () => Fight(auto: false, battle =>
        {
            // The next blows decide.
            BattleTests.Exhaust(battle.PlayerTeam, 1);
            Win(battle);
        })),
        new("A battle is lost", [], () => Fight(auto: true, battle => BattleTests.Exhaust(battle.PlayerTeam, 0))),
        new("A battle is won", ["ScreenButton"], () => Fight(auto: true, Win)),
        new("A battle was cut off", ["PressButton"], () =>
        {
            Fight(auto: true);
            trouble = Fault.None;
            Open("Title");
        }),
        new("A match is won", [], () =>
        {
            Arrange(Refresh);
            BattleTests.Challenge(new(() => Wait(1)), Win);
        }),
    ];

    /// <summary>Without any blow the victory wouldn't count.</summary>
    static void Win(BattleSituation battle)
    {
        foreach (var wave in battle.Waves) BattleTests.Exhaust(wave.EnemyTeam, 1);
    }

    void Fight(bool auto, Action<BattleSituation>? change = null)
    {
        if (!HasComeToBattles)
        {
            Open("QuestTop");
            return;
        }
        Arrange(call =>
        {
            Refresh(call);
            // As if for the first time: that brings rewards.
            Forget(call.Db);
            Forget(DBStorageManager.Instance.DB);
        });
        BattleTests.Sortie(new(() => Wait(1)), stage, auto, change);

        static void Forget(Database db) => db.Execute($"UPDATE {nameof(UserQuestStageProgress)} SET CompletedCount = 0 WHERE QuestStageId = ?", stage);
    }

    static void Refresh(PlayerCall call) => (call.Player.Stamina, call.Player.ArenaTicket) = (100, 3);

    static void BeAsked(PlayerCall call)
    {
        var stranger = call.Db.First<Server.Player>(
            "IsMadeUp AND NOT IsNPC AND Id NOT IN (SELECT FriendId FROM Friendship WHERE UserId = ?) AND Id NOT IN (SELECT UserId FROM Petition)", call.Player.Id);
        if (stranger != null) call.Db.Add(new Petition { UserId = stranger.Id, TargetId = call.Player.Id, Time = call.Now });
    }

    /// <summary>While the player looks on.</summary>
    static void EndShift(PlayerCall call)
    {
        // The guide has the first one in hand.
        if (!Tutorials.IsOver(call.Db, call.Player.Id, UserTutorialStatuses.Kind.Type.Shop)) return;
        var (places, heroines) = (call.Mine<UserShopJobSpace>(), call.Mine<UserCharacter>());
        var place = places[0];
        if (place.UserCharacterId == 0) place.UserCharacterId = heroines.First(heroine => !places.Exists(other => other.UserCharacterId == heroine.Id)).Id;
        (place.ShopJobShiftId, place.ShopJobEndTime) = (call.Master.All<ShopJobShift>()[0].Id, call.Now.AddSeconds(3));
        call.Db.Update(place);
    }

    static void EndSeason(PlayerCall call) =>
        call.Db.Add(new Standing { UserId = call.Player.Id, Season = call.Now.AddDays(-8), Point = 500, Wins = 3, BestClass = 1 });
}
