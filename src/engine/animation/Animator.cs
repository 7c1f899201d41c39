/*
 * Drives state machines, one per layer of a controller, and writes the blended result onto the
 * object's nodes. Set stores parameters; once a frame StepAll lets each running animator take
 * transitions, advance its layers, blend them over the rest pose, apply that and only then raise
 * clip events. Each LayerRun keeps its state, clip time and the last blended pose, from which the
 * next state fades in. Asking for a state or time after a change takes transitions early, and
 * AskedIn keeps the step of that frame from moving the layer again.
 */
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Plays a controller on the object and what hangs below it. In a frame it moves after the tasks and before the late
/// updates, one transition a layer at most. Popups and the like run on real time.
/// </summary>
public sealed class Animator : Behaviour
{
    static readonly List<Animator> running = [];
    /// <summary>
    /// Index of the animator being stepped, -1 outside StepAll; OnDisable shifts it when the list
    /// shrinks.
    /// </summary>
    static int stepping = -1;
    /// <summary>
    /// Remembers misses as null too, so reflection searches once for each type and method name.
    /// </summary>
    static readonly Dictionary<(Type, string), MethodInfo?> handlers = [];

    AnimationController? controller;
    LayerRun[] layers = [];
    /// <summary>
    /// Leads from a parameter's name to its index, which is the same in `parameters` and in the
    /// controller's list.
    /// </summary>
    readonly Dictionary<string, int> names = [];
    float[] parameters = [];
    readonly HashSet<int> spent = [];
    Pose? pose;
    /// <summary>
    /// Numbers of all slots in one row, each slot beginning at its `At`; textures have one place a
    /// slot instead.
    /// </summary>
    float[] values = [];
    Texture?[] textures = [];
    /// <summary>
    /// Set by Set and cleared by TakeTransitions, so that questions without a change before them
    /// cost no search.
    /// </summary>
    bool changed;

    /// <summary>May be replaced at any time, also by none; the new one starts in its first states.</summary>
    public AnimationController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            names.Clear();
            parameters = [.. value?.Parameters.Select(p => p.Default) ?? []];
            for (var i = 0; i < parameters.Length; i++) names[value!.Parameters[i].Name] = i;
            // Fresh runs have no state yet; the next TakeTransitions enters the first one of each
            // layer.
            layers = [.. value?.Layers.Select(l => new LayerRun(l)) ?? []];
            pose?.LookAgain();
        }
    }

    public float Speed { get; set; } = 1;
    public bool RealTime { get; set; }

    public void SetTrigger(string name) => Set(name, 1);
    /// <summary>Takes back one that hasn't been used yet.</summary>
    public void ResetTrigger(string name) => Set(name, 0);
    public void SetBool(string name, bool value) => Set(name, value ? 1 : 0);
    public void SetInt(string name, int value) => Set(name, value);
    public void SetFloat(string name, float value) => Set(name, value);
    public bool GetBool(string name) => Get(name) != 0;
    public int GetInt(string name) => (int)Get(name);
    public float GetFloat(string name) => Get(name);

    /// <summary>
    /// All kinds are held as floats: bools as 0 or 1, whole numbers exactly up to 16,777,216. An
    /// unknown name only warns.
    /// </summary>
    void Set(string name, float value)
    {
        if (!names.TryGetValue(name, out var index))
        {
            Log.Warning($"[Animator] {SceneObject.Name} has no parameter '{name}'.");
            return;
        }
        parameters[index] = value;
        changed = true;
    }

    float Get(string name)
    {
        if (names.TryGetValue(name, out var index)) return parameters[index];
        Log.Warning($"[Animator] {SceneObject.Name} has no parameter '{name}'.");
        return 0;
    }

    /// <summary>The state of a layer. What was set just before already counts.</summary>
    public string CurrentState(int layer = 0) => Present(layer)?.State?.Name ?? "";

    /// <summary>1 when the clip has run once; goes on above that.</summary>
    public float NormalizedTime(int layer = 0) => Present(layer)?.Share ?? 0;

    /// <summary>
    /// A layer above the last gives null, which callers turn into "" or 0; negative numbers aren't
    /// caught.
    /// </summary>
    LayerRun? Present(int layer)
    {
        if (changed && IsActiveAndEnabled) TakeTransitions(asked: true);
        return layer < layers.Length ? layers[layer] : null;
    }

    /// <summary>Jumps to a state at once, in all layers that have it or in one.</summary>
    public void Play(string state, int layer = -1, float normalizedTime = 0)
    {
        var found = false;
        for (var i = 0; i < layers.Length; i++)
        {
            if (layer >= 0 && i != layer || !layers[i].States.TryGetValue(state, out var target)) continue;
            Enter(layers[i], target, 0);
            // At 0 the jump is left out, so that Heard stays at -1 and events at the very start
            // are still raised.
            if (normalizedTime != 0) layers[i].JumpTo(normalizedTime);
            found = true;
        }
        if (!found) Log.Warning($"[Animator] {SceneObject.Name} has no state '{state}'.");
    }

    protected override void OnEnable()
    {
        // Layers begin again in their first states, but parameters keep what was set.
        foreach (var layer in layers) layer.Reset();
        running.Add(this);
    }

    protected override void OnDisable()
    {
        // The animator must be in the list, as RemoveAt(-1) throws. If index 1 leaves while 2 is
        // being stepped, the former 3 moves to 2; `stepping` falls to 1 and the loop's increment
        // lands on it.
        var at = running.IndexOf(this);
        running.RemoveAt(at);
        // Nobody behind it is passed over.
        if (at <= stepping) stepping--;
    }

    internal static void StepAll()
    {
        // Count is read anew each round, so one enabled during the pass is still stepped in it.
        for (stepping = 0; stepping < running.Count; stepping++)
        {
            var animator = running[stepping];
            try { animator.Step(animator.RealTime ? Time.RealDelta : Time.Delta); }
            catch (Exception error) { Log.Exception(error); }
        }
        stepping = -1;
    }

    /// <summary>
    /// Comes after the scenes are cleared in Loop.End; an animator disabled later would no longer
    /// find itself in the list.
    /// </summary>
    internal static void Clear() => running.Clear();

    void Step(float seconds)
    {
        if (controller == null || destroyed) return;
        pose ??= new Pose(Transform);
        TakeTransitions(asked: false);
        seconds *= Speed;
        foreach (var layer in layers) layer.Advance(seconds);
        Blend();
        pose.Apply(values, textures);
        // Events come last, when the pose is in place, because a handler may call Play or replace
        // the controller. The loop goes on over the array it began with.
        foreach (var layer in layers) RaiseEvents(layer);
    }

    /// <summary>
    /// At most one a layer in each step. Whoever asks for the state after setting something sees it changed at once, and the
    /// next step leaves it there.
    /// </summary>
    void TakeTransitions(bool asked)
    {
        changed = false;
        spent.Clear();
        foreach (var layer in layers)
        {
            // A layer needs at least one state, or this throws.
            if (layer.State == null) Enter(layer, layer.Definition.States[0], 0);
            // If a task asks in frame 100 and the layer moves, AskedIn is 100 and this frame's
            // step passes the layer by. Triggers set after that stay pending.
            if (layer.AskedIn == Time.Frame || Choose(layer) is not { } way) continue;
            // Only triggers of a transition really taken are collected; others stay set until one
            // uses them or ResetTrigger takes them back.
            foreach (var condition in way.When ?? [])
                if (names.TryGetValue(condition.Parameter, out var index) && controller!.Parameters[index].Kind == ParameterKind.Trigger) spent.Add(index);
            Enter(layer, layer.States[way.To], way.Fade);
            if (asked) layer.AskedIn = Time.Frame;
        }
        // A trigger may move several layers; then it is used up.
        foreach (var index in spent) parameters[index] = 0;
    }

    /// <summary>
    /// The first match in list order wins. Share is that of the last step, as time advances later:
    /// with a clip of 2 seconds, an ExitTime of 0.75 is met from 1.5 seconds on.
    /// </summary>
    Transition? Choose(LayerRun layer)
    {
        foreach (var way in layer.State!.Transitions)
            if ((way.ExitTime is not { } exit || layer.Share >= exit) && Holds(way, out _)) return way;
        // Without the check of the target, a bool that stays set would restart its own state in
        // every frame.
        foreach (var way in layer.Definition.Anywhere)
            if (Holds(way, out var triggered) && (triggered || way.To != layer.State.Name)) return way;
        return null;
    }

    /// <summary>
    /// No conditions hold at once, an unknown parameter never does. `triggered` counts only when
    /// the result is true, since it may be set before a later condition fails.
    /// </summary>
    bool Holds(Transition way, out bool triggered)
    {
        triggered = false;
        foreach (var condition in way.When ?? [])
        {
            if (!names.TryGetValue(condition.Parameter, out var index)) return false;
            var value = parameters[index];
            var holds = condition.Compare switch
            {
                Compare.Equal => value == condition.Value,
                Compare.NotEqual => value != condition.Value,
                Compare.Greater => value > condition.Value,
                _ => value < condition.Value,
            };
            if (!holds) return false;
            triggered |= controller!.Parameters[index].Kind == ParameterKind.Trigger;
        }
        return true;
    }

    void Enter(LayerRun layer, AnimationState state, float fade)
    {
        AnimationClip? clip = null;
        // With its clip missing the state is entered all the same and moves nothing, like one
        // without a clip.
        if (state.Clip != null && !controller!.Clips.TryGetValue(state.Clip, out clip))
            Log.Warning($"[Animator] The clip '{state.Clip}' of '{controller.Name}' is missing.");
        layer.Enter(state, clip, fade);
    }

    void Blend()
    {
        // Binding comes before the sizes are compared, so that the arrays match the pose's slots
        // after all clips are known to it.
        foreach (var layer in layers)
            if (layer.Clip != null) layer.Slots = pose!.Bind(layer.Clip);
        if (textures.Length != pose!.SlotCount)
        {
            Array.Resize(ref values, pose.Rest.Length);
            Array.Resize(ref textures, pose.SlotCount);
        }
        // Each step starts from rest, so what no clip moves any more falls back there. Layers then
        // write over it in order.
        pose.Rest.CopyTo(values, 0);
        pose.RestTextures.CopyTo(textures, 0);
        foreach (var layer in layers) layer.Blend(pose, controller!, values, textures);
    }

    void RaiseEvents(LayerRun layer)
    {
        if (layer.Clip is not { Events.Count: > 0 } clip) return;
        // Whoever hears one may lead the layer elsewhere.
        var (from, to) = (layer.Heard, layer.Time);
        // Stored before the calls: a handler that enters a state sets Heard to -1, and writing it
        // afterwards would lose that state's first events.
        layer.Heard = to;
        foreach (var e in clip.Events)
            if (clip.Passes(e.Time, from, to)) Call(e);
    }

    void Call(ClipEvent e)
    {
        var found = false;
        foreach (var component in SceneObject.GetComponents<Component>())
        {
            var key = (component.GetType(), e.Method);
            if (!handlers.TryGetValue(key, out var method))
            {
                method = component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                    .FirstOrDefault(m => m.Name == e.Method && m.IsDefined(typeof(ClipHandlerAttribute), true));
                handlers[key] = method;
            }
            if (method == null) continue;
            found = true;
            var call = method;
            // A handler takes nothing or one string. Its own exception reaches the log unwrapped,
            // and the other components are still called.
            Guard.Run(() => call.Invoke(component, BindingFlags.DoNotWrapExceptions, null, call.GetParameters().Length == 0 ? [] : [e.Text], null));
        }
        if (!found) Log.Warning($"[Animator] Nobody on {SceneObject.Name} hears '{e.Method}'.");
    }

    /// <summary>Where a layer stands.</summary>
    sealed class LayerRun(AnimationLayer definition)
    {
        public readonly AnimationLayer Definition = definition;
        /// <summary>
        /// State names must differ within a layer, as ToDictionary throws on a duplicate.
        /// </summary>
        public readonly Dictionary<string, AnimationState> States = definition.States.ToDictionary(s => s.Name);
        public AnimationState? State;
        public AnimationClip? Clip;
        /// <summary>
        /// Runs parallel to the clip's tracks; a negative entry means the track is skipped.
        /// </summary>
        public int[] Slots = [];
        /// <summary>The time reached, and up to where events have been raised.</summary>
        public float Time, Heard;
        public int AskedIn = -1;
        float fade, faded;
        bool fresh;
        // The layer's last pose, from which it fades to the next.
        float[] last = [], from = [];
        /// <summary>
        /// Slots this layer moved in its last blend, and those it had moved when the present state
        /// was entered.
        /// </summary>
        bool[] covers = [], covered = [];

        /// <summary>
        /// Never 0, so Share can divide by it; without a clip, Share counts plain seconds.
        /// </summary>
        public float Length => Clip is { Length: > 0 } clip ? clip.Length : 1;
        public float Share => Time / Length;

        public void Reset()
        {
            State = null;
            Clip = null;
            AskedIn = -1;
            // With nothing marked as covered, the next state can't fade from a pose of before the
            // reset.
            Array.Clear(covers);
        }

        public void Enter(AnimationState state, AnimationClip? clip, float seconds)
        {
            (State, Clip, Slots) = (state, clip, []);
            Time = 0;
            // Below 0, so that an event at time 0 lies after it and is raised.
            Heard = -1;
            fade = seconds;
            faded = 0;
            fresh = true;
            (from, last) = (last, from);
            (covered, covers) = (covers, covered);
            if (last.Length != from.Length) Array.Resize(ref last, from.Length);
            if (covers.Length != covered.Length) Array.Resize(ref covers, covered.Length);
        }

        /// <summary>
        /// Heard moves along, so events that the jump skips aren't raised.
        /// </summary>
        public void JumpTo(float share) => Time = Heard = share * Length;

        public void Advance(float seconds)
        {
            // The first step shows the state's beginning.
            if (!fresh) Time += seconds * State!.Speed;
            // The fade follows the animator's speed but not the state's, which is applied to the
            // clip alone.
            faded += seconds;
            fresh = false;
        }

        public void Blend(Pose pose, AnimationController controller, float[] values, Texture?[] textures)
        {
            // Resizing keeps the numbers already there, so a fade under way goes on when slots are
            // added.
            if (covers.Length != pose.SlotCount)
            {
                Array.Resize(ref last, values.Length);
                Array.Resize(ref from, values.Length);
                Array.Resize(ref covers, pose.SlotCount);
                Array.Resize(ref covered, pose.SlotCount);
            }
            Array.Clear(covers);
            var share = fade <= 0 ? 1 : Math.Clamp(faded / fade, 0, 1);
            // Eases in and out: 0.05 of 0.2 seconds is a share of 0.25, which becomes 0.0625 * 2.5
            // = 0.156.
            share = share * share * (3 - 2 * share);
            Span<float> buffer = stackalloc float[4];
            if (Clip != null)
            {
                var time = Clip.Loop && Clip.Length > 0 ? Time % Clip.Length : Math.Clamp(Time, 0, Clip.Length);
                for (var i = 0; i < Slots.Length; i++)
                {
                    if (Slots[i] < 0) continue;
                    var slot = pose[Slots[i]];
                    var track = Clip.Tracks[i];
                    covers[Slots[i]] = true;
                    if (slot.Kind == TrackKind.Texture)
                    {
                        // Textures can't be mixed, so they change at once; a name the controller
                        // lacks gives null.
                        textures[Slots[i]] = controller.Textures.GetValueOrDefault(track.Textures[track.KeyAt(time)]);
                        continue;
                    }
                    var value = buffer[..slot.Width];
                    track.Sample(time, value);
                    // Fades from the former state's pose where that moved the slot, otherwise from
                    // what the layers below have put there.
                    Mix(slot, covered[Slots[i]] ? from : values, value, share, values);
                }
            }
            // What only the former state moved goes back to what lies below.
            if (share < 1)
                for (var i = 0; i < covered.Length; i++)
                {
                    if (!covered[i] || covers[i] || pose[i].Kind == TrackKind.Texture) continue;
                    var slot = pose[i];
                    var value = buffer[..slot.Width];
                    // Copied first, because Mix writes its result into the same place of `values`.
                    values.AsSpan(slot.At, slot.Width).CopyTo(value);
                    Mix(slot, from, value, share, values);
                    // Marked so that a state entered in mid-fade goes on from this mixed value
                    // instead of jumping.
                    covers[i] = true;
                }
            values.CopyTo(last, 0);
        }

        static void Mix(Pose.Slot slot, float[] from, ReadOnlySpan<float> to, float share, float[] result)
        {
            var start = from.AsSpan(slot.At, slot.Width);
            var target = result.AsSpan(slot.At, slot.Width);
            // A quaternion and its negative are the same rotation; turning the sign takes the
            // shorter way. From (0, 0, 0, 1) to (0, 0, 0, -1) nothing moves, where a plain mix
            // would pass through zero.
            var sign = slot.Kind == TrackKind.Rotation && Vector4.Dot(new(start), new(to)) < 0 ? -1 : 1;
            for (var n = 0; n < target.Length; n++) target[n] = start[n] + (to[n] * sign - start[n]) * share;
        }
    }
}
