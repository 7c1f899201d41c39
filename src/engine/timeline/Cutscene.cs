namespace Engine;

/// <summary>Plays the items of the track groups below it, in game time. However long a step is, each item fires once, in order of time.</summary>
[Late(LateStage.Scale)]
public sealed class Cutscene : Behaviour
{
    /// <summary>In order of time, from the first movement to the end.</summary>
    Entry[]? entries;
    readonly List<Action> writeBacks = [];
    float time;

    /// <summary>In seconds.</summary>
    public float Duration { get; set; }
    public bool IsSkippable { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Raised when it begins at its start, once a frame when all is in its place, and at its end, also after a skip.</summary>
    public GameEvent Started { get; } = new();
    public GameEvent Updated { get; } = new();
    public GameEvent Finished { get; } = new();

    public float RunningTime
    {
        get => time;
        set
        {
            Prepare();
            if (value >= time) Forward(Math.Min(value, Duration));
            else Back(Math.Max(value, 0));
        }
    }

    public void Play()
    {
        if (IsPlaying) return;
        Prepare();
        IsPlaying = true;
        if (time == 0) Started.Invoke();
        // What happens at the beginning is seen in the first picture.
        if (IsPlaying) Forward(time);
    }

    /// <summary>Ends it where it is; the finished event doesn't come.</summary>
    public void Stop()
    {
        if (entries == null) return;
        IsPlaying = false;
        End();
    }

    public void Skip()
    {
        if (!IsSkippable || !IsPlaying) return;
        Forward(Duration);
        Finish();
    }

    protected override void Update()
    {
        if (IsPlaying) Forward(Math.Min(time + Time.Delta, Duration));
    }

    protected override void LateUpdate()
    {
        if (!IsPlaying) return;
        Updated.Invoke();
        if (time >= Duration) Finish();
    }

    void Finish()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        End();
        Finished.Invoke();
    }

    // What items changed for the time of the scene goes back before anybody hears of the end.
    void End()
    {
        var over = entries!;
        (entries, time) = (null, 0);
        // The last first, as with all that is undone.
        foreach (var entry in over.Reverse())
        {
            entry.Ended = true;
            if (entry.Fired) Guard.Run(() => entry.Item.OnStop(entry.Group.Actor));
        }
        for (var i = writeBacks.Count - 1; i >= 0; i--) Guard.Run(writeBacks[i]);
        writeBacks.Clear();
    }

    void Prepare()
    {
        if (entries != null) return;
        var found = new List<Entry>();
        foreach (var group in GetComponentsInChildren<TrackGroup>())
            foreach (var item in group.GetComponentsInChildren<TimelineItem>())
            {
                found.Add(new(group, item));
                if (item is IRevertible { RuntimeRevertMode: RevertMode.Revert } revertible) writeBacks.AddRange(revertible.CaptureState(group));
            }
        entries = [.. found.OrderBy(e => e.Item.FireTime)];
    }

    void Forward(float to)
    {
        var playing = entries!;
        foreach (var entry in playing)
        {
            if (entry.Item.FireTime > to) break;
            Play(entry, to);
            // An item may stop the whole.
            if (entries != playing) return;
        }
        time = to;
    }

    static void Play(Entry entry, float to)
    {
        if (!entry.Fired)
        {
            entry.Fired = true;
            Guard.Run(() => entry.Item.OnFire(entry.Group.Actor));
        }
        if (entry.Ended || entry.Item.Length <= 0) return;
        var within = to - entry.Item.FireTime;
        Guard.Run(() => entry.Item.OnProgress(entry.Group.Actor, Math.Min(within, entry.Item.Length)));
        if (entry.Ended || within < entry.Item.Length) return;
        entry.Ended = true;
        Guard.Run(() => entry.Item.OnEnd(entry.Group.Actor));
    }

    void Back(float to)
    {
        var playing = entries!;
        foreach (var entry in playing.Reverse())
        {
            if (!entry.Fired) continue;
            if (entry.Item.FireTime <= to)
            {
                // One that was over and goes on at that time begins anew.
                if (entry.Ended && to < entry.Item.FireTime + entry.Item.Length) entry.Fired = entry.Ended = false;
                continue;
            }
            entry.Fired = entry.Ended = false;
            Guard.Run(() => entry.Item.OnReverse(entry.Group.Actor));
            if (entries != playing) return;
        }
        Forward(to);
    }

    sealed class Entry(TrackGroup group, TimelineItem item)
    {
        public readonly TrackGroup Group = group;
        public readonly TimelineItem Item = item;
        public bool Fired, Ended;
    }
}
