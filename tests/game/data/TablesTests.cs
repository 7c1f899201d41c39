/*
 * Writes one sample row into every table that derives directly from DBDaoBase, reads it back by
 * its id, and sends the same row through Packer. Both results are compared with the row property
 * by property. The tables are found by reflection, so each becomes a test case of its own.
 */
using System.Reflection;

namespace Tessin.Tests;

public class TablesTests : GameTest
{
    static readonly Type[] Tables = [.. typeof(KeyedEntity).Assembly.GetTypes().Where(t => !t.IsAbstract && RowOf(t) is not null)];

    public static TheoryData<Type> All => new(Tables);

    /// <summary>
    /// Looks at the direct base class only and gives null for anything else, which is also how the
    /// search above tells tables from other classes.
    /// </summary>
    static Type? RowOf(Type table) =>
        table.BaseType is { IsGenericType: true } b && b.GetGenericTypeDefinition() == typeof(DBDaoBase<>) ? b.GetGenericArguments()[0] : null;

    [Theory, MemberData(nameof(All))]
    public void Every_column_and_every_wire_value_of_a_row_comes_back(Type table)
    {
        var type = RowOf(table)!;
        dynamic dao = Activator.CreateInstance(table)!;
        dynamic row = Sample(type);
        dao.CreateTable(false);
        dao.InsertOrUpdate(row);

        Assert.Equal(Values(row), Values(dao.FindById(row.Id).Get()));
        Assert.Equal(Values(row), Values(Packer.Unpack(type, Packer.Pack(row))!));
    }

    static object Sample(Type type)
    {
        var row = Activator.CreateInstance(type)!;
        var number = 1;
        foreach (var property in Stored(type))
            property.SetValue(row, Value(Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType, number++));
        return row;
    }

    /// <summary>
    /// Integers are negative to test the sign, and longs exceed 32 bits: 2 gives -2 and 2^40 + 2. A
    /// property of another type fails loudly here, so a new kind of column can't go untested.
    /// </summary>
    static object Value(Type type, int number) =>
        type == typeof(int) ? -number
        : type == typeof(long) ? (1L << 40) + number
        : type == typeof(bool) ? number % 2 == 0
        : type == typeof(string) ? "名前" + number
        : type == typeof(DateTime) ? new DateTime(2017, 3, 5, 7, 8, number)
        : throw new InvalidOperationException($"There is no sample of {type.Name}.");

    /// The enciphered columns are another form of plain properties, which are read instead.
    static IEnumerable<PropertyInfo> Stored(Type type) =>
        type.GetProperties().Where(p => p.SetMethod is { IsPublic: true } && p.PropertyType != typeof(byte[]));

    static List<(string, object?)> Values(object row) => [.. Stored(row.GetType()).Select(p => (p.Name, p.GetValue(row)))];
}
