/*
 * Shows one helper in the supporter list: the base class takes care of the member's frame, and
 * this class adds the player's name, rank, greeting, relationship, points and last login.
 * Initialize has to run before SetDisplay, which reads OtherUser. Taps on the snap frame and on
 * the head band both end in OnClickPlate, which hands over the whole cell, so the list can tell
 * from OtherUser who was chosen.
 */
using Engine;

namespace Tessin;

/// <summary>Somebody who would help, with the member that would come along.</summary>
public sealed class QuestOtherUserCellController : TeamEditFormationDetailFrameController
{
    internal Label nickNameText = null!, greetText = null!, rankText = null!, friendPointText = null!, loginTimeText = null!;
    /// <summary>Friend, followed, follower.</summary>
    internal Image[] relationshipTypeImages = [];
    internal Button plateButton = null!;

    /// <summary>
    /// Hides the base handler of the same name. Code that holds the cell as its base type would set
    /// that other property, which OnClickPlate here does not call.
    /// </summary>
    [Unsaved] public new Action<QuestOtherUserCellController>? OnClickPlateHandler { get; set; }

    public Button PlateButton => plateButton;
    public OtherUser OtherUser { get; private set; } = null!;

    public void Initialize(OtherUser otherUser)
    {
        Initialize(otherUser.UserTeamMember, null, TeamEditConst.FrameType.Member1, TeamEditConst.SnapFrameType.NonSelected);
        OtherUser = otherUser;
        OnSelectedSnapFrameHandler = _ => OnClickPlate();
    }

    public override void SetDisplay()
    {
        base.SetDisplay();
        (nickNameText.Text, rankText.Text, greetText.Text) = (OtherUser.Nickname, $"{OtherUser.Rank}", OtherUser.GreetingMessage);
        // The relationship values count from 1 and the images from 0: value 2 lights image 1, and
        // value 0 lights none.
        for (var i = 0; i < relationshipTypeImages.Length; i++) relationshipTypeImages[i].SceneObject.Active = i == (int)OtherUser.RelationshipType - 1;
        (friendPointText.Text, loginTimeText.Text) = ($"+{OtherUser.RelationshipPoint}", OtherUser.GetLastAccessedTime());
    }

    public override void OnClickPlate() => OnClickPlateHandler?.Invoke(this);

    public static readonly Template Template = Ui.Template<QuestOtherUserCellController>("QuestOtherUserCell", 1024, 388, (cell, ui) =>
    {
        var line = ui.Neighbour();
        cell.Drive(line.Frame);
        cell.plateButton = line.Frame.Button;
        // The head is as good as what stands below.
        line.Band.Pressable<Button>(SEKey.SE_common001, givesWay: false).Clicked.Wire(cell.OnClickPlate);
        cell.nickNameText = line.Name;
        cell.rankText = line.Rank;
        cell.loginTimeText = line.LastSeen;
        cell.greetText = line.Greeting;
        // The order of the words must follow the relationship values, as SetDisplay finds the flag
        // by index. They share one spot because at most one is active.
        cell.relationshipTypeImages = [.. ((string[])["フレンド", "フォロー中", "フォロワー"]).Select(word => line.Band.Flag(word).At(Anchor.TopRight, 20, 12))];
        var points = line.Band.Row(8, Anchor.Right).At(Anchor.TopRight, 24, 64);
        var style = Look.Number.Sized(28).In(Palette.MintDark);
        cell.friendPointText = points.Text(style);
        points.Text(style, "フレンドPt");
    });
}
