using System.Globalization;

namespace Quennarvolt.EconomyBalance;

/// <summary>Tells a table. If the readme has marks for its command, it also takes the place of the last one between them.</summary>
internal static class Report
{
    private const string Readme = "tools/EconomyBalance/README.md";
    private const string EndMark = "<!-- end -->";

    public static void Write(string command, IEnumerable<string> lines)
    {
        var table = new List<string>();
        foreach (string line in lines)
        {
            Console.WriteLine(line);
            table.Add(line);
        }
        string text = File.Exists(Readme) ? File.ReadAllText(Readme) : "";
        string mark = $"<!-- {command} -->\n";
        int begin = text.IndexOf(mark, StringComparison.Ordinal) + mark.Length;
        if (begin < mark.Length)
            return;
        int end = text.IndexOf(EndMark, begin, StringComparison.Ordinal);
        string day = DateTime.Today.ToString("d MMMM yyyy", CultureInfo.InvariantCulture);
        File.WriteAllText(Readme, $"{text[..begin]}As of {day}:\n\n{string.Join('\n', table)}\n{text[end..]}");
    }
}
