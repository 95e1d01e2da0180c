namespace Quennarvolt.Window.Tests;

public sealed class ProgramTests
{
    [Fact]
    public void The_first_scene_shows_and_moves_and_the_program_ends_cleanly()
    {
        using var game = new GameProgram();
        var first = game.WaitFor("first-scene", picture => picture.CountColors() > 200);
        game.WaitFor("first-scene-later", picture => picture.DifferenceTo(first, 0, 0, 720, 1280) > 0.001);
        Assert.Equal(0, game.Quit());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_mouse_presses_buttons_and_drags_lists()
    {
        using var game = new GameProgram("--scene", "WidgetGallery");
        var before = game.WaitUntilStill("gallery");
        game.Click(646, 986);
        game.WaitFor("gallery-toggled", picture => picture.DifferenceTo(before, 613, 969, 66, 34) > 0.1);
        game.Drag(360, 560, 360, 360);
        game.WaitFor("gallery-scrolled", picture => picture.DifferenceTo(before, 20, 940, 320, 320) > 0.05);
        Assert.Empty(game.Errors);
    }
}
