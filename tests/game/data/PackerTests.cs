/*
 * Checks how Packer turns objects into MessagePack maps and back. Records are packed and shown as
 * JSON to pin the exact layout, maps written by the MessagePack package itself are read to prove
 * tolerance of other writers, and damaged bytes must end in an ordinary exception. Record gathers
 * the kinds of members that matter in one class, and the tests use it throughout.
 */
using MessagePack;
using MessagePack.Resolvers;

namespace Tessin.Tests;

public class PackerTests
{
    public enum Colour { Red, Green = 7 }

    public interface IShape;
    public sealed class Square : IShape { public int side; }

    /// <summary>
    /// The protected field is expected in the packed map and the private one is not. Sum tells the
    /// two apart after reading: 1 + 2 = 3 on a constructed object, but 1 + 0 = 1 on one read back.
    /// </summary>
    public class Base
    {
        protected int inherited = 1;
        int hidden = 2;
        public int Sum => inherited + hidden;
    }

    public class Record : Base
    {
        public long big;
        float rate = 0.5f;
        public string? text;
        public bool flag;
        public Colour colour;
        public int[]? array;
        public List<int>? list;
        public Record? inner;
        public IShape? shape;
        public byte[]? bytes;
        public DateTime date;
        /// <summary>
        /// Left out of the map, so a record that was read has 0 here and not 5, because the
        /// initialiser doesn't run either.
        /// </summary>
        [NonSerialized] public int cache = 5;
        public int Automatic { get; set; }
        public float Rate { get => rate; set => rate = value; }
    }

    /// <summary>
    /// UserId is expected under the key userId. Derived has no setter and must not show up in the
    /// output.
    /// </summary>
    [CamelCaseKeys]
    public class Row
    {
        public long UserId { get; set; }
        public string Derived { get; } = "x";
    }

    // The package's own writer and reader, with the raw texts of old.
    static readonly MessagePackSerializerOptions old = ContractlessStandardResolver.Options.WithOldSpec(true);
    static byte[] Written(object value) => MessagePackSerializer.Serialize(value, old);
    static string Seen(object? record, bool plainLists = false) => MessagePackSerializer.ConvertToJson(Packer.Pack(record, plainLists));

    [Fact]
    public void Records_are_maps_of_their_fields()
    {
        var record = new Record
        {
            big = 1L << 40, text = "長い", colour = Colour.Green, array = [1, 300], list = new(4) { 1, 2, 3 }, bytes = [200],
            shape = new Square { side = 2 }, date = new(5, DateTimeKind.Utc), inner = null, Automatic = 9,
        };
        // The list was made with room for four, so its inner array shows a spare 0 beside _size 3,
        // and _version is written as 0 in spite of the additions. The field of interface type
        // becomes a pair of class name and map, which lets the reader find the class again.
        // Inherited fields come last.
        Assert.Equal("""
            {"big":1099511627776,"rate":0.5,"text":"長い","flag":false,"colour":{"value__":7},"array":[1,300],
            "list":{"_items":[1,2,3,0],"_size":3,"_version":0},"inner":null,"shape":["Tessin.Tests.PackerTests+Square",{"side":2}],"bytes":[200],
            "date":{"ticks":{"_ticks":5},"kind":{"value__":1}},"Automatic":9,"inherited":1}
            """.Replace("\n", ""), Seen(record));
        Assert.Equal("""{"userId":3}""", Seen(new Row { UserId = 3 }));
        // With plainLists the list is a bare array of its items, without inner array, size and
        // spare room.
        Assert.Equal("""[{"userId":3}]""", Seen(new List<Row>(8) { new() { UserId = 3 } }, plainLists: true));

        var read = Packer.Unpack<Record>(Packer.Pack(record))!;
        Assert.Equal(Seen(record), Seen(read));
        Assert.Equal((0, 1), (read.cache, read.Sum));
    }

    [Fact]
    public void What_another_writer_sends_is_read()
    {
        var text = new string('あ', 60);
        // Each entry differs from what Packer would write: a single byte for a long, a whole
        // number under the property's name Rate for a float, an enum by its name in lower case, a
        // plain array for a list and a text for bytes. The unknown key has a nested value that
        // must be skipped entirely, or the keys after it would be misread.
        var read = Packer.Unpack<Record>(Written(new Dictionary<string, object?>
        {
            ["big"] = (byte)7, ["Rate"] = 2, ["text"] = text, ["colour"] = "green", ["unknown"] = new object[] { 1, new Dictionary<string, int> { ["x"] = 1 } },
            ["list"] = new[] { 1, 2 }, ["inner"] = new Dictionary<string, object?> { ["flag"] = true, ["text"] = null }, ["bytes"] = "AB",
        }))!;
        Assert.Equal((7, 2f, text, Colour.Green, true), (read.big, read.Rate, read.text, read.colour, read.inner!.flag));
        Assert.Equal([1, 2], read.list!);
        Assert.Equal([65, 66], read.bytes!);
        // No constructor has run.
        Assert.Equal(0, read.inner.Rate);
        Assert.Null(Packer.Unpack<Record>(new byte[] { 0xc0 }));
    }

    /// <summary>
    /// Each entry pairs a label, used only in the failure message, with the bytes to read.
    /// </summary>
    public static TheoryData<string, byte[]> Bad => new()
    {
        { "too long a list", [0x81, 0xa4, .. "list"u8, 0xdd, 0x7f, 0xff, 0xff, 0xff, 1] },
        { "too long a text", [0x81, 0xa4, .. "text"u8, 0xdb, 0x7f, 0xff, 0xff, 0xff, 1] },
        { "more items than there are", [0x81, 0xa4, .. "list"u8, 0x82, 0xa6, .. "_items"u8, 0x91, 1, 0xa5, .. "_size"u8, 2] },
        { "fewer than none", [0x81, 0xa4, .. "list"u8, 0x82, 0xa6, .. "_items"u8, 0x91, 1, 0xa5, .. "_size"u8, 0xff] },
        { "nested for ever", [.. Enumerable.Range(0, 100000).SelectMany(_ => (byte[])[0x81, 0xa5, .. "inner"u8])] },
        { "nested in what nobody reads", [0x81, 0xa1, (byte)'?', .. Enumerable.Repeat((byte)0x91, 100000)] },
        { "an unknown class", [0x81, 0xa5, .. "shape"u8, 0x92, 0xad, .. "System.Object"u8, 0x80] },
        { "another kind of value", [0x81, 0xa4, .. "list"u8, 0xa1, (byte)'x'] },
        { "cut off", [0x81, 0xa4] },
    };

    [Theory, MemberData(nameof(Bad))]
    public void Bad_data_is_an_ordinary_error(string what, byte[] data)
    {
        // Xunit.Record is written in full because Record alone means the nested class here. An
        // overflow of the stack could not be caught at all, so the deeply nested cases pass only
        // if the reader stops by itself.
        var error = Xunit.Record.Exception(() => Packer.Unpack<Record>(data));
        Assert.True(error is MessagePackSerializationException or EndOfStreamException, $"{what}: {error}");
    }
}
