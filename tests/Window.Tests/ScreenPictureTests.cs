using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>
/// Opens every screen in a real window and keeps pictures of all for people, in artifacts/screens/. Whether each text fits in
/// each language at each size is found without a window, by EveryScreenTests.
/// </summary>
public sealed class ScreenPictureTests : IDisposable
{
    /// <summary>Only ends a program that hangs: the machine may have other work.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(15);

    private readonly string _dataFolder = GameProgram.NewDataFolder();

    public void Dispose() => Directory.Delete(_dataFolder, recursive: true);

    /// <summary>Takes longest, so it may begin before the program that players get is built.</summary>
    [Fact]
    [Trait("Category", "Slow")]
    [Trait("Program", "Any")]
    public void Every_screen_is_drawn_in_all_its_states() => SavePictures("en", 720, 1280, players: 100);

    [Fact]
    [Trait("Category", "Slow")]
    public void Every_screen_is_drawn_in_other_languages_and_shapes_of_window()
    {
        Parallel.Invoke(() => SavePictures("fr", 720, 1600, players: 1), () => SavePictures("de", 1280, 720, players: 1));
        // The players on them are made up, and leave nothing in the real one's folder.
        Assert.Equal(["cache"], Directory.GetFileSystemEntries(_dataFolder).Select(Path.GetFileName));
    }

    private void SavePictures(string language, int width, int height, int players)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Checkout.Artifacts, "screens")).FullName;
        string file = Path.Combine(folder, $"{width}x{height} {language}.png");
        File.Delete(file);
        using var game = new GameProgram(
            _dataFolder,
            width,
            height,
            language,
            "--fidelity",
            "Low",
            "--players",
            $"{players}",
            "--sheet",
            file
        );
        int result = game.WaitForEnd(Patience);
        Assert.Empty(game.Errors);
        Assert.True(result == 0, $"The game ended with {result}. {string.Join('\n', game.Output.TakeLast(20))}");
        Assert.True(File.Exists(file));
    }
}
