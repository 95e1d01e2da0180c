using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RaceResultsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static ScreenRaceResults Screen => ScreenRaceResults.Instance!;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Who_hurries_the_counting_sees_both_pilots_at_once_and_for_good()
    {
        Scenes.Load("ScreenRaceResults won");
        _host.Advance(0.5);
        _host.Tap("Continue");
        for (int i = 0; i < 20; i++)
        {
            _host.Advance(0.1);
            Assert.Equal((1, 1), (Screen.RacerInfoPlayer.Get<FadeGroup>()!.Alpha, Screen.RacerInfoOpponent.Get<FadeGroup>()!.Alpha));
        }
    }

    [Theory]
    [InlineData("ScreenRaceResults lost", "Change")]
    [InlineData("ScreenRaceResults outflown", "Better ships")]
    public void What_is_offered_after_a_defeat_fits_its_reason(string scene, string offer)
    {
        Scenes.Load(scene);
        _host.Advance(5);
        Assert.NotNull(Elements.Find(offer));
    }

    [Fact]
    public void Who_was_shot_down_is_offered_a_better_weapon_and_flies_with_it()
    {
        Scenes.Load("ScreenRaceResults advised");
        _host.Advance(5);
        var lost = ControllerRace.GetRacer(isPlayer: true);
        _host.Tap("Remedy");
        Assert.Equal(lost with { Weapon = WeaponType.ROCKET, WeaponLevel = 5 }, ControllerRace.GetRacer(isPlayer: true));
    }

    [Fact]
    public void Who_was_outflown_is_offered_the_best_ship_that_may_race_there()
    {
        Scenes.Load("ScreenRaceResults outflown");
        _host.Advance(0.5);
        var setback = ScreenRaceResults.Scoreboard.WorstSetback;
        Assert.Null(Remedy.For(setback));
        foreach (var ship in (ItemId[])[ItemId.SHIP_24, ItemId.SHIP_60])
            ControllerProgression.UnlockShip(GameData.Instance.GetShipData(ship)!.ItemLevel);
        Assert.Equal(ItemId.SHIP_24, Remedy.For(setback)?.Racer.Ship);
    }
}
