using System.Text.Json;
using Quennarvolt.Content.Tables;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class TableReaderTests
{
    [Fact]
    public void Several_tables_are_read_at_the_same_time() =>
        Parallel.For(
            0,
            400,
            table =>
            {
                var entries = Enumerable.Range(0, 100).Select(entry => $$"""{"kind": "Apple", "_name": "{{table}}.{{entry}}"}, "{{table}}.{{entry}}" """);
                var fruits = TableReader.Read<Fruit[]>($"[{string.Join(',', entries)}]");
                for (int entry = 0; entry < 100; entry++)
                    Assert.Same(fruits[entry * 2], fruits[entry * 2 + 1]);
            }
        );

    [Theory]
    [InlineData("""[{"kind": "Apple", "_colour": "red"}]""", "Apple has no _colour")]
    [InlineData("""[{"kind": "Apple", "_seeds": "many"}]""", "many is no Seeds of Apple")]
    [InlineData("""[{"kind": "Stone"}]""", "Stone is no kind of Fruit")]
    [InlineData("""["Elstar"]""", "There is nothing named Elstar above")]
    public void A_mistake_is_named(string table, string problem) =>
        Assert.Equal(problem, Assert.Throws<JsonException>(() => TableReader.Read<Fruit[]>(table)).Message);
}

public abstract class Fruit : DataAsset;

public sealed class Apple : Fruit
{
    public int Seeds { get; set; }
}
