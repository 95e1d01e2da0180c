/*
 * Makes the table texts anew from their curves and compares each, character for character, with
 * its file under src/Content/Tables, so a table edited by hand fails as surely as a curve changed
 * without running the tool.
 */
using Quennarvolt.EconomyBalance.Tables;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class CurvedTablesTests
{
    [Fact]
    public void Ships_and_ranks_are_what_their_curves_make()
    {
        foreach (var (file, text) in CurvedTables.Make())
            Assert.True(
                text == File.ReadAllText(Path.Combine(Checkout.Folder, "src", "Content", "Tables", file)),
                $"{file} and its curves in tools/EconomyBalance/Tables disagree. Change the curves, then: dotnet run --project tools/EconomyBalance -- tables"
            );
    }
}
