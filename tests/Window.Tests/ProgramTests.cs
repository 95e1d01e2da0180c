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
        using var game = new GameProgram("--scene", "Interface gallery");
        var before = game.WaitFor("gallery", picture => picture.CountColors() > 200);
        game.Click(664, 840);
        game.WaitFor("gallery-toggled", picture => picture.DifferenceTo(before, 624, 814, 80, 50) > 0.1);
        game.Drag(160, 1200, 160, 1000);
        game.WaitFor("gallery-scrolled", picture => picture.DifferenceTo(before, 20, 940, 320, 320) > 0.05);
        Assert.Empty(game.Errors);
    }
}
