using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Opens every screen in a real window and keeps pictures of all for people, in artifacts/screens/.</summary>
public sealed class ScreenPictureTests
{
    private static readonly int ProgramsAtOnce = Math.Max(2, Environment.ProcessorCount / 2);
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);
    private static readonly string[] Languages = ["en", "fr", "de"];
    private static readonly (int Width, int Height)[] Sizes = [(720, 1280), (1080, 2400), (1280, 720)];

    [Fact]
    public void Every_screen_is_drawn_in_each_language_at_each_window_size() =>
        Parallel.ForEach(
            Sizes.SelectMany(size => Languages.Select(language => (language, size))),
            new ParallelOptions { MaxDegreeOfParallelism = ProgramsAtOnce },
            kind => SavePictures(kind.language, kind.size.Width, kind.size.Height)
        );

    private static void SavePictures(string language, int width, int height)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Checkout.Artifacts, "screens")).FullName;
        string file = Path.Combine(folder, $"{width}x{height} {language}.png");
        File.Delete(file);
        // Each player costs a start of the game, so only one sheet has all.
        string players = (language, width) == ("en", 720) ? "100" : "1";
        using var game = new GameProgram(width, height, language, "--fidelity", "Low", "--players", players, "--sheet", file);
        Assert.Equal(0, game.WaitForEnd(Patience));
        Assert.Empty(game.Errors);
        Assert.True(File.Exists(file));
    }
}
