/*
 * Tries clothes on in the fitting room and moves the camera around the heroine. What is worn is
 * read from the server, which must not change before the choice is decided, while the names on
 * show change at once. Both tests open the room for character 1, and the first gives the player
 * the festive set beforehand.
 */
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>The fitting room, on the real server.</summary>
public class WardrobeTests : PlayTest
{
    /// <summary>
    /// Id finds the part on the server; No is the cloth number, which head and body share in each
    /// set.
    /// </summary>
    static readonly (long Id, int No, string Body, string Head) everyday = (101, 1, "お店のブラウス", "いつもの髪"), festive = (102, 2, "ゆかた", "花かざりのまとめ髪");

    [DrawnFact]
    public void She_is_dressed_and_keeps_it_once_it_is_decided() => PlayAt("ChangeCloth CHARACTER_ID=1", player =>
    {
        var before = Worn();
        Assert.Equal((1, 1), before);
        Assert.False(player.CanTap("これに決めた！"));
        player.Read(everyday.Body);
        player.Shoot("wardrobe-before");

        Pick(festive.No);
        // The closed curtain is awaited first, so that the button can't be taken for ready before
        // the change has begun.
        player.Until(() => Player.Sees("お着替え中"), "The closed curtain");
        player.Shoot("wardrobe-closed", 6);
        player.Until(() => player.CanTap("これに決めた！"), "The open curtain");
        player.Read(festive.Body);
        player.Shoot("wardrobe-body", 8);

        // A change of the head has no reaction; she still acts on her own afterwards.
        player.Tap("髪・かざり");
        player.Read(everyday.Head);
        Pick(festive.No);
        player.Until(() => player.CanTap("これに決めた！"), "The open curtain");
        player.Read(festive.Head);
        player.Shoot("wardrobe-head");
        Assert.True(SceneObject.FindFirst<TimerEventObserver>()!.IsPlaying);

        player.Tap("もどる");
        player.Read("着替えを反映させずに戻ります。");
        player.Tap("いいえ");
        // Two changes are on show by now, yet the server still has the old clothes.
        Assert.Equal(before, Worn());
        player.Tap("これに決めた！");
        player.Enter("Profile");
        Assert.Equal((festive.No, festive.No), Worn());

        void Pick(int no) => player.Touch(SceneObject.FindAll<ChangeClothItemController>().First(item => item.GetClothNo() == no).button);
        (int, int) Worn()
        {
            var mine = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(1).Get().Id;
            var she = OnServer(db => db.First<UserCharacter>("Id = ?", mine)!);
            return (she.HeadClothNo, she.BodyClothNo);
        }
    }, call =>
    {
        // Added only if the player has no such part, so no second row arises.
        if (call.Db.First<UserCharacterPart>("UserId = ? AND CharacterPartId = ?", call.Player.Id, festive.Id) == null)
            call.Db.Add(new UserCharacterPart { UserId = call.Player.Id, CharacterPartId = festive.Id, GotTime = call.Now });
    });

    [DrawnFact]
    public void Fingers_go_around_her_but_not_from_the_lists_nor_below() => PlayAt("ChangeCloth CHARACTER_ID=1", player =>
    {
        var camera = Camera.Main!.Transform;
        var start = camera.Position;
        player.Drag(new(400, 260), new(200, 0));
        Assert.Equal(start, camera.Position);
        player.Drag(new(400, 800), new(200, 0));
        // The same drag as before, begun at 800 instead of 260, must move the camera sideways by
        // more than 0.5.
        Assert.True(Math.Abs(camera.Position.X - start.X) > 0.5f, $"The camera has stayed at {camera.Position}.");
        // Tries both directions, since only one of them could carry the camera too low. The 0.001
        // leaves room for rounding.
        foreach (var way in (int[])[300, -300])
        {
            player.Drag(new(400, 800), new(0, way));
            Assert.True(camera.Forward.Y <= 0.001f, "The camera looks up at her.");
        }
        Input.Turn(3);
        player.Frame();
        player.Shoot("wardrobe-near");
    });
}
