/*
 * Keeps docs/statistics.md in step with the event types in the code. Write builds the whole text
 * from Head, the GameEvent subclasses found by reflection, and the summaries in the assembly's XML
 * documentation. The test compares it with the file and, if they differ, writes the file and then
 * fails. The next run passes if the events stay the same.
 */
using System.Runtime.CompilerServices;
using System.Text;
using System.Xml.Linq;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Statistics;

public sealed class EventListTests
{
    /// <summary>
    /// The empty line at the end gives the text its last line break, so that the first row starts
    /// on a line of its own below the table's head.
    /// </summary>
    private const string Head = """
        # What the game tells its makers

        Nothing at all, unless `_statisticsServer` in `src/Content/Tables/publisher.json` names a server and the player has
        agreed. The server gets OpenTelemetry logs in JSON at `/v1/logs`, which any collector takes. Each event also has
        `gameTime`, the seconds that the player had played by then, `configID`, which tells what the game was tuned with, and
        `userType`, which is empty unless a service tells where the player has come from. From a purchase for money on, all events
        also have `Spender` and `TotalSpentUSD`.

        Some events have a value in their name; the list shows the first one.

        This list is made from the code: `dotnet test tests/Game.Tests --filter EventList` writes it anew.

        | event | when | values |
        |---|---|---|

        """;

    [Fact]
    public void The_list_of_events_is_that_of_the_code()
    {
        string file = Path.Combine(Checkout.Folder, "docs", "statistics.md");
        string list = Write();
        // A missing file counts as empty text, so it is created and the test fails once.
        string old = File.Exists(file) ? File.ReadAllText(file) : "";
        if (list != old)
            File.WriteAllText(file, list);
        Assert.True(list == old, "docs/statistics.md was out of date. It has been written anew.");
    }

    private static string Write()
    {
        var assembly = typeof(GameEvent).Assembly;
        // The XML file must lie beside the assembly. Its keys have a prefix for the kind of
        // member, "T:" for types, which the rows below use to look up summaries. An event type
        // without an entry there makes the lookup throw.
        var summaries = XDocument
            .Load(Path.ChangeExtension(assembly.Location, ".xml"))
            .Descendants("member")
            .ToDictionary(
                static member => member.Attribute("name")!.Value,
                static member => InOneLine(member.Element("summary")?.Value ?? "")
            );
        var text = new StringBuilder(Head);
        // Sorting by name, whatever the case and culture, keeps the text the same from run to run.
        // NameOf reads the names from objects whose constructors never ran, so their values are
        // still the defaults.
        foreach (
            var type in assembly
                .GetTypes()
                .Where(static type => type.IsSubclassOf(typeof(GameEvent)) && !type.IsAbstract)
                .OrderBy(NameOf, StringComparer.OrdinalIgnoreCase)
        )
        {
            var values = type.GetProperties().Select(static property => $"`{property.Name}`");
            text.Append($"| `{NameOf(type)}` | {summaries[$"T:{type.FullName}"]} | {string.Join(", ", values)} |\n");
        }
        return text.ToString();
    }

    /// <summary>
    /// A null separator splits at any white space. Line breaks and indents of a summary shrink to
    /// single spaces, as a table row must stay on one line.
    /// </summary>
    private static string InOneLine(string text) => string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>The event's name. If a value is part of it, the name has that of the first value.</summary>
    private static string NameOf(Type type) => ((GameEvent)RuntimeHelpers.GetUninitializedObject(type)).Name;
}
