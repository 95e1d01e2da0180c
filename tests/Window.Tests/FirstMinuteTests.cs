using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Somebody who has never seen the game does what the window shows. The film of it is kept in artifacts/first-minute.png.</summary>
public sealed class FirstMinuteTests
{
    /// <summary>Colour behind a ship on the grid.</summary>
    private static readonly Color ShipTile = Color.Hex(0x91A1BE);

    /// <summary>Number of pictures after the new ship's launch, for its way to the track and the last line.</summary>
    private const int PicturesAfterLaunch = 25;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    private Spot _agree;
    private Spot _buy;
    private Spot _launch;
    private Spot[] _slots = [];

    [Fact]
    [Trait("Category", "Slow")]
    public void A_new_player_agrees_reads_buys_two_ships_and_merges_them()
    {
        LookAhead();
        using var game = new GameProgram("--fidelity", "Low");
        game.WaitFor("splash", picture => picture.CountColors() > 200);
        // A press anywhere ends the show of the logos.
        game.Click(360, 1090);
        game.WaitFor("consent", IsAskedToAgree);
        // On a busy machine the button may still be moving to its place.
        for (
            var asked = Stopwatch.StartNew();
            IsAskedToAgree(game.Capture()) && asked.Elapsed < Patience;
            Thread.Sleep(FilmStrip.BetweenPictures)
        )
            game.Click(_agree);
        var film = new FilmStrip();
        bool hasLaunched = false;
        try
        {
            game.Play(film, picture => FindShips(picture).Length == 2, Act, Patience);
            game.Play(film, picture => FindShips(picture).Length == 1, Act, Patience);
            // The grid also shows a single ship while the player drags the other. Only a merge brings the page of a new one.
            game.Play(film, _ => hasLaunched, Act, Patience);
            int end = film.Count + PicturesAfterLaunch;
            game.Play(film, _ => film.Count == end, Act, Patience);
        }
        finally
        {
            film.Save(Path.Combine(Checkout.Artifacts, "first-minute.png"));
        }
        Assert.Equal(0, game.Quit());
        Assert.Empty(game.Errors);

        void Act(Picture picture)
        {
            if (FindShips(picture) is [var one, var other])
                game.Drag(one, other);
            else if (_launch.IsShown(picture, Palette.Hot))
            {
                game.Click(_launch);
                hasLaunched = true;
            }
            else
                // On the hub the red button has to be pressed. For comics and the trainer's lines any place does.
                game.Click(_buy);
        }
    }

    /// <summary>Learns where things stand from a game without a window.</summary>
    private void LookAhead()
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load(StartUpScenes.First);
        host.AdvanceUntil(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr });
        host.Advance(1);
        _agree = Spot.Of("Agree");
        host.StartOnHub();
        _buy = Spot.Of("Quick buy");
        _slots = [.. Enumerable.Range(1, 4).Select(static slot => Spot.Of($"Slots/Slot {slot}"))];
        KnownShips.Unlock(ItemId.SHIP_02, isShown: true);
        host.AdvanceUntil(static () => ScreenShipReveal.Instance is { CanLaunch: true });
        host.Advance(1);
        _launch = Spot.Of("Launch/Button");
    }

    private bool IsAskedToAgree(Picture picture) => _agree.IsShown(picture, Palette.Hot);

    private Spot[] FindShips(Picture picture) => Array.FindAll(_slots, slot => picture.IsLike(slot.X - 50, slot.Y - 37, ShipTile));
}
