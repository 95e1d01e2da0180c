namespace Quennarvolt.Window.Tests;

public sealed class ProgramTests
{
    [Fact]
    public void What_a_camera_draws_moves_on_a_surface_of_the_scene()
    {
        using var game = new GameProgram("--scene", "EffectGallery");
        var before = game.WaitFor("surface", picture => picture.CountColors() > 200);
        game.WaitFor("surface-moves", picture => picture.DifferenceTo(before, 295, 495, 110, 50) > 0.05);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_mouse_presses_buttons_and_drags_lists()
    {
        using var game = new GameProgram("--scene", "WidgetGallery");
        var before = game.WaitUntilStill("gallery");
        game.Click(646, 1078);
        game.WaitFor("gallery-toggled", picture => picture.DifferenceTo(before, 613, 1061, 66, 34) > 0.1);
        game.Drag(360, 560, 360, 360);
        game.WaitFor("gallery-scrolled", picture => picture.DifferenceTo(before, 20, 800, 320, 320) > 0.05);
        Assert.Empty(game.Errors);
    }
}
