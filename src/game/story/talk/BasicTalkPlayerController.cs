using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A window in which somebody speaks: it opens, writes the words letter by letter and tells when all of them are there.</summary>
public abstract partial class BasicTalkPlayerController : VeskaBehaviour
{
    /// <summary>What opening and closing take at most.</summary>
    const float animationSeconds = 0.3f;

    internal SceneObject wordsPanel = null!;
    internal SceneObject? namePanel;
    internal Label wordsText = null!;
    internal Label? nameText;

    /// <summary>Seconds from one letter to the next; 0 shows the whole text at once.</summary>
    internal float wordInterval;

    string name = "";
    TaggedWords? words;
    Animator? uiAnimator;
    /// <summary>Open since an earlier line.</summary>
    bool visibility;
    FrameTask? reveal, pendingStart, pendingClose;

    /// <summary>True until the whole line is there.</summary>
    public bool Talking { get; private set; }

    /// <summary>Called each time a line is complete. To be set before `Talk`, and to be cleared by whoever set it.</summary>
    [Unsaved] public Action? OnDisplayFinishHander { get; set; }

    protected override void Awake()
    {
        Initialize();
        uiAnimator = GetComponent<Animator>();
    }

    public virtual void Initialize()
    {
        Reset();
        ClosePanels();
    }

    public virtual void Talk(string words) => Talk("", words);

    /// <summary>A line that is still being written is dropped without notice.</summary>
    public virtual void Talk(string? name, string words)
    {
        StopReveal();
        TalkBlank();
        OnTalk();
        (Talking, this.name, this.words) = (true, name ?? "", new(words));
        wordsPanel.Active = true;
        if (namePanel != null) namePanel.Active = !name.IsNullOrEmpty();
        if (uiAnimator == null || visibility)
        {
            Begin();
            return;
        }
        pendingClose?.Stop();
        // One line may follow another's closing in the same frame.
        uiAnimator.ResetTrigger("Hide");
        uiAnimator.SetTrigger("Show");
        pendingStart = WaitAction(animationSeconds, Begin);
    }

    void Begin()
    {
        visibility = true;
        if (wordInterval > 0)
        {
            reveal = StartTask(Reveal());
            return;
        }
        Talking = false;
        OnDisplayStart();
        ShowAll();
        OnDisplayFinish();
    }

    IEnumerator Reveal()
    {
        OnDisplayStart();
        ShowName();
        var start = Time.Now;
        // By the clock, so that the text keeps step with the voice on slow machines too.
        for (var i = 1; i <= words!.Length;)
        {
            i = Math.Clamp((int)((Time.Now - start) / wordInterval + 1.001), i, words.Length);
            wordsText.Text = words.Get(i);
            i++;
            yield return Wait.Seconds(start + (i - 1) * wordInterval - Time.Now);
        }
        Talking = false;
        reveal = null;
        OnDisplayFinish();
    }

    void ShowAll()
    {
        ShowName();
        wordsText.Text = words!.GetAll();
    }

    void ShowName()
    {
        if (nameText != null) nameText.Text = name;
    }

    /// <summary>Shows the rest of the line at once.</summary>
    public void SkipGradientTalk()
    {
        if (!Talking || wordInterval <= 0) return;
        StopReveal();
        ShowAll();
        Talking = false;
        OnDisplayFinish();
    }

    /// <summary>Empties the window and leaves it open.</summary>
    public void TalkBlank()
    {
        if (nameText != null) nameText.Text = "";
        wordsText.Text = "";
    }

    public void Close()
    {
        OnClose();
        Reset();
        if (uiAnimator == null)
        {
            ClosePanels();
            return;
        }
        uiAnimator.ResetTrigger("Show");
        uiAnimator.SetTrigger("Hide");
        pendingClose?.Stop();
        pendingClose = WaitAction(animationSeconds, ClosePanels);
    }

    void Reset()
    {
        StopReveal();
        name = "";
        words = null;
        Talking = false;
        visibility = false;
    }

    void StopReveal()
    {
        reveal?.Stop();
        pendingStart?.Stop();
        (reveal, pendingStart) = (null, null);
    }

    void ClosePanels()
    {
        wordsPanel.Active = false;
        if (namePanel != null) namePanel.Active = false;
    }

    protected virtual void OnTalk() { }
    protected virtual void OnClose() { }
    protected virtual void OnDisplayStart() { }
    protected virtual void OnDisplayFinish() => OnDisplayFinishHander?.Invoke();

    /// <summary>For the end of a window's own closing animation.</summary>
    [ClipHandler]
    public virtual void OnAnimatorUIHide() { }
}
