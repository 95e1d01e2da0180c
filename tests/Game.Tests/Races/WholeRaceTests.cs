/*
 * Flies championship races on a HeadlessHost and checks the scores, the weapon button, the launch
 * button and what happens where a ship can't be made. The constructor creates a sample player and
 * opens the hub, and each test begins its race from there. The two Begin overloads choose a cup
 * and race and hand RaceSession one Racer per round; Launch goes on from there until the ship is
 * on its way. The round and its controls come into being as frames pass, so a test first waits
 * with AdvanceUntil and then looks them up. Limits given to AdvanceUntil are seconds, and a wait
 * that runs out fails its assertion.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Races of the championship as a player flies them, from the first loading screen to the last result.</summary>
public sealed class WholeRaceTests : IDisposable
{
    /// <summary>
    /// C# casts a number to an enum without a check, so this value reaches RaceSession.Begin like
    /// any ship id.
    /// </summary>
    private const ItemId Unknown = (ItemId)999;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so every case has a host of its
    /// own.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// The player is created before the hub opens, so that the hub finds a player who has come as
    /// far as the championship tests need.
    /// </summary>
    public WholeRaceTests()
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
    }

    /// <summary>
    /// Errors are not checked here because some tests provoke them on purpose. A test that must
    /// stay without errors calls AssertNoErrors itself.
    /// </summary>
    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The number of weapons sets the number of rounds: three in most rows, one in the QUAKE row.
    /// NONE is a round without a weapon and still has to end and count.
    /// </summary>
    [Theory]
    [InlineData(CupId.VEXHOLT_1, 0, ItemId.SHIP_11, WeaponType.MISSILE, WeaponType.ROCKET, WeaponType.PLASMA)]
    [InlineData(CupId.QUORMANT_1, 3, ItemId.SHIP_23, WeaponType.MINES, WeaponType.CANNON, WeaponType.BOMB)]
    [InlineData(CupId.DRELSPIRE_2, 1, ItemId.SHIP_45, WeaponType.LEECH, WeaponType.SHOCK, WeaponType.CLOAK)]
    [InlineData(CupId.TORVENNA_1, 4, ItemId.SHIP_35, WeaponType.QUAKE)]
    [InlineData(CupId.JANDREL_1, 2, ItemId.SHIP_35, WeaponType.NONE, WeaponType.MISSILE, WeaponType.NONE)]
    public void Every_round_ends_and_its_points_add_up(CupId cup, int raceIndex, ItemId ship, params WeaponType[] weapons)
    {
        var results = new List<RoundResult>();
        int completed = 0;
        int shots = 0;
        // Only the player's shots count, as the rival fires too. The lambda's parameter hides the
        // ItemId of the same name.
        WeaponBase.Fired += ship => shots += ship.IsPlayer ? 1 : 0;
        RaceSession.RoundFinished += results.Add;
        // The event carries a number of rounds, which is added up: three weapons must give 3 in
        // the end, however many times the event comes.
        RaceSession.RaceCompleted += rounds => completed += rounds;
        var chosen = GameData.Instance.GetCup(cup)!;
        RaceSession.Choose(chosen, chosen.Races[raceIndex], GameModes.GameMode.Championship);
        RaceSession.Begin([.. weapons.Select(weapon => new Racer(ship, 5, weapon, 3))]);

        var player = new RacingPlayer(_host);
        Assert.True(player.Race());
        // RacingPlayer launches perfectly in each round, so all three counts equal the number of
        // weapons.
        Assert.Equal((weapons.Length, weapons.Length, weapons.Length), (results.Count, completed, player.PerfectStarts));
        // This is a lower bound for four weapon types. MINES, CANNON and BOMB ask for at least 2
        // shots, while LEECH, SHOCK and CLOAK ask for none.
        Assert.True(
            shots >= weapons.Count(static weapon => weapon is WeaponType.ROCKET or WeaponType.MINES or WeaponType.BOMB or WeaponType.QUAKE)
        );
        // Exactly who wins is left open: the winner has at least 100 points, and the smaller of
        // the two sides' points must be 0.
        Assert.All(
            results,
            static result => Assert.True(result.PointsWinner >= 100 && Math.Min(result.PointsPlayer, result.PointsOpponent) == 0)
        );
        // The totals are read after the race has ended, so RaceSession.Current has to outlive the
        // last round.
        var (ours, theirs) = (RaceSession.Current!.Scoreboard.TotalPointsPlayer, RaceSession.Current.Scoreboard.TotalPointsOpponent);
        Assert.Equal(
            (results.Sum(static result => result.PointsPlayer), results.Sum(static result => result.PointsOpponent)),
            (ours, theirs)
        );
        // The same totals must also have reached the result screen, which keeps its own score for
        // each side.
        var screen = ScreenRace.Instance!;
        Assert.Equal((ours, theirs), (screen.RacerInfoPlayer.Score, screen.RacerInfoOpponent.Score));
        _host.AssertNoErrors();
    }

    /// <summary>A missile looks for its target, and plasma is hard to hold.</summary>
    [Theory]
    [InlineData(WeaponType.MISSILE, true, false)]
    [InlineData(WeaponType.PLASMA, false, true)]
    public void The_weapons_button_shows_what_is_going_on(WeaponType weapon, bool doDotsWalk, bool doesItTremble)
    {
        Launch(weapon);
        var control = World.FindFirst<WeaponControl>()!;
        // Equality groups from the left, so this reads (Phase == Ready) != doDotsWalk. With
        // MISSILE it waits for a phase other than Ready, with PLASMA for Ready itself.
        Assert.True(_host.AdvanceUntil(() => control.CanFire && control.Phase == WeaponPhase.Ready != doDotsWalk, 15));
        _host.Advance(0.5);

        var finger = Elements.MiddleOf(control.FireButton.Rect);
        // The finger stays down on the middle of the button in every frame, as TouchSource is
        // asked anew each time and gives the same answer.
        InterfaceEvents.TouchSource = () => (finger, true);
        var dots = new HashSet<string>();
        var places = new HashSet<Vector3>();
        // Sets keep each text and each place once. One entry after 45 frames means that nothing
        // changed, two or more that the dots walked or the face trembled.
        for (int frame = 0; frame < 45; frame++)
        {
            _host.Frame();
            dots.Add(control.DotsText.Text);
            places.Add(control.Face.Rect.LocalPosition);
        }
        Assert.Equal((doDotsWalk, doesItTremble), (dots.Count > 1, places.Count > 1));
    }

    [Theory]
    [InlineData(WeaponType.MISSILE, WeaponAdvice.Wait)]
    [InlineData(WeaponType.LEECH, WeaponAdvice.Wait)]
    [InlineData(WeaponType.SHOCK, WeaponAdvice.None)]
    public void Who_fires_without_a_lock_is_told_to_wait_if_that_makes_a_difference(WeaponType weapon, WeaponAdvice advice)
    {
        Launch(weapon);
        var control = World.FindFirst<WeaponControl>()!;
        // Both conditions matter: the weapon may be fired, yet the lock is still missing. A press
        // in another phase would test something else.
        Assert.True(_host.AdvanceUntil(() => control is { CanFire: true, Phase: WeaponPhase.LockingOn }, 30));
        _host.Press(Key.Space);
        Assert.Equal(advice, control.Advice);
    }

    [Fact]
    public void A_press_fires_also_on_an_empty_road_but_the_button_says_so()
    {
        Launch(WeaponType.ROCKET);
        var control = World.FindFirst<WeaponControl>()!;
        var ship = RaceSession.Round!.PlayerShip!;
        // Read before the press, so that the shot can be told from the difference.
        int loaded = ((WeaponBase)ship.Weapon!).ShotsLeft;
        // Searching with a target out of reach is the empty road. If the rival were in reach
        // already, the press would prove nothing about it.
        Assert.True(
            _host.AdvanceUntil(() => control is { CanFire: true, Phase: WeaponPhase.Searching, TargetPlace: not TargetPlace.InReach }, 15)
        );
        _host.Press(Key.Space);
        // The shot is spent although there is nothing to hit.
        Assert.Equal(loaded - 1, ((WeaponBase)ship.Weapon).ShotsLeft);
        // The button has to find its way to Ready once the rival comes into reach, also after a
        // wasted shot.
        Assert.True(_host.AdvanceUntil(() => control is { Phase: WeaponPhase.Ready, TargetPlace: TargetPlace.InReach }, 15));
    }

    /// <summary>
    /// The number is the time left when the key is pressed: at 0.3 s it is too early, at 0.1 s
    /// perfect and at 0 too late.
    /// </summary>
    [Theory]
    [InlineData(0.3f, PerfectStartButton.State.TooEarly)]
    [InlineData(0.1f, PerfectStartButton.State.Perfect)]
    [InlineData(0, PerfectStartButton.State.TooLate)]
    public void The_launch_button_lights_up_just_while_a_start_is_perfect_and_tells_what_it_was(
        float secondsToStart,
        PerfectStartButton.State moment
    )
    {
        Begin(WeaponType.NONE);
        // SecondsToStart is null until the countdown runs, so this waits for the countdown and not
        // just for the round.
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round is { SecondsToStart: not null }, 60));
        var (race, button) = (RaceSession.Round!, World.FindFirst<PerfectStartButton>()!);
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // The assertion sits inside the condition and so runs each time it is
                    // evaluated. Light and perfect moment must agree all the way down, not just at
                    // the press.
                    Assert.Equal(race.IsPerfectMoment, button.Current == PerfectStartButton.State.Perfect);
                    // A comparison with null is false, so the wait would go on if the countdown
                    // had no value.
                    return race.SecondsToStart <= secondsToStart;
                },
                5
            )
        );
        _host.Press(Key.Confirm);
        // Current becomes Launched whatever the timing was; Moment keeps the judgement, and the
        // race counts a perfect start only for Perfect.
        Assert.Equal(
            (PerfectStartButton.State.Launched, moment, moment == PerfectStartButton.State.Perfect),
            (button.Current, button.Moment, race.PerfectPlayer)
        );
    }

    [Fact]
    public void The_launch_button_opens_by_its_own_countdown_also_where_the_tracks_clock_is_slower()
    {
        Begin(WeaponType.NONE);
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round is { SecondsToStart: not null }, 60));
        // At half speed, the 2.5 s below are 1.25 s of track time. A button that followed the
        // track's clock would be far from opening, but this one must open within another 0.2 s.
        TrackClock.Scale = 0.5f;
        var button = World.FindFirst<PerfectStartButton>()!;
        _host.Advance(2.5);
        // A press while the button is Waiting must not launch the ship or change the button's
        // state.
        _host.Press(Key.Confirm);
        Assert.Equal(PerfectStartButton.State.Waiting, button.Current);
        Assert.True(_host.AdvanceUntil(() => button.Current == PerfectStartButton.State.TooEarly, 0.2));

        // Starting the countdown again takes an open button back to Waiting, and it must stay
        // there rather than go on from the old count.
        button.StartCountdown();
        _host.Advance(0.1);
        Assert.Equal(PerfectStartButton.State.Waiting, button.Current);
    }

    [Fact]
    public void Nobody_is_told_to_wait_when_the_moment_has_come()
    {
        Begin(WeaponType.NONE);
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round is { SecondsToStart: not null }, 60));
        var button = World.FindFirst<PerfectStartButton>()!;
        // 2.3 s into the countdown the button is still Waiting, so the press earns a verdict but
        // no launch.
        _host.Advance(2.3);
        _host.Press(Key.Confirm);
        Assert.Equal((PerfectStartButton.State.Waiting, true), (button.Moment, button.Verdict.Object.IsActive));
        Assert.True(_host.AdvanceUntil(() => button.Current == PerfectStartButton.State.Perfect, 2));
        // The verdict must be gone by the perfect moment, or it would tell the player to wait just
        // when a press is right.
        Assert.False(button.Verdict.Object.IsActive);
    }

    [Fact]
    public void A_ship_that_nobody_launches_starts_by_itself()
    {
        Begin(WeaponType.NONE);
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round is { SecondsToStart: not null }, 60));
        // No key is pressed in this test, so the launch can only come from the round itself. It is
        // judged like a press that came too late.
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round!.PlayerLaunched, 10));
        Assert.Equal(PerfectStartButton.State.TooLate, World.FindFirst<PerfectStartButton>()!.Moment);
    }

    [Fact]
    public void The_launch_button_leaves_once_also_when_the_player_stops_the_race_meanwhile()
    {
        Launch(WeaponType.NONE);
        var button = World.FindFirst<PerfectStartButton>()!.LaunchButton.Object;
        // Alpha strictly between 0 and 1 means that the button is just fading out, which is when
        // the player stops the race.
        Assert.True(_host.AdvanceUntil(() => button.Get<FadeGroup>()!.Alpha is > 0 and < 1, 3));
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => !button.IsActive, 1));
        // Time still stands after the wait, so the button has left without the race going on.
        Assert.Equal(0, Clock.TimeScale);
    }

    /// <summary>
    /// The ship that can't be made is SHIP_12, once as the player's and once as the rival's.
    /// </summary>
    [Theory]
    [InlineData(ItemId.SHIP_12, ItemId.SHIP_11)]
    [InlineData(ItemId.SHIP_11, ItemId.SHIP_12)]
    public void Where_a_ship_can_not_be_made_the_player_is_back_among_the_races_and_has_paid_nothing(ItemId ship, ItemId rival)
    {
        RaceBoosts.AddBoost(StatTier.Tier3);
        int started = 0;
        RaceSession.RaceStarted += () => started++;
        // Replaces the ship's asset with a bare object that has no ship on it. This has to happen
        // before Begin, which leads to the ship being made.
        AssetLibrary.Register(nameof(ItemId.SHIP_12), static () => new SceneObject("No ship"));
        Begin(ship, rival, StatTier.Tier3);

        Assert.True(_host.AdvanceUntil(static () => ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsTweening: false }, 60));
        // The race never started, and the boost chosen for it is still there. Paying before both
        // ships stand would leave 0 boosts.
        Assert.Equal((0, 1), (started, RaceBoosts.GetNumBoosts(StatTier.Tier3)));
        Assert.Null(RaceSession.Current);
        Assert.Contains(_host.Errors, static error => error.Contains("SHIP_12", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(Unknown, ItemId.SHIP_11)]
    [InlineData(ItemId.SHIP_11, Unknown)]
    public void With_a_ship_of_another_version_nobody_is_led_away(ItemId ship, ItemId rival)
    {
        Begin(ship, rival);

        // Two seconds give a screen change time to begin, so that the check below can notice one.
        _host.Advance(2);
        Assert.True(ScreenMainUI.Instance is { IsShowing: true, IsLeaving: false });
        // There must be exactly one error, and it must name the id. A value without a name in its
        // enum is written as its number.
        Assert.Contains($"{Unknown}", Assert.Single(_host.Errors));
    }

    /// <summary>
    /// Act runs inside the condition, before each look at PerfectStarts, so the simulated player
    /// acts as the frames go by until it reports something done or has made its perfect start.
    /// </summary>
    private void Launch(WeaponType weapon)
    {
        Begin(weapon);
        var player = new RacingPlayer(_host);
        Assert.True(_host.AdvanceUntil(() => player.Act() || player.PerfectStarts > 0, 60));
    }

    /// <summary>Begins a race in which both sides fly the same ship in all rounds.</summary>
    private static void Begin(ItemId ship, ItemId rival, StatTier? boost = null)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        var race = cup.Races[0];
        // A with expression copies the record, so the race in GameData keeps its own opponent. The
        // rival's ship is repeated once per challenge to cover every round.
        race = race with { Opponent = race.Opponent with { ShipIdsForChallenges = [.. race.Challenges.Select(_ => rival)] } };
        RaceSession.Choose(cup, race, GameModes.GameMode.Championship);
        RaceSession.Begin([.. race.Challenges.Select(_ => new Racer(ship, 1))], boost);
    }

    /// <summary>Begins a race of one round against a rival who is a little better.</summary>
    private static void Begin(WeaponType weapon)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        var race = cup.Races[4];
        // Each list has one entry because the race gets a single Racer below: one round, one rival
        // ship, level and weapon.
        var rival = race.Opponent with
        {
            ShipIdsForChallenges = [ItemId.SHIP_12],
            ShipLevelsForChallenges = [8],
            WeaponsForChallenges = [WeaponType.MISSILE],
            WeaponLevelsForChallenges = [2],
        };
        RaceSession.Choose(cup, race with { Opponent = rival }, GameModes.GameMode.Championship);
        RaceSession.Begin([new Racer(ItemId.SHIP_11, 1, weapon)]);
    }
}
