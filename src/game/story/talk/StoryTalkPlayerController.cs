using Engine;

namespace Tessin;

/// <summary>The talk window of stories and guides: it shows who speaks and when the player may go on.</summary>
public sealed class StoryTalkPlayerController : BasicTalkPlayerController
{
    internal SceneObject nextMark = null!;
    internal Sprite? characterNamePanelSprite, userNamePanelSprite;
    internal Image? namePanelImage;
    internal SpeakerPhotoController? speakerPhoto;

    public override void Initialize()
    {
        base.Initialize();
        StopArrow();
    }

    public override void Talk(string? name, string words)
    {
        if (speakerPhoto != null) speakerPhoto.Show(name);
        base.Talk(name, words);
    }

    protected override void OnTalk()
    {
        base.OnTalk();
        StopArrow();
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopArrow();
    }

    protected override void OnDisplayFinish()
    {
        // Whoever waits for something else than a tap takes the mark away again.
        StartArrow();
        base.OnDisplayFinish();
    }

    /// <summary>Between two lines: an empty window without name and mark.</summary>
    public void Rest()
    {
        TalkBlank();
        StopArrow();
        if (namePanel != null) namePanel.Active = false;
    }

    public void SetNamePanelForCharacter() => SetNamePanel(characterNamePanelSprite);
    public void SetNamePanelForUser() => SetNamePanel(userNamePanelSprite);

    void SetNamePanel(Sprite? sprite)
    {
        if (sprite != null && namePanelImage != null) namePanelImage.Sprite = sprite;
    }

    public void StartArrow() => nextMark.Active = true;
    public void StopArrow() => nextMark.Active = false;
}
