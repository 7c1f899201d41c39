/*
 * Finds by reflection every concrete table and record file in the game's assembly, fills one
 * sample for each, saves it, ends the loop and compares what is read back. Sample builds the
 * object, Value picks a distinct value for each property, and Values lists them for comparison. A
 * new table or file class is therefore tested without being named here.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tessin.Tests;

/// <summary>Everything the game keeps, written and read again after a restart.</summary>
public class StorageTests : GameTest
{
    public static TheoryData<Type> Tables => All(typeof(DBDaoBase<>));
    public static TheoryData<Type> RecordFiles => All(typeof(FileDaoBase<>));

    [Theory, MemberData(nameof(Tables))]
    public void Every_table_keeps_its_rows(Type table)
    {
        var type = Kept(table, typeof(DBDaoBase<>))!;
        // The row type is known only at run time, so the calls are bound dynamically.
        dynamic access = Activator.CreateInstance(table)!;
        dynamic row = Sample(type);
        access.CreateTable(false);
        access.InsertOrUpdate(row);
        Engine.Loop.End();

        Assert.Equal(Values(row), Values(access.FindById(row.Id).Get()));
        Assert.Equal(Values(row), Values(Packer.Unpack(type, Packer.Pack(row))!));
    }

    [Theory, MemberData(nameof(RecordFiles))]
    public void Every_record_file_keeps_its_record(Type file)
    {
        dynamic access = Activator.CreateInstance(file)!;
        dynamic record = Sample(Kept(file, typeof(FileDaoBase<>))!);
        access.Save(record);
        Engine.Loop.End();

        object loaded = access.Load().Get();
        // Being another object proves that the record came from the file and not from memory. The
        // packed bytes are compared next, since that covers nested values without needing Equals.
        Assert.NotSame(record, loaded);
        Assert.Equal(Packer.Pack(record), Packer.Pack(loaded));
    }

    /// <summary>
    /// Kept climbs the whole chain of base classes, so classes that derive indirectly are found as
    /// well.
    /// </summary>
    static TheoryData<Type> All(Type access) => new(typeof(KeyedEntity).Assembly.GetTypes().Where(type => !type.IsAbstract && Kept(type, access) is not null));

    /// <summary>What a table or record file holds.</summary>
    static Type? Kept(Type? type, Type access) => type is null ? null
        : type.IsGenericType && type.GetGenericTypeDefinition() == access ? type.GetGenericArguments()[0]
        : Kept(type.BaseType, access);

    static object Sample(Type type)
    {
        // A list file gets one sample element, because an empty list would prove nothing about its
        // items.
        if (type.IsAssignableTo(typeof(IList)))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            list.Add(Sample(type.GetGenericArguments()[0]));
            return list;
        }
        // No constructor runs, so properties left out by Plain keep the default of their type.
        var record = RuntimeHelpers.GetUninitializedObject(type);
        var number = 1;
        foreach (var property in Plain(type))
            property.SetValue(record, Value(Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType, number++));
        return record;
    }

    /// <summary>
    /// The number makes neighbours differ, so mixed-up columns are noticed: 3 gives 名前3, second 3
    /// and false. A long lies above 32 bits to reveal a cut. The number is also the second of a
    /// date, so it must stay below 60.
    /// </summary>
    static object Value(Type type, int number) =>
        type == typeof(string) ? "名前" + number
        : type == typeof(DateTime) ? new DateTime(2017, 3, 5, 7, 8, number)
        : type == typeof(long) ? (1L << 40) + number
        : type == typeof(bool) ? number % 2 == 0
        : type.IsEnum ? Enum.ToObject(type, number)
        : Convert.ChangeType(number, type);

    /// <summary>The enciphered columns are another form of plain properties, which are read instead.</summary>
    static IEnumerable<PropertyInfo> Plain(Type type) =>
        type.GetProperties().Where(p => p.SetMethod is { IsPublic: true } && (p.PropertyType.IsValueType || p.PropertyType == typeof(string)));

    static List<(string, object?)> Values(object row) => [.. Plain(row.GetType()).Select(p => (p.Name, p.GetValue(row)))];
}
