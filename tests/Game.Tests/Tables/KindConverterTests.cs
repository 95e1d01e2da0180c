/*
 * Reads eight small JSON tables in parallel through one shared KindConverter, fifty rounds over,
 * and checks that names resolve to objects of the right table.
 */
using System.Text.Json;
using Quennarvolt.Content.Tables;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class KindConverterTests
{
    [Fact]
    public void Several_tables_are_read_at_the_same_time()
    {
        for (int i = 0; i < 50; i++)
        {
            // A new converter each round gives the eight tables one that has read nothing yet.
            var options = new JsonSerializerOptions { Converters = { new KindConverter<Fruit>() } };
            Parallel.For(
                0,
                8,
                table =>
                {
                    // Each object is followed by its own name, so slots 2n and 2n+1 must hold one
                    // instance.
                    var entries = Enumerable.Range(0, 100).Select(entry => $$"""{"kind": "Apple", "Name": "{{table}}.{{entry}}"}, "{{table}}.{{entry}}" """);
                    var fruits = JsonSerializer.Deserialize<Fruit[]>($"[{string.Join(',', entries)}]", options)!;
                    for (int entry = 0; entry < 100; entry++)
                        Assert.Same(fruits[entry * 2], fruits[entry * 2 + 1]);
                }
            );
        }
    }
}

public abstract class Fruit : DataAsset;

public sealed class Apple : Fruit;
