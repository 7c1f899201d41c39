namespace Engine;

/// <summary>
/// What all events share: listeners wired by the scene run before those added in code, in order, each guarded; those whose
/// component is gone are skipped. A listener may add and remove listeners meanwhile.
/// </summary>
public abstract class EventBase<T> where T : Delegate
{
    T[] listeners = [];
    int wired;

    /// <summary>For scenes and templates.</summary>
    public void Wire(T listener)
    {
        listeners = [.. listeners[..wired], listener, .. listeners[wired..]];
        wired++;
    }

    public void Add(T listener) => listeners = [.. listeners, listener];

    public void Remove(T listener)
    {
        var index = Array.LastIndexOf(listeners, listener);
        if (index < 0) return;
        listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
        if (index < wired) wired--;
    }

    /// <summary>Removes the listeners added in code.</summary>
    public void RemoveAll() => listeners = listeners[..wired];

    public int Count => listeners.Length;

    protected void Each<TArguments>(TArguments arguments, Action<T, TArguments> call)
    {
        foreach (var listener in listeners)
        {
            if (!Listener.IsAlive(listener)) continue;
            try { call(listener, arguments); }
            catch (Exception error) { Log.Exception(error); }
        }
    }
}

public sealed class GameEvent : EventBase<Action>
{
    public void Invoke() => Each(0, static (listener, _) => listener());
}

public sealed class GameEvent<T> : EventBase<Action<T>>
{
    public void Invoke(T value) => Each(value, static (listener, v) => listener(v));
}

public sealed class GameEvent<T1, T2> : EventBase<Action<T1, T2>>
{
    public void Invoke(T1 a, T2 b) => Each((a, b), static (listener, v) => listener(v.a, v.b));
}

public sealed class GameEvent<T1, T2, T3> : EventBase<Action<T1, T2, T3>>
{
    public void Invoke(T1 a, T2 b, T3 c) => Each((a, b, c), static (listener, v) => listener(v.a, v.b, v.c));
}

public sealed class GameEvent<T1, T2, T3, T4> : EventBase<Action<T1, T2, T3, T4>>
{
    public void Invoke(T1 a, T2 b, T3 c, T4 d) => Each((a, b, c, d), static (listener, v) => listener(v.a, v.b, v.c, v.d));
}
