using System.Diagnostics;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Somebody who has never seen the game does what the window shows. The film of it is kept in artifacts/first-minute.png.</summary>
public sealed class FirstMinuteTests
{
    /// <summary>Colour behind a ship on the grid.</summary>
    private const int ShipTile = 0x91A1BE;
    private const int SlotsAt = 790;
    private const int AgreeButton = 0xE6204D;

    /// <summary>Number of pictures after the merge, for the new ship's own show and the last line.</summary>
    private const int PicturesAfterMerge = 30;

    private static readonly int[] Slots = [32, 171, 310, 448];
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);
    private static readonly TimeSpan BetweenPictures = TimeSpan.FromSeconds(0.5);

    [Fact]
    [Trait("Category", "Slow")]
    public void A_new_player_agrees_reads_buys_two_ships_and_merges_them()
    {
        using var game = new GameProgram("--fidelity", "Low");
        game.WaitFor("splash", picture => picture.CountColors() > 200);
        game.Click(360, 1090);
        game.WaitFor("consent", IsAskedToAgree);
        // On a busy machine the button may still be moving to its place.
        for (var asked = Stopwatch.StartNew(); IsAskedToAgree(game.Capture()) && asked.Elapsed < Patience; Thread.Sleep(BetweenPictures))
            game.Click(493, 1153);
        var film = new FilmStrip();
        try
        {
            Play(game, film, static picture => FindShips(picture).Length == 2);
            Play(game, film, static picture => FindShips(picture).Length == 1);
            int end = film.Count + PicturesAfterMerge;
            Play(game, film, _ => film.Count == end);
        }
        finally
        {
            film.Save(Path.Combine(Checkout.Artifacts, "first-minute.png"));
        }
        Assert.Equal(0, game.Quit());
        Assert.Empty(game.Errors);
    }

    private static void Play(GameProgram game, FilmStrip film, Func<Picture, bool> isOver)
    {
        for (var playing = Stopwatch.StartNew(); ; Thread.Sleep(BetweenPictures))
        {
            Assert.True(playing.Elapsed < Patience, $"The player is lost. {string.Join('\n', game.Errors)}");
            var picture = game.Capture();
            film.Add(picture);
            if (isOver(picture))
                return;
            if (FindShips(picture) is [var one, var other])
                game.Drag(one + 50, SlotsAt + 36, other + 50, SlotsAt + 36);
            else
                // On the hub the red button has to be pressed. Elsewhere any place does.
                game.Click(360, 1190);
        }
    }

    private static bool IsAskedToAgree(Picture picture) => picture.IsLike(400, 1180, AgreeButton);

    private static int[] FindShips(Picture picture) => Array.FindAll(Slots, slot => picture.IsLike(slot, SlotsAt, ShipTile));
}
