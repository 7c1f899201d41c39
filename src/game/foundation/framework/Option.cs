namespace Tessin;

/// <summary>
/// The answer of a lookup that may miss: `Some` with a value (null included) or `None`.
/// Two options are never equal by what they hold. New code says `T?` instead; `OrNull` and `Option.Of` lead from one to the other.
/// </summary>
public abstract class Option<T>
{
    public abstract bool IsDefined { get; }
    public abstract T Get();
    public abstract T GetOrElse(T value);
    public abstract T GetOrElse(Func<T> elser);

    // These convert the held value through its text, so a held "12" is a number here.
    public abstract int GetOrElse(Func<WrappedInt> elser);
    public abstract long GetOrElse(Func<WrappedLong> elser);
    public abstract float GetOrElse(Func<WrappedFloat> elser);
    public abstract bool GetOrElse(Func<WrappedBool> elser);

    public abstract bool Exists(Func<T, bool> checker);
    public abstract Option<T> Filter(Func<T, bool> filter);
    public abstract void Each(Action<T> action);
    public void ForEach(Action<T> action) => Each(action);
    public abstract Option<V> Map<V>(Func<T, V> func);
    public Option<int> Map(Func<T, WrappedInt> func) => Map(v => func(v).Value);
    public Option<long> Map(Func<T, WrappedLong> func) => Map(v => func(v).Value);
    public Option<float> Map(Func<T, WrappedFloat> func) => Map(v => func(v).Value);
    public Option<bool> Map(Func<T, WrappedBool> func) => Map(v => func(v).Value);
    public abstract Option<V> FlatMap<V>(Func<T, Option<V>> func);

    /// <summary>Demands the value; without an error of the caller's own a missing one is "Option is Empty".</summary>
    public abstract T GetOrException(Exception? exception = null);
}

public sealed class Some<T>(T value) : Option<T>
{
    public override bool IsDefined => true;
    public override T Get() => value;
    public override T GetOrElse(T other) => value;
    public override T GetOrElse(Func<T> elser) => value;
    public override int GetOrElse(Func<WrappedInt> elser) => int.Parse(Text);
    public override long GetOrElse(Func<WrappedLong> elser) => long.Parse(Text);
    public override float GetOrElse(Func<WrappedFloat> elser) => float.Parse(Text);
    public override bool GetOrElse(Func<WrappedBool> elser) => bool.Parse(Text);
    public override bool Exists(Func<T, bool> checker) => checker(value);
    public override Option<T> Filter(Func<T, bool> filter) => filter(value) ? this : new None<T>();
    public override void Each(Action<T> action) => action(value);
    public override Option<V> Map<V>(Func<T, V> func) => new Some<V>(func(value));
    public override Option<V> FlatMap<V>(Func<T, Option<V>> func) => func(value);
    public override T GetOrException(Exception? exception = null) => value;

    string Text => value!.ToString()!;
}

public sealed class None<T> : Option<T>
{
    public override bool IsDefined => false;
    public override T Get() => throw new InvalidOperationException();
    public override T GetOrElse(T value) => value;
    public override T GetOrElse(Func<T> elser) => elser();
    public override int GetOrElse(Func<WrappedInt> elser) => elser().Value;
    public override long GetOrElse(Func<WrappedLong> elser) => elser().Value;
    public override float GetOrElse(Func<WrappedFloat> elser) => elser().Value;
    public override bool GetOrElse(Func<WrappedBool> elser) => elser().Value;
    public override bool Exists(Func<T, bool> checker) => false;
    public override Option<T> Filter(Func<T, bool> filter) => this;
    public override void Each(Action<T> action) { }
    public override Option<V> Map<V>(Func<T, V> func) => new None<V>();
    public override Option<V> FlatMap<V>(Func<T, Option<V>> func) => new None<V>();
    public override T GetOrException(Exception? exception = null) => throw exception ?? new InvalidOperationException("Option is Empty");
}

/// <summary>Makes options without naming their type.</summary>
public static class Option
{
    public static Option<T> Some<T>(T value) => new Some<T>(value);

    /// <summary>None for null.</summary>
    public static Option<T> Of<T>(T? value) where T : class => value is null ? new None<T>() : new Some<T>(value);

    /// <summary>Null for none.</summary>
    public static T? OrNull<T>(this Option<T> option) where T : class? => option.IsDefined ? option.Get() : null;
}
