/*
 * Checks TableReader on small fruit tables: parallel reads must not mix up their names, and a
 * faulty table must end in a JsonException whose message quotes the faulty entry. The Fruit and
 * Apple types at the end supply the members that the tables fill or get wrong.
 */
using System.Text.Json;
using Quennarvolt.Content.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class TableReaderTests
{
    [Fact]
    public void Several_tables_are_read_at_the_same_time()
    {
        for (int i = 0; i < 50; i++)
            Parallel.For(
                0,
                8,
                table =>
                {
                    var entries = Enumerable
                        .Range(0, 100)
                        .Select(entry => $$"""{"kind": "Apple", "_name": "{{table}}.{{entry}}"}, "{{table}}.{{entry}}" """);
                    // No options are passed, so whatever the reader shares between calls is shared
                    // by all eight tables here.
                    var fruits = TableReader.Read<Fruit[]>($"[{string.Join(',', entries)}]");
                    for (int entry = 0; entry < 100; entry++)
                        Assert.Same(fruits[entry * 2], fruits[entry * 2 + 1]);
                }
            );
    }

    /// <summary>
    /// The cases run from broken syntax through values of the wrong type and members that cannot be
    /// set to an unknown kind, a missing kind and a name that no entry has defined.
    /// </summary>
    [Theory]
    [InlineData("""[{"kind": "Apple", "_seeds": 5]""")]
    [InlineData("""[{"kind": "Apple", "_seeds": "five"}]""")]
    [InlineData("""[{"kind": "Apple", "_seeds": 2.5}]""")]
    [InlineData("""[{"kind": "Apple", "_taste": "sweet"}]""")]
    [InlineData("""[{"kind": "Apple", "_skin": "FFCC0000FF"}]""")]
    [InlineData("""[{"kind": "Apple", "_stones": 5}]""")]
    [InlineData("""[{"kind": "Apple", "_weight": 5}]""")]
    [InlineData("""[{"kind": "Stone"}]""")]
    [InlineData("""[{"_seeds": 5}]""")]
    [InlineData("""["Apple"]""")]
    public void A_mistake_is_told(string table) => Assert.ThrowsAny<JsonException>(() => TableReader.Read<Fruit[]>(table));

    [Fact]
    public void A_wrong_value_is_told_as_it_stands_in_the_table()
    {
        var mistake = Assert.ThrowsAny<JsonException>(() =>
            TableReader.Read<Fruit[]>("""[{"kind": "Apple", "_seeds": 5, "_taste": "sweet"}]""")
        );
        Assert.StartsWith("\"_taste\": \"sweet\":", mistake.Message);
    }
}

public abstract class Fruit : DataAsset;

public sealed class Apple : Fruit
{
    public enum Flavour
    {
        /// <summary>
        /// The one value of the enum, so "sweet" in a table cannot be read.
        /// </summary>
        Sour,
    }

    public int Seeds { get; init; }

    public Flavour Taste { get; init; }

    public Color Skin { get; init; }

    /// <summary>
    /// Has no setter, which makes "_weight" in a table a mistake.
    /// </summary>
    public int Weight => Seeds * 2;
}
