namespace Engine;

/// <summary>The frame: starts, updates, tasks, animators, late updates, layout, drawing, end-of-frame tasks, destruction.</summary>
public static class Loop
{
    static readonly List<Behaviour> starting = [], updating = [];
    static readonly List<Behaviour>[] late = [.. Enum.GetValues<LateStage>().Select(_ => new List<Behaviour>())];

    /// <summary>Runs one frame that lasts so many real seconds.</summary>
    public static void Step(float seconds, bool seen = true)
    {
        if (Gpu.Ready) Gpu.BeginFrame();
        Time.Advance(seconds);
        Input.Step();
        MainThread.Run();
        Canvases.FitAll();
        Pointers.Step();
        Starts();
        Each(updating, b => b.CallUpdate());
        Scenes.Settle();
        FrameTasks.Step(endOfFrame: false);
        Tween.StepAll();
        Animator.StepAll();
        // What has come into being in this frame starts before its first late update.
        Starts();
        foreach (var stage in late) Each(stage, b => b.CallLateUpdate());
        Graphic.StepFades();
        Layout.Settle();
        Label.PrepareAll();
        if (seen) Picture.Draw();
        Mixer.Step(Time.RealDelta);
        FrameTasks.Step(endOfFrame: true);
        Scenes.Bury();
        Scenes.Change();
    }

    /// <summary>Ends the program's scenes; all destruction hooks run.</summary>
    public static void End()
    {
        Scenes.Clear();
        FrameTasks.Clear();
        Tween.Clear();
        Animator.Clear();
        Mixer.Clear();
        Resources.Clear();
        MainThread.Clear();
        foreach (var list in (List<Behaviour>[])[starting, updating, .. late]) list.Clear();
        Input.Reset();
        Pointers.Clear();
        Lighting.Reset();
        Time.Reset();
    }

    internal static void Add(Behaviour behaviour)
    {
        if (!behaviour.started) starting.Add(behaviour);
        if (behaviour.listed) return;
        behaviour.listed = true;
        if (behaviour.hooks.Update) updating.Add(behaviour);
        if (behaviour.hooks.LateUpdate) late[(int)behaviour.hooks.Stage].Add(behaviour);
    }

    static void Starts()
    {
        for (var i = 0; i < starting.Count; i++) starting[i].CallStart();
        starting.Clear();
    }

    static void Each(List<Behaviour> list, Action<Behaviour> call)
    {
        // Those that join in this frame begin with the next one.
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            var behaviour = list[i];
            if (!behaviour.enabledNow || behaviour.destroyed || !behaviour.started) continue;
            try { call(behaviour); }
            catch (Exception error) { Log.Exception(error); }
        }
        list.RemoveAll(b => b.destroyed);
    }
}
