/*
 * Plays a cup through the real menus and races on a headless host. Enter prepares the player's
 * progress, ships, weapons and boosts and opens the cup; then one race is abandoned, and FlyRace
 * repeats until the boss is beaten. PlayerBetweenRaces works the menus and RacingPlayer flies. The
 * methods share _cup, and the menu steps expect the page of that cup to be open.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>
/// Wins cup after cup like a sensible player: through the menus, with ships like those of the boss, weapons and boosts.
/// </summary>
[Trait("Category", "Slow")]
public sealed class WholeCupTests : IDisposable
{
    /// <summary>
    /// The limit allows for lost races, which are flown again, and stops the test if the player
    /// makes no progress.
    /// </summary>
    private const int MostRaces = 15;
    private const StatTier Boost = StatTier.Tier2;

    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly PlayerBetweenRaces _player;
    /// <summary>
    /// Set by Enter, which has to run before anything that reads RacesWon, opens the cup or starts
    /// a race.
    /// </summary>
    private Cup _cup = null!;

    public WholeCupTests() => _player = new PlayerBetweenRaces(_host);

    private int RacesWon => CupProgress.GetRacesWon(_cup.Id);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(CupId.VEXHOLT_1)]
    [InlineData(CupId.QUORMANT_1)]
    [InlineData(CupId.DRELSPIRE_1)]
    [InlineData(CupId.TORVENNA_1)]
    [InlineData(CupId.JANDREL_1)]
    [InlineData(CupId.VEXHOLT_2)]
    [InlineData(CupId.QUORMANT_2)]
    [InlineData(CupId.DRELSPIRE_2)]
    [InlineData(CupId.TORVENNA_2)]
    [InlineData(CupId.JANDREL_2)]
    public void A_cup_is_won_race_by_race_and_all_that_it_costs_and_brings_adds_up(CupId cup)
    {
        Enter(cup);
        // Taken after Enter has created the player, and compared at the end to show that the races
        // leave these places of the grid alone.
        var ships = ShipsOnGrid();
        QuitInTheMiddle();
        for (int races = 0; !CupProgress.HasBeatenBoss(cup); races++)
        {
            Assert.True(races < MostRaces, $"After {races} races only {RacesWon} are won");
            FlyRace();
        }
        Assert.True(CupProgress.GetCupUnlocked(cup + 1));
        Assert.Equal(ships, ShipsOnGrid());
        var victory = GameData.Instance.GameServicesData.Achievements.Single(achievement =>
            achievement.OpponentNameNode == _cup.Races[^1].Opponent.NameNode
        );
        Assert.Equal(1, ConnectedGameService.GetAchievementState(victory.Id)!.Value);
        _host.AssertNoErrors();
    }

    /// <summary>The ships on the grid, without the first place, into which crates fall.</summary>
    private static ItemId[] ShipsOnGrid() =>
        [.. Enumerable.Range(1, MergeGrid.NumSlots - 1).Select(static slot => MergeGrid.Of(TrackId.VEXHOLT)[slot].Item)];

    private void Enter(CupId id)
    {
        _cup = GameData.Instance.GetCup(id)!;
        var boss = _cup.Races[^1].Opponent;
        var best = boss.ShipIdsForChallenges[0];
        // The cups before this one are marked as fully won, so that the menu lets the player in.
        for (var earlier = CupId.VEXHOLT_1; earlier < id; earlier++)
            CupProgress.SetNumRacesWon(earlier, Cup.RaceCount);
        // Three ships with consecutive ids, ending with the boss's own, get shards one at a time,
        // so that each stops as soon as it reaches the boss's level.
        for (var ship = best - 2; ship <= best; ship++)
            while (ShipUpgrades.GetShipLevel(ship) < boss.ShipLevelsForChallenges[0])
                ShipUpgrades.AddShardsToShip(ship, 1);
        foreach (var weapon in (WeaponType[])[WeaponType.ROCKET, WeaponType.QUAKE, WeaponType.CANNON])
            OwnedWeapons.AddOwnedWeapons(weapon, boss.WeaponLevelsForChallenges[0], 1);
        // Sixteen boosts cover the fifteen races allowed, with one to spare.
        RaceBoosts.AddBoost(Boost, MostRaces + 1);
        (SamplePlayer.Champion with { BestShip = best }).Create();
        GoToCup();
    }

    private void GoToCup()
    {
        _player.GoToRaces();
        _player.Tap("Championship");
        _player.Tap($"{_cup.Id}");
    }

    private void Begin()
    {
        // The menu counts from 1 and the wins from 0: with two races won, "Race 3" is next. After
        // a defeat the number stays, so the same race is flown again.
        _player.Tap($"Race {RacesWon + 1}");
        _player.Equip();
        _player.Tap($"Boost {(int)Boost + 1}");
        _player.Tap("Confirm");
    }

    private void FlyRace()
    {
        // Both numbers change during the race, so they are saved first; the wins also serve as the
        // index of the race about to be flown.
        var (won, boosts) = (RacesWon, RaceBoosts.GetNumBoosts(Boost));
        var results = new List<RoundResult>();
        RaceSession.RoundFinished += results.Add;
        Begin();
        Assert.True(new RacingPlayer(_host).Race(), "The race doesn't end");
        // The event is static, so the handler is taken off before the next race collects its own
        // results.
        RaceSession.RoundFinished -= results.Add;

        var race = _cup.Races[won];
        // Points are added up over the rounds, and a draw counts as a win.
        bool isWon = results.Sum(static result => result.PointsPlayer) >= results.Sum(static result => result.PointsOpponent);
        // Stars come from rounds won, even in a lost race. Two rounds won bring 2 stars in an
        // ordinary race, and CollectAll must then return 4; against the boss the stars are
        // multiplied by UsualRoundCount.
        int stars = results.Count(static result => result.PlayerWon) * (race.IsBoss ? Race.UsualRoundCount : 1);
        Assert.Equal(
            (race.Challenges.Length, won + (isWon ? 1 : 0), stars, boosts - 1),
            (results.Count, RacesWon, RewardPicks.Left, RaceBoosts.GetNumBoosts(Boost))
        );
        Assert.Equal(2 * stars, _player.CollectAll());
    }

    /// <summary>Quits a race. The race is lost, but its boost can be used in another one.</summary>
    private void QuitInTheMiddle()
    {
        int boosts = RaceBoosts.GetNumBoosts(Boost);
        Begin();
        var racing = new RacingPlayer(_host);
        // Act runs at each poll and so keeps the race going. The wait ends when it returns true or
        // when the round with index 1 is in progress.
        _player.WaitFor(() => racing.Act() || RaceSession.Current is { RoundIndex: 1 } && RaceSession.IsRaceInProgress);
        _host.Restart();
        // The restart must leave no win, no reward and the number of boosts from before Begin.
        Assert.Equal((0, 0, boosts), (RacesWon, RewardPicks.Left, RaceBoosts.GetNumBoosts(Boost)));
        // The restart has left the cup's page, from which the next race is started.
        GoToCup();
    }
}
