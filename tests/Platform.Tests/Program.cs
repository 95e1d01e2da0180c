using System.Globalization;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests;

/// <summary>A program that tests start as a process of its own, to kill it.</summary>
internal static class Program
{
    public const string WritePreferences = "write-preferences";
    public const string ClaimData = "claim-data";

    private static void Main(string[] arguments)
    {
        if (arguments is [WritePreferences, var path])
            WriteForever(path);
        if (arguments is [ClaimData])
        {
            Console.WriteLine(DataClaim.Take() is null ? "refused" : "claimed");
            Thread.Sleep(Timeout.Infinite);
        }
    }

    /// <summary>Saves one count after the other, and prints each as soon as it is saved.</summary>
    private static void WriteForever(string path)
    {
        var file = new PreferenceFile(path);
        var values = file.Read();
        for (int count = (int)values.GetValueOrDefault("count", 0) + 1; ; count++)
        {
            values["count"] = count;
            values["text"] = count.ToString(CultureInfo.InvariantCulture) + new string(' ', 20_000);
            file.Write(values);
            Console.WriteLine($"{count}.");
        }
    }
}
