/*
 * Runs the game as a program of its own and judges it by its pictures, its result and the files it
 * leaves. Tests that act on the window first keep a picture, then send mouse or keys, then wait
 * until a chosen area differs enough from it, so the picture must be taken before the action.
 * Places of named elements come from Spot, which looks them up in a game without a window before
 * the program starts. Where two starts share a data folder, it carries over what the first one
 * saved.
 */
using Quennarvolt.Platform.Desktop.Rendering;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

public sealed class ProgramTests
{
    [Fact]
    public void What_a_camera_draws_moves_on_a_surface_of_the_scene()
    {
        using var game = new GameProgram("--scene", "EffectGallery");
        // More than 200 colours means that the scene is drawn, so an empty first window isn't
        // taken as the picture to compare with.
        var before = game.WaitFor("surface", picture => picture.CountColors() > 200);
        game.WaitFor("surface-moves", picture => picture.DifferenceTo(before, 295, 495, 110, 50) > 0.05);
        Assert.Empty(game.Errors);
    }

    /// <summary>Two play it side by side, so that neither has the machine for itself.</summary>
    [Fact]
    public void The_sample_film_shows_the_same_each_time()
    {
        string[] folders = [GameProgram.NewDataFolder(), GameProgram.NewDataFolder()];
        // The spread runs the whole query here, so both games are started before the loop waits
        // for the first.
        GameProgram[] games = [.. folders.Select(Play)];
        foreach (var game in games)
            using (game)
                Assert.Equal(0, game.WaitForEnd(TimeSpan.FromMinutes(5)));
        string[] pictures = [.. Directory.GetFiles(folders[0], "*.png").Select(static file => Path.GetFileName(file))];
        // Without this, a film that leaves no pictures would pass, since Assert.All accepts an
        // empty list.
        Assert.NotEmpty(pictures);
        // Names come from the first folder, so a picture that the second lacks fails on reading.
        // The files must match byte for byte, and the name of one that differs is the message.
        Assert.All(
            pictures,
            picture =>
                Assert.True(
                    File.ReadAllBytes(Path.Combine(folders[0], picture))
                        .AsSpan()
                        .SequenceEqual(File.ReadAllBytes(Path.Combine(folders[1], picture))),
                    picture
                )
        );
        Array.ForEach(folders, static folder => Directory.Delete(folder, recursive: true));

        static GameProgram Play(string folder)
        {
            string film = Path.Combine(folder, "sample.film");
            // Each game gets a copy in its own folder, where its pictures are then looked for, so
            // the two don't write over each other.
            File.Copy(Path.Combine(Checkout.Folder, "tools/sample.film"), film);
            return new GameProgram("--film", film);
        }
    }

    [Fact]
    public void The_mouse_presses_buttons_and_drags_lists()
    {
        // The spots come back in the order of the names, which the next line relies on.
        var spots = Spot.AllOf("WidgetGallery", "Send/Toggle", "Stats", "Hero", "Cards");
        var (toggle, stats, hero, cards) = (spots[0], spots[1], spots[2], spots[3]);
        using var game = new GameProgram("--scene", "WidgetGallery");
        var before = game.WaitUntilStill("gallery");
        game.Click(toggle);
        game.WaitFor("gallery-toggled", picture => picture.DifferenceTo(before, toggle) > 0.1);
        // Dragging from one part of the list to another scrolls it, which shows at the cards, away
        // from both ends of the drag.
        game.Drag(stats, hero);
        game.WaitFor("gallery-scrolled", picture => picture.DifferenceTo(before, cards) > 0.05);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_button_that_is_held_while_another_window_comes_is_let_go_without_a_click()
    {
        var button = Spot.AllOf("WidgetGallery", "Buttons/Race")[0];
        using var game = new GameProgram("--scene", "WidgetGallery");
        var before = game.WaitUntilStill("gallery-free");
        game.TakeFocus();
        // The mouse itself takes a hundredth of the button.
        bool IsFree(Picture picture) => picture.DifferenceTo(before, button) < 0.05;
        game.PressMouse(button);
        // The held button must be seen first. Otherwise the wait after the loss of focus could
        // pass on a picture from before the press.
        game.WaitFor("gallery-held", picture => !IsFree(picture));
        game.LoseFocus();
        game.WaitFor("gallery-left", IsFree);
        game.ReleaseMouse();
        // Waiting for a still picture gives a late click time to show. The button must then look
        // as it did at first.
        Assert.True(IsFree(game.WaitUntilStill("gallery-not-clicked")));
    }

    [Fact]
    public void What_the_keyboard_writes_takes_the_place_of_a_name_that_is_edited()
    {
        var name = Spot.AllOf("ScreenPilotName", "ScreenPilotName/Popup/Name")[0];
        using var game = new GameProgram("--scene", "ScreenPilotName");
        var before = game.WaitUntilStill("name");
        game.Press("W");
        game.WaitFor("name-typed", picture => picture.DifferenceTo(before, name) > 0.2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_window_that_fills_the_display_does_so_again_at_the_next_start()
    {
        string folder = GameProgram.NewDataFolder();
        Picture full;
        // The first game has to quit before the second starts on the same folder. F11 is pressed
        // only here, so the second can fill the display only because of what was saved.
        using (var game = new GameProgram(folder, 1200, 800))
        {
            var window = game.WaitFor("window", picture => picture.CountColors() > 200);
            game.Click(600, 200);
            game.Press("F11");
            // The window had room around it before it filled the display.
            full = game.WaitFor("window-full", picture => picture.DifferenceTo(window, 0, 0, 1200, 60) > 0.9);
            Assert.Equal(0, game.Quit());
        }
        using (var game = new GameProgram(folder, 1200, 800))
            game.WaitFor("window-full-again", picture => picture.DifferenceTo(full, 0, 0, 1200, 60) < 0.1);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_game_knows_that_the_window_manager_made_the_window_fill_the_display()
    {
        // The test never clicks this toggle. It changes only if the game notices what was done to
        // its window from outside.
        var toggle = Spot.AllOf("ScreenSettings", "Full screen/Toggle")[0];
        using var game = new GameProgram("--scene", "ScreenSettings");
        var before = game.WaitUntilStill("settings-window");
        game.FillFromOutside();
        game.WaitFor("settings-full", picture => picture.DifferenceTo(before, toggle) > 0.2);
    }

    /// <summary>
    /// The second display is 720 by 1280. The points looked at there lie 4 pixels from its left
    /// edge at half its height, and 4 from its top at half its width. Black at either means that
    /// the window doesn't reach that edge.
    /// </summary>
    [Fact]
    public void A_window_from_a_larger_display_is_all_there_on_a_smaller_one()
    {
        string folder = GameProgram.NewDataFolder();
        using (var game = new GameProgram(folder, 1600, 900))
        {
            game.WaitFor("window-large", picture => picture.CountColors() > 200);
            Assert.Equal(0, game.Quit());
            Assert.DoesNotContain(game.Output, static line => line.StartsWith("Warning", StringComparison.Ordinal));
        }
        // The upright window fills this display, the old one would lie in its middle.
        using (var game = new GameProgram(folder, 720, 1280))
            game.WaitFor(
                "window-fits",
                picture => picture.CountColors() > 200 && picture[4, 640] != (0, 0, 0) && picture[360, 4] != (0, 0, 0)
            );
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_picture_of_the_hub_waits_for_its_track()
    {
        string folder = GameProgram.NewDataFolder();
        string file = Path.Combine(folder, "hub.png");
        using var game = GameProgram.Of(folder, "--scene", "ScreenMainUI full", "--shot", file);
        Assert.Equal(0, game.WaitForEnd(TimeSpan.FromMinutes(2)));
        // The lower corner belongs to the white bar with the tabs. While the track loads, it is dark.
        var picture = PictureDecoder.Decode(".png", File.ReadAllBytes(file))!;
        // Pixels take four bytes each, row after row. In a picture 720 wide, column 10 of row 1270
        // begins at (1270 * 720 + 10) * 4 = 3657640. Only the first of its bytes is looked at.
        Assert.InRange(picture.Pixels![(1270 * picture.Width + 10) * 4], 200, 255);
    }

    [Theory]
    [InlineData("WidgetGallery", "shot.png", 0)]
    [InlineData("NoSuchScene", "shot.png", 1)]
    [InlineData("WidgetGallery", "no such folder/shot.png", 1)]
    public void Scripts_learn_whether_they_got_their_picture(string scene, string file, int result)
    {
        string folder = GameProgram.NewDataFolder();
        // The folder in the last case is never created, so the picture has nowhere to go although
        // its scene exists.
        using var game = GameProgram.Of(folder, "--scene", scene, "--shot", Path.Combine(folder, file));
        Assert.Equal(result, game.WaitForEnd(TimeSpan.FromMinutes(2)));
    }
}
