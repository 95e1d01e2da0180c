using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>
/// Opens every screen in a real window and keeps pictures of all for people, in artifacts/screens/. Whether each text fits in
/// each language at each size is found without a window, by EveryScreenTests.
/// </summary>
public sealed class ScreenPictureTests
{
    /// <summary>Only for a program that hangs: the machine may have other work.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(15);

    [Fact]
    public void Every_screen_is_drawn_in_each_language_and_at_each_shape_of_window() =>
        Parallel.Invoke(
            // Each player costs a start of the game, so only one sheet has all.
            static () => SavePictures("en", 720, 1280, players: 100),
            static () => SavePictures("fr", 720, 1600, players: 1),
            static () => SavePictures("de", 1280, 720, players: 1)
        );

    private static void SavePictures(string language, int width, int height, int players)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Checkout.Artifacts, "screens")).FullName;
        string file = Path.Combine(folder, $"{width}x{height} {language}.png");
        File.Delete(file);
        using var game = new GameProgram(width, height, language, "--fidelity", "Low", "--players", $"{players}", "--sheet", file);
        int result = game.WaitForEnd(Patience);
        Assert.Empty(game.Errors);
        Assert.True(result == 0, $"The game ended with {result}. {string.Join('\n', game.Output.TakeLast(20))}");
        Assert.True(File.Exists(file));
    }
}
