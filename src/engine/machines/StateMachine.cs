using System.Collections;

namespace Engine;

/// <summary>
/// A scene's course of steps: states that call the game's operations, and events that lead from one to the next.
///
///     stage.AddComponent&lt;StateMachine>().Define("Wait", m => m
///         .State("Wait").On("TAP", "Account")
///         .State("Account").Branch(title.ExistsAccount, yes: "Login", no: "SignUp")
///         .State("Login").Call(title.Login).On("OK", "Data"));
///
/// An event sent from inside a state's own call is taken after that call. One that the state doesn't know is dropped.
/// </summary>
public sealed class StateMachine : Behaviour
{
    static readonly List<StateMachine> running = [];

    readonly Dictionary<string, State> states = [];
    readonly Dictionary<string, (string Target, bool EndsTasks)> anywhere = [];
    readonly Queue<string> events = new();
    readonly List<FrameTask> steps = [];
    string first = "";
    State? current;
    bool busy;

    /// <summary>The machines at work in the loaded scenes.</summary>
    public static IReadOnlyList<StateMachine> Running => running;

    public string CurrentState => current?.Name ?? "";

    public bool IsStopped { get; private set; }

    public StateMachine Define(string start, Action<Outline> describe)
    {
        first = start;
        describe(new Outline(this));
        Expect("start", first);
        foreach (var way in anywhere.Values) Expect("anywhere", way.Target);
        foreach (var state in states.Values)
            foreach (var target in state.Targets) Expect(state.Name, target);
        return this;
    }

    void Expect(string from, string to)
    {
        if (!states.ContainsKey(to)) throw new ArgumentException($"State '{from}' leads to '{to}', which doesn't exist.");
    }

    public void Send(string name)
    {
        if (IsStopped || destroyed || current == null) return;
        events.Enqueue(name);
        Work();
    }

    /// <summary>Ends the machine for good, with the tasks of its steps.</summary>
    public void Stop()
    {
        IsStopped = true;
        events.Clear();
        EndSteps();
        running.Remove(this);
    }

    protected override void OnEnable()
    {
        if (!IsStopped) running.Add(this);
    }

    protected override void OnDisable() => running.Remove(this);

    // Updates come after all starts, so the first state finds its scene ready.
    protected override void Update()
    {
        if (current != null || IsStopped) return;
        Enter(first);
        Work();
    }

    void Work()
    {
        if (busy) return;
        while (!IsStopped && !busy && events.TryDequeue(out var name))
        {
            if (current!.Events.TryGetValue(name, out var target)) Enter(target);
            else if (anywhere.TryGetValue(name, out var way))
            {
                if (way.EndsTasks) EndSteps();
                Enter(way.Target);
            }
        }
    }

    void EndSteps()
    {
        foreach (var step in steps.ToArray()) step.Stop();
        steps.Clear();
    }

    void Enter(string? name)
    {
        while (name != null && !IsStopped)
        {
            var state = current = states[name];
            name = null;
            busy = true;
            try
            {
                foreach (var call in state.Calls) call();
                var task = state.Task == null ? null : StartTask(state.Task());
                if (task is { Done: false })
                {
                    steps.RemoveAll(s => s.Done);
                    steps.AddRange([task, StartTask(Follow(state, task))]);
                }
                // An event that the state's own calls have sent leads away first.
                else if (!events.TryPeek(out var sent) || !state.Events.ContainsKey(sent)) name = state.Next?.Invoke();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
            finally
            {
                busy = false;
            }
        }
    }

    IEnumerator Follow(State state, FrameTask task)
    {
        yield return task;
        // An event may have led elsewhere meanwhile; the task still ran to its end.
        if (ReferenceEquals(current, state) && !IsStopped && state.Next?.Invoke() is { } next)
        {
            Enter(next);
            Work();
        }
    }

    sealed class State(string name)
    {
        public string Name => name;
        public readonly List<Action> Calls = [];
        public readonly Dictionary<string, string> Events = [];
        public readonly List<string> Targets = [];
        public Func<IEnumerator>? Task;
        public Func<string?>? Next;
    }

    /// <summary>Describes the states one after another.</summary>
    public sealed class Outline(StateMachine machine)
    {
        State state = new("");

        public Outline State(string name)
        {
            machine.states.Add(name, state = new(name));
            return this;
        }

        /// <summary>Calls an operation on entering the state.</summary>
        public Outline Call(Action operation)
        {
            state.Calls.Add(operation);
            return this;
        }

        /// <summary>Runs a task on entering the state; what follows by itself waits for its end.</summary>
        public Outline Run(Func<IEnumerator> task)
        {
            state.Task = task;
            return this;
        }

        public Outline On(string name, string target)
        {
            state.Events.Add(name, target);
            state.Targets.Add(target);
            return this;
        }

        /// <summary>Goes on by itself once the state's calls and task are over.</summary>
        public Outline Then(string target)
        {
            state.Next = () => target;
            state.Targets.Add(target);
            return this;
        }

        public Outline Branch(Func<bool> test, string yes, string no)
        {
            state.Next = () => test() ? yes : no;
            state.Targets.AddRange([yes, no]);
            return this;
        }

        /// <summary>Goes on by a value; one that isn't listed stays in the state.</summary>
        public Outline Branch<T>(Func<T> value, params (T Value, string Target)[] ways) where T : notnull
        {
            state.Next = () =>
            {
                var now = value();
                foreach (var way in ways)
                    if (way.Value.Equals(now)) return way.Target;
                return null;
            };
            state.Targets.AddRange(ways.Select(w => w.Target));
            return this;
        }

        /// <summary>An event that counts in every state that doesn't know it itself. It can end the tasks of earlier steps.</summary>
        public Outline Anywhere(string name, string target, bool endsTasks = false)
        {
            machine.anywhere.Add(name, (target, endsTasks));
            return this;
        }
    }
}
