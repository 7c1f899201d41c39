namespace Tessin;

/// <summary>A plain number or flag handed back by a callback, so that the typed forms of `Option` and the lists can be told apart.</summary>
public abstract class WrappedStruct<T>
{
    public T Value { get; }
    protected WrappedStruct(T value) => Value = value;
}

public sealed class WrappedInt(int value) : WrappedStruct<int>(value);
public sealed class WrappedLong(long value) : WrappedStruct<long>(value);
public sealed class WrappedFloat(float value) : WrappedStruct<float>(value);
public sealed class WrappedBool(bool value) : WrappedStruct<bool>(value);

public static class StructUtil
{
    public static WrappedInt Wrap(int value) => new(value);
    public static WrappedLong Wrap(long value) => new(value);
    public static WrappedFloat Wrap(float value) => new(value);
    public static WrappedBool Wrap(bool value) => new(value);
}
