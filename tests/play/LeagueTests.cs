/*
 * Plays the league from its PVP screen in two ways: one goes through rewards, teams and goods to a
 * rival, the other through the ranking and its rewards. Both call ReadGuide first, because the
 * buttons they need may not be reachable before the guide is over. The battle isn't fought; the
 * first test ends when its screen has come.
 */
using Engine;

namespace Tessin.PlayTests;

/// <summary>The league, from the standing to a rival.</summary>
public class LeagueTests : PlayTest
{
    [DrawnFact]
    public void A_rival_is_challenged_with_a_chosen_team() => PlayAt("PVP", player =>
    {
        ReadGuide(player);
        player.Shoot("league");
        player.Tap("ClassRewardButton");
        player.Read("初めて各クラスに到達した際に獲得できます。");
        player.Shoot("league-class-rewards");
        player.Tap("閉じる");
        player.Tap("RivalSelectButton");
        // At least three cells have to be there.
        player.Until(() => SceneObject.FindAll<PVPTeamMemberCellController>().Count() > 2, "Rivals");
        player.Shoot("league-rivals");
        player.Tap("チーム\n編成");
        player.Until(() => player.CanTap("このチームで挑戦"), "The teams");
        player.Shoot("league-teams");
        // Its heroines can be dressed on the way.
        player.Tap("グッズ");
        player.Tap("AutoButton");
        player.Shoot("league-goods");
        player.Tap("Slot");
        player.Read("はずす");
        player.Tap("もどる");
        player.Tap("このチームで挑戦");
        // The button now says 確認 instead of 編成, which tells that a team has been chosen.
        player.Until(() => player.CanTap("チーム\n確認"), "The rivals again");
        // Cells without a rival are passed over, and the chosen cell's handler is called directly.
        SceneObject.FindAll<PVPTeamMemberCellController>().First(cell => cell.RivalUser != null).OnTapCell();
        player.Read("バトルチケットを1枚使って");
        player.Shoot("league-start");
        player.Tap("はい");
        player.Enter("Battle");
    });

    static void ReadGuide(Player player)
    {
        var guide = SceneObject.FindFirst<TutorialPVPController>()!;
        player.Until(() =>
        {
            // Ends at once where no guide is running, so it can be called in either case.
            if (!guide.IsTutorial || player.CanTap("RankingButton")) return true;
            // Press and release are a frame apart, so that the game runs once with the finger
            // down.
            Input.Press(new(360, 640));
            player.Frame();
            Input.Release();
            return false;
        }, "The end of the guide");
    }

    [DrawnFact]
    public void The_ranking_tells_of_places_and_rewards() => PlayAt("PVP", player =>
    {
        ReadGuide(player);
        player.Tap("RankingButton");
        player.Enter("PVPRanking");
        player.Until(() => SceneObject.FindAll<RankingUserCellController>().Any(), "Somebody with a place");
        player.Shoot("league-ranking");
        player.Tap("ランキング報酬");
        player.Read("1位報酬");
        player.Shoot("league-ranking-rewards");
        player.Tap("閉じる");
        player.Tap("もどる");
        player.Enter("PVP");
    });
}
