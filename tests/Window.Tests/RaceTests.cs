using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>Somebody who only sees the window and has a mouse flies a quick race. The film of it is kept in artifacts/race.png.</summary>
public sealed class RaceTests
{
    private const int White = 0xF2F5FA;
    private const int Red = 0xE8254C;
    private const int Green = 0x22C976;

    /// <summary>Number of pictures that even a race that is won at once takes.</summary>
    private const int FewestPictures = 40;

    /// <summary>At this pace a race takes a minute, on a busy machine much longer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(8);
    private static readonly TimeSpan BetweenPictures = TimeSpan.FromSeconds(0.4);

    [Fact]
    [Trait("Category", "Slow")]
    public void A_quick_race_leads_from_the_hub_through_the_race_back_to_the_menu()
    {
        using var game = GameProgram.Of(CreateRacer(), "--fidelity", "Low", "--developer");
        Play(game, IsMenu, static (_, game) => game.Click(535, 1215));
        // Developers hold S to make the world faster, here nearly three times.
        game.Hold("s", seconds: 3);
        Play(game, static picture => !IsMenu(picture), static (_, game) => game.Click(360, 1040));
        var film = new FilmStrip();
        try
        {
            Play(
                game,
                IsMenu,
                (picture, game) =>
                {
                    film.Add(picture);
                    Act(picture, game);
                }
            );
        }
        finally
        {
            film.Save(Path.Combine(Checkout.Artifacts, "race.png"));
        }
        Assert.True(film.Count > FewestPictures, "There was no race");
        Assert.Equal(0, game.Quit());
        Assert.Empty(game.Errors);
    }

    /// <summary>A player with one weapon, a ship that nearly always wins, and no gift that waits.</summary>
    private static string CreateRacer()
    {
        string folder = GameProgram.NewDataFolder();
        using var host = new HeadlessHost(GameContent.Register, Path.Combine(folder, "developer"));
        SamplePlayer.Champion.Create();
        ControllerWeaponInventory.AddOwnedWeapons(WeaponType.ROCKET, level: 5, count: 1);
        ControllerShipUpgrades.AddShardsToShip(ItemId.SHIP_12, 20_000);
        ControllerDailyLoginRewards.Collect(OnceADay.Today, default);
        host.Quit();
        return folder;
    }

    private static void Play(GameProgram game, Func<Picture, bool> isOver, Action<Picture, GameProgram> act)
    {
        var playing = Stopwatch.StartNew();
        while (game.Capture() is var picture && !isOver(picture))
        {
            Assert.False(game.HasEnded, $"The game has ended. {string.Join('\n', game.Errors)}");
            Assert.True(playing.Elapsed < Patience, $"The player is lost. {string.Join('\n', game.Output.TakeLast(20))}");
            act(picture, game);
            Thread.Sleep(BetweenPictures);
        }
    }

    private static bool HasTitle(Picture picture) => picture.IsLike(600, 118, White) && picture.IsLike(600, 160, White);

    private static bool IsMenu(Picture picture) => HasTitle(picture) && picture.IsLike(300, 1095, Red);

    /// <summary>Whether the picture shows a ship's card, which opens if a ship is pressed while the selection still comes in.</summary>
    private static bool IsShipCard(Picture picture) =>
        picture.IsLike(45, 1140, White) && picture.IsLike(680, 1140, White) && picture.IsLike(85, 1100, Red);

    /// <summary>
    /// Does what a picture asks for: ships and weapons are dragged onto the round, cards are taken. Else the thumb rests where race,
    /// results and cards want it.
    /// </summary>
    private static void Act(Picture picture, GameProgram game)
    {
        if (IsShipCard(picture))
            game.Click(678, 125);
        else if (HasTitle(picture) && !picture.IsLike(600, 1240, Red))
        {
            // The only weapon stands first in the row. So does the best ship, which may not be admitted here.
            game.Drag(330, 1000, 190, 470);
            game.Drag(190, 1000, 190, 470);
        }
        else if (HasTitle(picture) || picture.IsLike(100, 1210, Green))
            game.Click(360, 1210);
        else
        {
            // A won race brings two cards.
            game.Click(490, 1121);
            game.Click(360, 800);
        }
    }
}
