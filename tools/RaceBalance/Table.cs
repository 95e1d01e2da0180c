namespace Quennarvolt.RaceBalance;

/// <summary>Writes rows whose cells stand below each other. The first row names the columns.</summary>
internal sealed class Table
{
    private const int WidthOfHead = 28;
    private const int LeastWidth = 6;
    private const int Gap = 2;

    private readonly int[] _widths;

    public Table(string title, params string[] columns)
    {
        _widths = Array.ConvertAll(columns, static column => Math.Max(LeastWidth, column.Length) + Gap);
        Console.WriteLine();
        Write(title, columns);
    }

    public void Write(string head, params IEnumerable<string> cells) =>
        Console.WriteLine(head.PadRight(WidthOfHead) + string.Concat(cells.Select((cell, column) => cell.PadLeft(_widths[column]))));
}
