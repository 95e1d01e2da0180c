/*
 * Starts the built program in data folders prepared by the tests, and checks what it leaves there
 * and how it ends. GameProgram does the starting, watching and stopping. Where two programs have
 * to meet, one lends its display to the others and must be disposed last. Who deletes a folder
 * depends on how the program was started: those that came as guests leave it to the test.
 */
namespace Quennarvolt.Window.Tests;

/// <summary>Players who start the game twice, or while a backup runs, keep all progress.</summary>
public sealed class PlayerDataTests
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    [Fact]
    public void A_picture_of_the_game_leaves_the_files_of_the_copy_that_runs_as_they_are()
    {
        string folder = GameProgram.NewDataFolder();
        string developers = Directory.CreateDirectory(Path.Combine(folder, "developer")).FullName;
        string log = Path.Combine(developers, "DebugLog.txt");
        File.WriteAllText(log, "written by another copy");
        // Deletes the folder when it is disposed, so the test does not. With --shot the program
        // ends by itself.
        using var game = GameProgram.Of(folder, "--developer", "--shot", Path.Combine(folder, "look.png"));
        Assert.Equal(0, game.WaitForEnd(Patience));
        Assert.Equal("written by another copy", File.ReadAllText(log));
        // The folder may not gain a file either.
        Assert.Equal([log], Directory.GetFiles(developers));
    }

    [Fact]
    public void A_second_start_shows_the_window_of_the_first_and_another_players_game_runs_beside_it()
    {
        using var first = new GameProgram("--developer", "--scene", "WidgetGallery");
        var gallery = first.WaitUntilStill("two-first");
        string otherFolder = GameProgram.NewDataFolder();
        using (var other = new GameProgram(first, otherFolder, "--developer", "--scene", "ShipLineup"))
        {
            // More than half of the pixels have to differ, so the other game's window must be on
            // top before the second start.
            other.WaitFor("two-other", picture => picture.DifferenceTo(gallery, 0, 0, 720, 1280) > 0.5);
            // Shares the folder of the first, which still runs. That makes it a second start,
            // while the other game has a folder of its own and goes on.
            using var second = new GameProgram(first, first.DataFolder, "--developer");
            Assert.Equal(0, second.WaitForEnd(Patience));
            Assert.Contains("running already", string.Concat(second.Output));
            // The first window has to be back in front: less than 5 percent of this area may
            // differ from the gallery's first picture.
            first.WaitFor("two-again", picture => picture.DifferenceTo(gallery, 20, 530, 680, 220) < 0.05);
            Assert.Equal(0, other.Quit());
        }
        // Only after the block, when the program that used the folder has ended.
        Directory.Delete(otherFolder, recursive: true);
        Assert.Equal(0, first.Quit());
    }

    [Fact]
    public void A_minimised_game_goes_on_and_saves()
    {
        using var game = new GameProgram("--developer", "--scene", "WidgetGallery");
        game.WaitUntilStill("put-away");
        game.Minimise();
        string file = Path.Combine(game.DataFolder, "developer", "preferences.json");
        // The file may not exist yet or lack the entry, so both are checked again and again until
        // the time is up.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(file) && File.ReadAllText(file).Contains("AOCE_ACT"), Patience));
        Assert.Equal(0, game.Quit());
    }

    [Fact]
    public void Who_looks_at_a_scene_plays_with_the_ships_of_somebody_else()
    {
        using var game = new GameProgram("--scene", "MergeGallery");
        game.WaitFor("scene-alone", static picture => picture.CountColors() > 200);
        Assert.Equal(0, game.Quit());
        // Without --developer the scene must not write any file directly into the player's folder.
        Assert.Empty(Directory.GetFiles(game.DataFolder));
    }

    [Fact]
    public void A_game_that_can_not_open_its_progress_says_so_and_ends()
    {
        string folder = GameProgram.NewDataFolder();
        string file = Path.Combine(folder, "preferences.json");
        // Readable progress, so that only the lock can stop the game, and with a value to look for
        // afterwards.
        File.WriteAllText(file, """{"Ints": {"CP_PL": 9}, "Floats": {}, "Texts": {}}""");
        // FileShare.None locks the file for as long as the block lasts. The test can read it again
        // only after that.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // Only lends its display. It has its own data folder, so it can't be the reason why
            // the game ends.
            using var display = new GameProgram("--scene", "WidgetGallery");
            using var game = new GameProgram(display, folder);
            // A failure gives 1, unlike a second start, which ends with 0.
            Assert.Equal(1, game.WaitForEnd(Patience));
            Assert.Contains("can't be opened", string.Concat(game.Output));
        }
        // The old progress must still be there, not replaced by that of a new player.
        Assert.Contains("\"CP_PL\": 9", File.ReadAllText(file));
        Directory.Delete(folder, recursive: true);
    }
}
