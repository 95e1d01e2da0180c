/*
 * Checks the order of the folders under src/Game, and that files with game rules don't mention
 * screens, by searching the text of the sources without compiling them. ReadGame loads the files
 * with comments and string literals cut out, and both tests query that list. Each hands its
 * findings as pairs of slip and path to Check, which groups them and fails with advice.
 */
using System.Text.RegularExpressions;
using Quennarvolt.Tests;

namespace Quennarvolt.Platform.Tests.Sources;

/// <summary>Holds the plan of src/Game: who may know whom, and that rules work without screens.</summary>
public sealed partial class FolderTests
{
    /// <summary>Each uses only those before it.</summary>
    private static readonly string[] Order =
    [
        "Framework",
        "Data",
        "Tables",
        "App",
        "Tracks",
        "Actors",
        "Weapons",
        "Ui",
        "Services",
        "Merge",
        "Races",
        "Meta",
        "Store",
        "Hub",
        "Tutorials",
        "Statistics",
        "DevTools",
    ];

    /// <summary>In these only files that are called Screen… know screens.</summary>
    private static readonly string[] Rules = ["Data", "Tables", "Tracks", "Actors", "Weapons", "Merge", "Races", "Meta", "Store"];

    /// <summary>
    /// Paths are relative to src/Game, which FolderOf relies on.
    /// </summary>
    private readonly (string Path, string Code)[] _files = ReadGame();

    [Fact]
    public void Each_folder_of_the_game_uses_only_those_before_it()
    {
        // This has to come first: Array.IndexOf gives -1 for an unlisted folder, so such a user
        // would be blamed for each listed folder that it names.
        var newFolders = _files.Select(file => FolderOf(file.Path)).Except(Order).ToArray();
        Assert.True(newFolders.Length == 0, $"Give these folders their place in {nameof(FolderTests)}.{nameof(Order)}: {string.Join(", ", newFolders)}");
        // Merge has index 9 and Races 10, so Merge naming Races is a slip, while the reverse and a
        // folder naming itself are not.
        Check(
            from file in _files
            let user = FolderOf(file.Path)
            from used in NamedFolder().Matches(file.Code).Select(match => match.Groups[1].Value).Distinct()
            where Array.IndexOf(Order, used) > Array.IndexOf(Order, user)
            select ($"{user} uses {used}", file.Path),
            "A folder of src/Game uses one that builds on it. Let the lower one raise an event, or offer a hook that the upper one fills as "
                + "Earnings.BonusOfTrack does, or move what both need into the lower one."
        );
    }

    [Fact]
    public void Rules_name_no_screens()
    {
        // The name ends at the first dot, so 'ScreenShop.Layout.cs' would give 'ScreenShop', and
        // the parts of a partial class fold into one.
        var screens = _files.Select(file => file.Path).Where(IsScreen).Select(path => Path.GetFileName(path).Split('.')[0]).ToHashSet();
        // Whole words are compared, so a longer name that merely contains a screen's name doesn't
        // count.
        Check(
            from file in _files
            where Rules.Contains(FolderOf(file.Path)) && !IsScreen(file.Path)
            from screen in Word().Matches(file.Code).Select(match => match.Value).Distinct()
            where screens.Contains(screen)
            select (screen, file.Path),
            "Rules report, screens react: raise an event here and let a screen or the hub listen to it."
        );
    }

    private static void Check(IEnumerable<(string Slip, string Path)> found, string advice)
    {
        // One line for each slip, with the paths of its files in brackets.
        var slips = found.GroupBy(slip => slip.Slip, slip => slip.Path).Select(paths => $"{paths.Key} ({string.Join(", ", paths)})").ToArray();
        Assert.True(slips.Length == 0, $"{advice}\n{string.Join('\n', slips)}");
    }

    private static (string Path, string Code)[] ReadGame()
    {
        string game = Path.Combine(Checkout.Folder, "src", "Game");
        return [.. SourceCode.FilesOf("Game").Select(file => (Path.GetRelativePath(game, file), TextOrComment().Replace(File.ReadAllText(file), "")))];
    }

    /// <summary>
    /// A file directly in src/Game yields its own file name, and so is reported as a new folder.
    /// </summary>
    private static string FolderOf(string path) => path.Split('/')[0];

    private static bool IsScreen(string path) => Path.GetFileName(path).StartsWith("Screen", StringComparison.Ordinal);

    [GeneratedRegex(@"Quennarvolt\.Game\.(\w+)")]
    private static partial Regex NamedFolder();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>
    /// Both kinds share one expression because the leftmost match wins: a '//' inside a string goes
    /// with the string and doesn't cut off the rest of the line.
    /// </summary>
    [GeneratedRegex("//.*|\"[^\"\n]*\"")]
    private static partial Regex TextOrComment();
}
