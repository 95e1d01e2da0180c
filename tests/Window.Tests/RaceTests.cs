using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Somebody who only sees the window and has a mouse flies a quick race. The film of it is kept in artifacts/race.png.</summary>
public sealed class RaceTests
{
    /// <summary>Number of pictures that even a race that is won at once takes.</summary>
    private const int FewestPictures = 40;

    /// <summary>At this pace a race takes a minute, on a busy machine much longer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(8);

    private Spot _races;
    private Spot _quickRace;
    private Spot _titleBar;
    private Spot _round;
    private Spot[] _choice = [];
    private Spot _confirm;
    private Spot _shipCard;
    private Spot _closeCard;
    private Spot _launch;
    private Spot _fire;
    private Spot[] _cards = [];
    private Spot _collect;

    [Fact]
    [Trait("Category", "Slow")]
    public void A_quick_race_leads_from_the_hub_through_the_race_back_to_the_menu()
    {
        LookAhead();
        using var game = GameProgram.Of(CreateRacer(), "--fidelity", "Low", "--developer");
        var film = new FilmStrip();
        try
        {
            game.Play(film, IsMenu, _ => game.Click(_races), Patience);
            // Developers hold S to make the world faster, here nearly three times.
            game.Hold("s", seconds: 3);
            game.Play(film, picture => !IsMenu(picture), _ => game.Click(_quickRace), Patience);
            int prepared = film.Count;
            game.Play(film, IsMenu, picture => Act(picture, game), Patience);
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
        host.AdvanceUntil(static () => ScreenStack.IsHubUncovered);
        _races = Tap("Tab RACE_AREA");
        _titleBar = Spot.Of("Title bar");
        _quickRace = Tap("Quick race");
        _round = Spot.Of("Round 1");
        Spot[] ships = [Spot.Of("Token 2"), Spot.Of("Token 1")];
        Tap("Token 1");
        _shipCard = Spot.Of("ScreenShipPopup/Popup");
        _closeCard = Tap("ScreenShipPopup/Popup/Close");
        Choose();
        _confirm = Tap("Confirm");
        // The only weapon stands at the left edge, as does the best ship, which may not be admitted. Whatever comes last stays chosen.
        _choice = [.. ships, Spot.Of("Token 1")];
        Choose();
        Tap("Confirm");
        Tap("Confirm");
        _launch = WaitFor("Launch");
        _fire = WaitFor("Fire");
        RaceSession.Round!.Decide(isWon: true);
        host.AdvanceUntil(GoOnToCards, maxSeconds: 200);
        _cards = [WaitFor("Card 1/Content/Back/Mark"), Spot.Of("Card 2/Content/Back/Mark")];
        Tap("Card 1");
        _collect = Tap("Collect");

        Spot Tap(string element)
        {
            var spot = Spot.Of(element);
            host.Tap(element);
            host.Advance(4);
            return spot;
        }

        void Choose()
        {
            host.Drag("Token 1", onto: "Round 1");
            host.Advance(4);
        }

        bool GoOnToCards()
        {
            if (Elements.Find("Continue") is { } result && Elements.CanReach(result))
                host.TapAt(Elements.MiddleOf(result));
            return ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false };
        }

        Spot WaitFor(string element)
        {
            host.AdvanceUntil(() => Elements.Find(element) && ScreenTour.IsSettled, maxSeconds: 120);
            host.Advance(1);
            return Spot.Of(element);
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
        OwnedWeapons.AddOwnedWeapons(WeaponType.ROCKET, level: 5, count: 1);
        ShipUpgrades.AddShardsToShip(ItemId.SHIP_12, 20_000);
        DailyGifts.Collect(today, default);
    }

    /// <summary>A race has a large red button, too, but no title. Right of its middle the title bar is always empty.</summary>
    private bool IsMenu(Picture picture) => HasTitle(picture) && _quickRace.IsShown(picture, Palette.Hot);

    private bool HasTitle(Picture picture) =>
        Array.TrueForAll([-20, 20], down => picture.IsLike(_titleBar.X + _titleBar.Width / 12, _titleBar.Y + down, Palette.Paper));

    /// <summary>
    /// Does what a picture asks for: ships and weapons are dragged onto the round, cards are taken. Else the thumb rests where a race wants
    /// it, which also goes on from its results.
    /// </summary>
    private void Act(Picture picture, GameProgram game)
    {
        if (_shipCard.IsShown(picture, Palette.Paper2))
            game.Click(_closeCard);
        else if (_confirm.IsShown(picture, Palette.Hot))
            game.Click(_confirm);
        else if (HasTitle(picture))
            foreach (var choice in _choice)
                game.Drag(choice, _round);
        else if (_collect.IsShown(picture, Palette.Good))
            game.Click(_collect);
        else if (Array.FindAll(_cards, card => card.IsShown(picture, Palette.Hot)) is [var card, ..])
            game.Click(card);
        else
        {
            game.Click(_launch);
            game.Click(_fire);
        }
    }
}
