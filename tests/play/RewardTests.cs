/*
 * Checks the bonuses for logging in and the missions on their screens. The first test fetches the
 * bonuses itself, hands them to the screen through the memory storage and compares each page with
 * the answer; the second opens a mission and collects what can be collected.
 */
using Engine;

namespace Tessin.PlayTests;

/// <summary>What comes every day.</summary>
public class RewardTests : PlayTest
{
    [DrawnFact]
    public void Login_bonuses_are_handed_over_one_by_one() => PlayAt("ItemList", player =>
    {
        List<LoginBonusReceiveAPIFormat.LoginBonusInfo>? infos = null;
        // The answer comes later, through OnSuccess, so null means that it is still on its way.
        new LoginBonusReceiveAPIRequest { OnSuccess = (_, answer) => infos = answer.loginBonusInfos }.Send(true);
        player.Until(() => infos != null, "Today's bonuses");
        // The bonuses have to be stored before the screen is loaded, since it is given nothing
        // else to show.
        ApplicationMemoryStorageManager.Instance.Save(Keys.LoginBonus.INFOS, infos!);
        SceneTransitionManager.Instance.LoadAsync(Screens.LoginBonus);
        // This is the order expected on the screen: ignored kinds are left out, and the highest
        // DisplayOrder comes first.
        var shown = infos!.Where(info => !info.loginBonus.IsIgnoreKind).OrderByDescending(info => info.loginBonus.DisplayOrder).ToList();
        Assert.NotEmpty(shown);
        for (var i = 0; i < shown.Count; i++)
        {
            player.Until(() => player.CanTap("つぎへ"), shown[i].loginBonus.Name);
            Assert.True(Player.Sees($"{shown[i].userPresent!.Name}×{shown[i].userPresent!.RewardCount}"));
            player.Shoot($"login-{shown[i].loginBonus.Kind}");
            player.Tap("つぎへ");
        }
        player.Enter("Home");
    });

    [DrawnFact]
    public void Missions_are_explained_and_rewarded() => PlayAt("Mission", player =>
    {
        player.Shoot("missions");
        SceneObject.FindFirst<MissionCellController>()!.OnTap();
        player.Until(() => Player.Sees("閉じる"), "A popup");
        player.Shoot("mission-detail");
        player.Tap("閉じる");
        player.Tap("デイリー");
        player.Read("残り");
        player.Shoot("missions-daily");
        player.Tap("まとめて受取");
        // Either answer will do, as the test does not settle whether a reward is waiting.
        player.Until(() => Player.Sees("受け取れる報酬はありません。") || Player.Sees("報酬を受け取りました"), "An answer");
        player.Shoot("mission-rewards");
    });
}
