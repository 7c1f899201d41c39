using System.Buffers.Binary;
using System.Globalization;

namespace Tessin;

/// <summary>
/// What all stored rows share. A row's public read-write properties are its columns unless marked with `Ignore`;
/// its fields and automatic properties are what travels and is saved in record files.
/// </summary>
[CamelCaseKeys]
public abstract class KeyedEntity
{
    public const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    [PrimaryKey]
    public long Id { get; set; }

    public static DateTime ParseDate(string date) => DateTime.ParseExact(date, DateFormat, CultureInfo.InvariantCulture);
    public static string ParseDate(DateTime date) => date.ToString(DateFormat);
    protected DateTime Parse(string date) => ParseDate(date);
    protected string Parse(DateTime date) => ParseDate(date);

    /// <summary>Enciphers the bytes of a column; every tag makes a key of its own.</summary>
    protected internal static byte[] Encrypt(byte[] bytes, string tag) => ColumnCipher.Current.Encrypt(bytes, tag);
    protected internal static byte[] Decrypt(byte[] bytes, string tag) => ColumnCipher.Current.Decrypt(bytes, tag);

    // A row names the tags of its enciphered columns by small numbers; the tags themselves are secrets.
    // public byte[] EncLevel { get => Encipher(Level, 1); set => Level = DecipherInt(value, 1); }
    protected static byte[] Encipher(int value, int tag)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        return Encrypt(bytes, ColumnCipher.Current.Tag(tag));
    }

    protected static byte[] Encipher(long value, int tag)
    {
        var bytes = new byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        return Encrypt(bytes, ColumnCipher.Current.Tag(tag));
    }

    protected static int DecipherInt(byte[] bytes, int tag) => BinaryPrimitives.ReadInt32LittleEndian(Decrypt(bytes, ColumnCipher.Current.Tag(tag)));
    protected static long DecipherLong(byte[] bytes, int tag) => BinaryPrimitives.ReadInt64LittleEndian(Decrypt(bytes, ColumnCipher.Current.Tag(tag)));
}
