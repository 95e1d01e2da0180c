using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Races of the championship as a player flies them, from the first loading screen to the last result.</summary>
public sealed class WholeRaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(CupId.VEXHOLT_1, 0, ItemId.SHIP_11, WeaponType.MISSILE, WeaponType.ROCKET, WeaponType.PLASMA)]
    [InlineData(CupId.QUORMANT_1, 3, ItemId.SHIP_23, WeaponType.MINES, WeaponType.CANNON, WeaponType.BOMB)]
    [InlineData(CupId.DRELSPIRE_2, 1, ItemId.SHIP_45, WeaponType.LEECH, WeaponType.SHOCK, WeaponType.CLOAK)]
    [InlineData(CupId.TORVENNA_1, 4, ItemId.SHIP_35, WeaponType.QUAKE)]
    [InlineData(CupId.JANDREL_1, 2, ItemId.SHIP_35, WeaponType.NONE, WeaponType.MISSILE, WeaponType.NONE)]
    public void Every_round_ends_and_its_points_add_up(CupId cup, int raceIndex, ItemId ship, params WeaponType[] weapons)
    {
        SamplePlayer.Champion.Create();
        new SensiblePlayer(_host).Start();
        var results = new List<ChallengeResult>();
        int completed = 0;
        int shots = 0;
        WeaponBase.Fired += ship => shots += ship.IsPlayer ? 1 : 0;
        ControllerRace.ChallengeFinished += results.Add;
        ControllerRace.RaceCompleted += rounds => completed += rounds;
        var chosen = GameData.Instance.GetCup(cup)!;
        ControllerRace.Choose(chosen, chosen.Races[raceIndex], ControllerGameMode.GameMode.Championship);
        ControllerRace.Begin([.. weapons.Select(weapon => new Racer(ship, 5, weapon, 3))]);

        var player = new RacingPlayer(_host);
        Assert.True(player.Race());
        Assert.Equal((weapons.Length, weapons.Length, weapons.Length), (results.Count, completed, player.PerfectStarts));
        Assert.True(shots >= weapons.Count(static weapon => weapon is WeaponType.ROCKET or WeaponType.MINES or WeaponType.BOMB or WeaponType.QUAKE));
        Assert.All(results, static result => Assert.True(result.PointsWinner >= 100 && Math.Min(result.PointsPlayer, result.PointsOpponent) == 0));
        var (ours, theirs) = (ControllerRace.Scoreboard.TotalPointsPlayer, ControllerRace.Scoreboard.TotalPointsOpponent);
        Assert.Equal((results.Sum(static result => result.PointsPlayer), results.Sum(static result => result.PointsOpponent)), (ours, theirs));
        var screen = ScreenRace.Instance!;
        Assert.Equal((ours, theirs), (screen.RacerInfoPlayer.Score, screen.RacerInfoOpponent.Score));
        Assert.Empty(_host.Errors);
    }
}
