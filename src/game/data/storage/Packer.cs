/*
 * Turns objects into MessagePack bytes and back by walking them recursively. `Packer` picks a
 * `Shape` by a value's runtime type when writing and by the declared type when reading; the shape
 * handles that one value and calls `Packer` again for what lies inside, so nil and nesting depth
 * are dealt with in one place. When writing interface fields, `RecordShape` picks the shape by the
 * field's type instead, so that the class name is recorded. Shapes are cached and shared between
 * threads; the state of a run travels in the reader or writer and in `depth`.
 */
using System.Buffers;
using System.Collections;
using System.Collections.Concurrent;
using MessagePack;

namespace Tessin;

/// <summary>
/// Records as MessagePack: in record files and in the server's answers. An object is a map of its fields (see
/// `RecordShape`), texts keep the old raw forms. Reading runs no constructor: what a map lacks stays zero, false or null.
/// </summary>
public static class Packer
{
    /// <summary>Received data may nest on purpose until the program's stack is full.</summary>
    const int deepestNesting = 100;

    /// <summary>
    /// Building a shape takes reflection, and for an interface a scan of its assembly. Two threads
    /// may build the same one at once; `GetOrAdd` keeps one, and either would do, since shapes
    /// don't change.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Shape> shapes = new();

    /// <summary>A server writes lists as plain arrays and bytes as a text; record files keep list objects. Both can be read.</summary>
    public static byte[] Pack(object? record, bool plainLists = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        // The old format has no binary type, so a block of bytes comes out in the raw text form,
        // which `ArrayShape.Read` accepts for `byte[]`.
        var writer = new MessagePackWriter(buffer) { OldSpec = true };
        Write(ref writer, record, plainLists, 0);
        // The writer holds bytes back until it is flushed; without this the buffer could lack the
        // end of the record.
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    public static T? Unpack<T>(ReadOnlyMemory<byte> bytes) => (T?)Unpack(typeof(T), bytes);

    /// <summary>
    /// The given type decides how the bytes are understood. Nil gives null, and reading stops after
    /// the first complete value.
    /// </summary>
    public static object? Unpack(Type type, ReadOnlyMemory<byte> bytes)
    {
        var reader = new MessagePackReader(bytes);
        return Read(ref reader, type, 0);
    }

    /// <summary>
    /// Nil costs no level. As the runtime type counts, an object held in a field of a base class is
    /// written with the fields of its own class.
    /// </summary>
    internal static void Write(ref MessagePackWriter writer, object? value, bool plainLists, int depth)
    {
        if (value is null) writer.WriteNil();
        else ShapeOf(value.GetType()).Write(ref writer, value, plainLists, Deeper(depth));
    }

    internal static object? Read(ref MessagePackReader reader, Type type, int depth) =>
        reader.TryReadNil() ? null : ShapeOf(type).Read(ref reader, Deeper(depth));

    /// <summary>
    /// Passes over one value. Arrays and maps are walked here and not left to `reader.Skip()`, so
    /// that unwanted data obeys the same depth limit as wanted data.
    /// </summary>
    internal static void Skip(ref MessagePackReader reader, int depth)
    {
        switch (reader.NextMessagePackType)
        {
            case MessagePackType.Array:
                for (var left = reader.ReadArrayHeader(); left > 0; left--) Skip(ref reader, Deeper(depth));
                break;
            case MessagePackType.Map:
                // A map of 3 entries holds 6 values, keys included. The count is a `long` because
                // doubling a large header could overflow an `int`.
                for (var left = 2L * reader.ReadMapHeader(); left > 0; left--) Skip(ref reader, Deeper(depth));
                break;
            default:
                reader.Skip();
                break;
        }
    }

    /// <summary>
    /// The outermost value comes in with 0 and goes on with 1, so 100 levels pass and the 101st
    /// throws. A number or text inside a record counts as a level too.
    /// </summary>
    static int Deeper(int depth) => depth < deepestNesting ? depth + 1 : throw new MessagePackSerializationException("The data is nested too deeply.");

    /// <summary>
    /// The order matters: `DateTime` must be found among the plain types, and enums, arrays and
    /// lists caught, before `RecordShape` takes whatever is left. A nullable type can use its inner
    /// shape because null is gone by then. The nested `ShapeOf` call is allowed, as `GetOrAdd` runs
    /// its factory outside its locks.
    /// </summary>
    internal static Shape ShapeOf(Type type) => shapes.GetOrAdd(type, static type =>
        Shape.OfPlain(type) is { } plain ? plain
        : Nullable.GetUnderlyingType(type) is { } inner ? ShapeOf(inner)
        : type.IsEnum ? new EnumShape(type)
        : type.IsArray ? new ArrayShape(type.GetElementType()!)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? new ListShape(type)
        : type.IsInterface ? new InterfaceShape(type)
        : new RecordShape(type));
}

/// <summary>How values of one type are written and read; null is dealt with before.</summary>
abstract class Shape
{
    /// <summary>
    /// `depth` already counts the value at hand; a shape passes it on unchanged and `Packer` adds
    /// the next level.
    /// </summary>
    public abstract void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth);
    public abstract object? Read(ref MessagePackReader reader, int depth);

    /// <summary>
    /// `Action` and `Func` have no `ref` parameters, and progress made in a copy of the reader or
    /// writer would be lost.
    /// </summary>
    delegate void PlainWrite<T>(ref MessagePackWriter writer, T value);
    delegate T PlainRead<T>(ref MessagePackReader reader);

    sealed class Plain<T>(PlainWrite<T> write, PlainRead<T> read) : Shape
    {
        public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth) => write(ref writer, (T)value);
        public override object? Read(ref MessagePackReader reader, int depth) => read(ref reader);
    }

    static readonly Dictionary<Type, Shape> plain = new()
    {
        [typeof(bool)] = new Plain<bool>((ref w, v) => w.Write(v), (ref r) => r.ReadBoolean()),
        [typeof(byte)] = new Plain<byte>((ref w, v) => w.Write(v), (ref r) => r.ReadByte()),
        [typeof(int)] = new Plain<int>((ref w, v) => w.Write(v), (ref r) => r.ReadInt32()),
        [typeof(long)] = new Plain<long>((ref w, v) => w.Write(v), (ref r) => r.ReadInt64()),
        [typeof(ulong)] = new Plain<ulong>((ref w, v) => w.Write(v), (ref r) => r.ReadUInt64()),
        [typeof(float)] = new Plain<float>((ref w, v) => w.Write(v), (ref r) => r.ReadSingle()),
        [typeof(double)] = new Plain<double>((ref w, v) => w.Write(v), (ref r) => r.ReadDouble()),
        [typeof(string)] = new Plain<string>((ref w, v) => w.Write(v), (ref r) => r.ReadString()!),
        [typeof(DateTime)] = new DateShape(),
    };

    public static Shape? OfPlain(Type type) => plain.GetValueOrDefault(type);
}

/// <summary>A date travels as its ticks and its kind, each in a map of its own.</summary>
sealed class DateShape : Shape
{
    /// <summary>
    /// These field names are the keys in the data, so renaming one changes the format. A UTC date
    /// becomes { "ticks": { "_ticks": n }, "kind": { "value__": 1 } }, four levels deep with the
    /// number.
    /// </summary>
    sealed class Span { public long _ticks; }
    sealed class Date { public Span? ticks; public DateTimeKind kind; }

    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        var date = (DateTime)value;
        Packer.Write(ref writer, new Date { ticks = new() { _ticks = date.Ticks }, kind = date.Kind }, plainLists, depth);
    }

    public override object Read(ref MessagePackReader reader, int depth)
    {
        // `Packer.Read` has ruled out nil at this position, so the result can't be null. A missing
        // "ticks" gives the earliest date, a missing "kind" an unspecified one.
        var date = (Date)Packer.Read(ref reader, typeof(Date), depth)!;
        return new DateTime(date.ticks?._ticks ?? 0, date.kind);
    }
}

/// <summary>{ "value__": number }; a server may send the name instead.</summary>
sealed class EnumShape(Type type) : Shape
{
    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        writer.WriteMapHeader(1);
        writer.Write("value__");
        writer.Write(Convert.ToInt64(value));
    }

    public override object Read(ref MessagePackReader reader, int depth)
    {
        // Upper and lower case are alike here; a name the enum lacks throws.
        if (reader.NextMessagePackType == MessagePackType.String) return Enum.Parse(type, reader.ReadString()!, true);
        // Stays 0 if the map has no "value__". The number isn't compared with the enum's members,
        // so an unknown one is kept.
        long number = 0;
        for (var left = reader.ReadMapHeader(); left > 0; left--)
            if (reader.ReadString() == "value__") number = reader.ReadInt64();
            else Packer.Skip(ref reader, depth);
        return Enum.ToObject(type, number);
    }
}

sealed class ArrayShape(Type element) : Shape
{
    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        // Without `plainLists` a `byte[]` is written as an array of numbers like any other.
        if (plainLists && value is byte[] bytes)
        {
            writer.Write(bytes);
            return;
        }
        var array = (Array)value;
        writer.WriteArrayHeader(array.Length);
        foreach (var item in array) Packer.Write(ref writer, item, plainLists, depth);
    }

    public override object Read(ref MessagePackReader reader, int depth)
    {
        // Packed bytes inside a record may come as a raw text form.
        if (element == typeof(byte) && reader.NextMessagePackType is MessagePackType.String or MessagePackType.Binary)
            return (reader.NextMessagePackType == MessagePackType.Binary ? reader.ReadBytes() : reader.ReadStringSequence())!.Value.ToArray();
        var array = Array.CreateInstance(element, reader.ReadArrayHeader());
        // A nil item leaves its place at the element type's default, such as 0 or null.
        for (var i = 0; i < array.Length; i++)
            if (Packer.Read(ref reader, element, depth) is { } item) array.SetValue(item, i);
        return array;
    }
}

/// <summary>{ "_items": the elements and fillers up to the capacity, "_size": their number, "_version": a counter without meaning }</summary>
sealed class ListShape(Type type) : Shape
{
    readonly Type element = type.GetGenericArguments()[0];
    readonly object? filler = type.GetGenericArguments()[0] is { IsValueType: true } value ? Activator.CreateInstance(value) : null;

    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        var list = (IList)value;
        // Three numbers in a list of capacity 4 give "_items" [a, b, c, 0] and "_size" 3. With
        // `plainLists` both counts are equal, so no filler is written.
        var capacity = plainLists ? list.Count : (int)type.GetProperty("Capacity")!.GetValue(list)!;
        if (!plainLists)
        {
            writer.WriteMapHeader(3);
            writer.Write("_items");
        }
        writer.WriteArrayHeader(capacity);
        foreach (var item in list) Packer.Write(ref writer, item, plainLists, depth);
        for (var i = list.Count; i < capacity; i++) Packer.Write(ref writer, filler, plainLists, depth);
        if (plainLists) return;
        writer.Write("_size");
        writer.Write(list.Count);
        writer.Write("_version");
        writer.Write(0);
    }

    public override object Read(ref MessagePackReader reader, int depth)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        if (reader.NextMessagePackType == MessagePackType.Array)
        {
            Fill(ref reader, list, depth);
            return list;
        }
        // "_size" may come before "_items", so it is applied only after the loop. If it is
        // missing, the list ends up empty.
        var size = 0;
        for (var left = reader.ReadMapHeader(); left > 0; left--)
            switch (reader.ReadString())
            {
                // The guard consumes a nil while testing for it. The bare "_items" case below must
                // then do nothing, since a skip would swallow the next key.
                case "_items" when !reader.TryReadNil(): Fill(ref reader, list, depth); break;
                case "_size": size = reader.ReadInt32(); break;
                case "_items": break;
                default: Packer.Skip(ref reader, depth); break;
            }
        // Four items with size 3 lose the last one, the filler; a size beyond the items read is
        // refused.
        if (size < 0 || size > list.Count) throw new MessagePackSerializationException($"A list of {list.Count} items can't hold {size}.");
        while (list.Count > size) list.RemoveAt(list.Count - 1);
        return list;
    }

    void Fill(ref MessagePackReader reader, IList list, int depth)
    {
        // Adding null to a list of value types through `IList` throws, so a nil item becomes the
        // filler.
        for (var left = reader.ReadArrayHeader(); left > 0; left--) list.Add(Packer.Read(ref reader, element, depth) ?? filler);
    }
}

/// <summary>[class name, value]. The name comes from outside, so it only chooses among this program's own classes that fit.</summary>
sealed class InterfaceShape(Type type) : Shape
{
    /// <summary>
    /// Abstract and open generic classes can't be created, so they are left out. A class must live
    /// in the interface's own assembly to be readable.
    /// </summary>
    readonly Dictionary<string, Type> classes = type.Assembly.GetTypes()
        .Where(t => t is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && t.IsAssignableTo(type))
        .ToDictionary(t => t.FullName!);

    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        writer.WriteArrayHeader(2);
        writer.Write(value.GetType().FullName);
        Packer.Write(ref writer, value, plainLists, depth);
    }

    public override object? Read(ref MessagePackReader reader, int depth)
    {
        // The name is read only after the header has proved to be 2, and an unlisted one throws
        // before any object is made.
        if (reader.ReadArrayHeader() != 2 || !classes.TryGetValue(reader.ReadString() ?? "", out var found))
            throw new MessagePackSerializationException($"There is no such {type.Name}.");
        return Packer.Read(ref reader, found, depth);
    }
}
