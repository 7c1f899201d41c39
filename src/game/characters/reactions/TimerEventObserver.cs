using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Lets a heroine do something when the player leaves her alone, again and again, and at last changes her mood.</summary>
public sealed class TimerEventObserver : HomeEventObserver
{
    internal float monitorInterval = 0.1f;

    List<WaitTimeline> waitTimelines = [];
    FrameTask? monitor;

    public override void Play()
    {
        base.Play();
        waitTimelines = [];
        if (plan.timerStateChange is { } change && !change.state.IsNullOrEmpty())
            waitTimelines.Add(new(change.seconds, isDue =>
            {
                if (isDue(change.seconds)) RaiseStateChangeEvent(change.state);
            }));
        if (plan.timerReactions is { Count: > 0 } reactions)
            waitTimelines.Add(new(reactions.Max(r => r.seconds), isDue =>
            {
                if (reactions.Find(r => isDue(r.seconds)) is { } reaction && DrawRandomAction(reaction.actions) is { } action) RaiseCharacterActionEvent(action);
            }));
        monitor = StartTask(Monitor(waitTimelines));
    }

    public override void Stop()
    {
        base.Stop();
        monitor?.Stop();
    }

    /// <summary>Something else has happened: she waits anew.</summary>
    public void OnOtherCharacterActionEvent(CharacterAction action)
    {
        if (!IsPlaying) return;
        foreach (var timeline in waitTimelines) timeline.ResetTime();
    }

    IEnumerator Monitor(List<WaitTimeline> timelines)
    {
        for (var prevTime = Time.RealNow; ;)
        {
            var now = Time.RealNow;
            foreach (var timeline in timelines) timeline.AddTime((float)(now - prevTime));
            prevTime = now;
            foreach (var timeline in timelines)
            {
                timeline.RaiseEvent();
                // A change of mood has begun another watch; nothing of the old plan may follow it.
                if (!IsPlaying || timelines != waitTimelines) yield break;
            }
            foreach (var timeline in timelines)
                if (timeline.IsEnd) timeline.ResetTime();
            yield return Wait.Seconds(monitorInterval);
        }
    }

    /// <summary>Idle time that begins anew at its end. Whoever is told asks whether a moment has just passed.</summary>
    sealed class WaitTimeline(float maxSeconds, Action<Func<float, bool>> raise)
    {
        float prevWaitTime, currentWaitTime;

        public bool IsEnd => currentWaitTime >= maxSeconds;

        public void AddTime(float time) => (prevWaitTime, currentWaitTime) = (currentWaitTime, currentWaitTime + time);
        public void ResetTime() => prevWaitTime = currentWaitTime = 0;
        public void RaiseEvent() => raise(moment => prevWaitTime < moment && moment <= currentWaitTime);
    }
}
