namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>The tables of ships and ranks, which follow from a few curves. All others are changed by hand.</summary>
public static class CurvedTables
{
    /// <summary>The text of each table, by the name of its file.</summary>
    public static IEnumerable<(string File, string Text)> Make() =>
        [("ships.json", TableText.Of(ShipTable.Make())), ("levels.json", TableText.Of(RankTable.Make()))];

    /// <param name="folder">The folder of all tables.</param>
    public static void Write(string folder)
    {
        foreach (var (file, text) in Make())
            File.WriteAllText(Path.Combine(folder, file), text);
    }
}
