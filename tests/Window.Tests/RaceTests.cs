using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Somebody who only sees the window and has a mouse flies a quick race. The film of it is kept in artifacts/race.png.</summary>
public sealed class RaceTests
{
    /// <summary>Number of pictures that even a race that is won at once takes.</summary>
    private const int FewestPictures = 40;

    /// <summary>At this pace a race takes a minute, on a busy machine much longer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(8);
    private static readonly TimeSpan BetweenPictures = TimeSpan.FromSeconds(0.4);

    private Spot _races;
    private Spot _quickRace;
    private Spot _titleBar;
    private Spot _round;
    private Spot[] _choice = [];
    private Spot _confirm;
    private Spot _shipCard;
    private Spot _closeCard;

    [Fact]
    [Trait("Category", "Slow")]
    public void A_quick_race_leads_from_the_hub_through_the_race_back_to_the_menu()
    {
        LookAhead();
        using var game = GameProgram.Of(CreateRacer(), "--fidelity", "Low", "--developer");
        var film = new FilmStrip();
        try
        {
            Play(game, film, IsMenu, (_, game) => game.Click(_races));
            // Developers hold S to make the world faster, here nearly three times.
            game.Hold("s", seconds: 3);
            Play(game, film, picture => !IsMenu(picture), (_, game) => game.Click(_quickRace));
            int prepared = film.Count;
            Play(game, film, IsMenu, Act);
            Assert.True(film.Count - prepared > FewestPictures, "There was no race");
        }
        finally
        {
            film.Save(Path.Combine(Checkout.Artifacts, "race.png"));
        }
        Assert.Equal(0, game.Quit());
        Assert.Empty(game.Errors);
    }

    /// <summary>Learns where things stand from the same player in a game without a window.</summary>
    private void LookAhead()
    {
        using var host = new HeadlessHost(GameContent.Register);
        BecomeRacer(OnceADay.Today);
        host.StartOnHub();
        host.AdvanceUntil(static () => ScreenHelper.HudOnTop);
        _races = Spot.Of("Tab RACE_AREA");
        Tap("Tab RACE_AREA");
        _quickRace = Spot.Of("Quick race");
        _titleBar = Spot.Of("Title bar");
        Tap("Quick race");
        _round = Spot.Of("Round 1");
        // Weapons begin at the left edge, where ships that aren't admitted stand.
        _choice = [new Spot(190, Spot.Of("Token 1").Y, 0, 0), Spot.Of("Token 1"), Spot.Of("Token 2")];
        _confirm = Spot.Of("Confirm");
        Tap("Token 1");
        _shipCard = Spot.Of("ScreenShipPopup/Popup");
        _closeCard = Spot.Of("ScreenShipPopup/Popup/Close");

        void Tap(string element)
        {
            host.Tap(element);
            host.Advance(4);
        }
    }

    private static string CreateRacer()
    {
        string folder = GameProgram.NewDataFolder();
        using var host = new HeadlessHost(GameContent.Register, Path.Combine(folder, "developer"));
        // The window goes by the machine's clock.
        BecomeRacer(DateOnly.FromDateTime(DateTime.Now).DayNumber);
        host.Quit();
        return folder;
    }

    /// <summary>A player with one weapon, a ship that nearly always wins, and no gift that waits.</summary>
    private static void BecomeRacer(int today)
    {
        SamplePlayer.Champion.Create();
        ControllerWeaponInventory.AddOwnedWeapons(WeaponType.ROCKET, level: 5, count: 1);
        ControllerShipUpgrades.AddShardsToShip(ItemId.SHIP_12, 20_000);
        ControllerDailyLoginRewards.Collect(today, default);
    }

    private static void Play(GameProgram game, FilmStrip film, Func<Picture, bool> isOver, Action<Picture, GameProgram> act)
    {
        var playing = Stopwatch.StartNew();
        while (game.Capture() is var picture && !isOver(picture))
        {
            film.Add(picture);
            Assert.False(game.HasEnded, $"The game has ended. {string.Join('\n', game.Errors)}");
            Assert.True(playing.Elapsed < Patience, $"The player is lost. {string.Join('\n', game.Output.TakeLast(20))}");
            act(picture, game);
            Thread.Sleep(BetweenPictures);
        }
    }

    /// <summary>A race has a large red button, too, but no title.</summary>
    private bool IsMenu(Picture picture) => HasTitle(picture) && _quickRace.IsShown(picture, Pal.Hot);

    private bool HasTitle(Picture picture) =>
        Array.TrueForAll([-20, 20], down => picture.IsLike(_titleBar.X + _titleBar.Width / 3, _titleBar.Y + down, Pal.Paper));

    /// <summary>
    /// Does what a picture asks for: ships and weapons are dragged onto the round, cards are taken. Else the thumb rests where race,
    /// results and cards want it.
    /// </summary>
    private void Act(Picture picture, GameProgram game)
    {
        if (_shipCard.IsShown(picture, Pal.Paper2))
            game.Click(_closeCard);
        else if (_confirm.IsShown(picture, Pal.Hot))
            game.Click(_confirm);
        else if (HasTitle(picture))
            // The only weapon stands first in the row. So does the best ship, which may not be admitted here.
            foreach (var choice in _choice.Reverse())
                game.Drag(choice, _round);
        else if (picture.IsLike(100, 1210, Pal.Good))
            game.Click(360, 1210);
        else
        {
            // A won race brings two cards.
            game.Click(490, 1121);
            game.Click(360, 800);
        }
    }
}
