/*
 * Runs the versus screen and the start of a race in a headless host, and checks the hues,
 * greetings, movements, music and scores that come out. The constructor takes a sample player to
 * the races and chooses the first race of a cup. A test then starts the session with RaceSession,
 * mostly through Begin, and waits for a state of the screens: first the line-ups, then the round,
 * then the race in progress. Session, screens and profile are reached through static members, so
 * the constructor's order matters, and Dispose checks for errors before it closes the host.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>The screen with both racers face to face, while the track loads and over the race.</summary>
public sealed class VersusTests : IDisposable
{
    private const ItemId Ship = ItemId.SHIP_05;
    private const float Hue = 0.3f;

    /// <summary>
    /// The same racer three times, so the line-ups hold three pictures of the player's ship while a
    /// single round holds one.
    /// </summary>
    private static readonly Racer[] Racers = [.. Enumerable.Repeat(new Racer(Ship, 1), 3)];

    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly PlayerBetweenRaces _player;

    /// <summary>
    /// The profile has to exist before the player goes to the races, and a race has to be chosen
    /// before a test can begin or prepare it.
    /// </summary>
    public VersusTests()
    {
        _player = new PlayerBetweenRaces(_host);
        SamplePlayer.Champion.Create();
        _player.GoToRaces();
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RaceSession.Choose(cup, cup.Races[0].GetClone(), GameModes.GameMode.Championship);
    }

    /// <summary>
    /// Errors gathered by the host fail a test even if its own assertions have passed, so they are
    /// checked while the host still exists.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// The hue is stored before the session begins and then read from the pictures themselves at
    /// three moments: three ships in the line-ups, one in the round and one on the race screen.
    /// </summary>
    [Fact]
    public void The_player_flies_in_the_colours_that_he_gave_his_ship()
    {
        ShipHues.SetShipHue(Ship, Hue, wasUserAction: true);
        RaceSession.Begin(Racers);

        // The pattern also covers the time before the screen exists, when Instance is null.
        _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: true, LineUps.Object.IsActive: true });
        Assert.Equal([Hue, Hue, Hue], HuesOn(ScreenLoadingRace.Instance!));
        _player.WaitFor(static () => ScreenLoadingRace.Instance!.Round.Object.IsActive);
        Assert.Equal([Hue], HuesOn(ScreenLoadingRace.Instance!));
        _player.WaitFor(static () => RaceSession.IsRaceInProgress && ScreenRace.Instance!.IsShowing);
        Assert.Equal([Hue], HuesOn(ScreenRace.Instance!));
    }

    /// <summary>
    /// The first greeting has to be the opponent's own taunt from the table. The second race is
    /// against the same opponent but in another mode, so the change can't depend on the
    /// championship.
    /// </summary>
    [Fact]
    public void A_rival_greets_with_other_words_the_second_time()
    {
        string first = Greeting();
        RaceSession.Leave();
        // Leaving takes a while. Without this wait the second greeting could be read while the
        // first race still counts as in progress.
        _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: false } && !RaceSession.IsRaceInProgress);
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RaceSession.Choose(cup, cup.Races[0], GameModes.GameMode.QuickRace);
        Assert.Equal(cup.Races[0].Opponent.Taunt, first);
        Assert.NotEqual(first, Greeting());

        // Begins the chosen race and reads the taunt once the race is in progress. The line-ups
        // are awaited first, so that the screen has really been shown for this race.
        string Greeting()
        {
            RaceSession.Begin(Racers);
            _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: true, LineUps.Object.IsActive: true });
            _player.WaitFor(static () => RaceSession.IsRaceInProgress);
            return ScreenLoadingRace.Instance!.RivalsTaunt;
        }
    }

    /// <summary>
    /// The win is written to the progress before the session begins, so no earlier meeting in this
    /// session is needed. Any localised line for old rivals will do, which keeps the test
    /// independent of the choice among them.
    /// </summary>
    [Fact]
    public void A_rival_who_was_beaten_on_another_day_greets_as_an_old_one()
    {
        CupProgress.SetRaceWon(CupId.VEXHOLT_1, 0);
        RaceSession.Begin(Racers);
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        var greetings = GameData.Instance.ProfileCustomisationData.NodesForOldRivals.Select(static node => ScreenBase.Localise(node));
        Assert.Contains(ScreenLoadingRace.Instance!.RivalsTaunt, greetings);
    }

    /// <summary>
    /// Follows the horizontal position of one ship relative to its anchor: more than a screen's
    /// width to the left, then near zero, then more than a width to the right.
    /// </summary>
    [Fact]
    public void The_ships_come_in_stay_for_a_look_and_leave_before_the_round()
    {
        RaceSession.Begin(Racers);
        _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: true, LineUps.Object.IsActive: true });
        var screen = ScreenLoadingRace.Instance!;
        var ship = (InterfaceRect)Elements.Find("Player ships/Ship 1/Moving")!;
        // One frame lets the movement set its starting position before that is measured.
        _host.Frame();
        Assert.True(ship.AnchoredPosition.X < -Canvas.DesignSize.X);
        _host.Advance(2);
        Assert.InRange(ship.AnchoredPosition.X, -40, 40);
        float farthest = 0;
        // The greatest position is gathered during the wait, because the ship may be gone when the
        // round appears. The condition on the ship then keeps the last maximum instead of reading
        // a position.
        _player.WaitFor(() =>
        {
            farthest = ship ? MathF.Max(farthest, ship.AnchoredPosition.X) : farthest;
            return screen.Round.Object.IsActive;
        });
        Assert.True(farthest > Canvas.DesignSize.X);
    }

    /// <summary>
    /// Hues run in a circle, so 0.95 is only 0.05 away from 0. A player at 0 or 0.95 therefore
    /// meets a rival at 0.5, while one at 0.3 is far enough from 0 for the rival to keep it.
    /// </summary>
    [Theory, InlineData(0, 0.5f), InlineData(0.95f, 0.5f), InlineData(Hue, 0)]
    public void A_rival_can_be_told_from_the_player_also_in_the_same_ship(float playersHue, float rivalsHue)
    {
        // Players once had the faces of their rivals.
        PlayersProfile.AvatarId = "NPC_01";
        // Taking the ship from the opponent's own list makes both racers fly the same one, so only
        // the hue can tell them apart.
        var ship = RaceSession.Current!.Race.Opponent.ShipIdsForChallenges[0];
        ShipHues.SetShipHue(ship, playersHue, wasUserAction: true);
        RaceSession.Begin([new Racer(ship, 1), new Racer(Ship, 1), new Racer(Ship, 1)]);

        Assert.NotEqual(RaceSession.Player.Avatar, RaceSession.Current.Opponent.Avatar);
        _player.WaitFor(static () => RaceSession.IsRaceInProgress && ScreenRace.Instance!.IsShowing);
        // The picture is asked for without looksRight, which picks the rival's ship and not the
        // player's. Silhouettes are left out, and exactly one picture must remain.
        var rivals = Assert.Single(
            ScreenRace.Instance!.GetAllInChildren<Image>(),
            image => !image.IsSilhouette && image.Sprite == KitShips.SmallPicture(ship)
        );
        Assert.Equal(rivalsHue, rivals.Hue);
    }

    /// <summary>
    /// Checks both sides of the change: race music must not play yet while the round is announced,
    /// and must play once the race screen shows.
    /// </summary>
    [Fact]
    public void The_music_of_a_round_begins_with_its_introduction()
    {
        RaceSession.Begin(Racers);
        _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: true, Round.Object.IsActive: true });
        Assert.DoesNotContain(SoundSystem.Instance!.CurrentMusic?.MusicGroupName, GameData.Instance.MusicRaceMode);
        _player.WaitFor(static () => RaceSession.IsRaceInProgress && ScreenRace.Instance!.IsShowing);
        Assert.Contains(SoundSystem.Instance!.CurrentMusic?.MusicGroupName, GameData.Instance.MusicRaceMode);
    }

    /// <summary>
    /// Prepare and a result written by hand stand for a first round, so that the second can be
    /// reached without flying. The scores 0 and 1175 must then appear as label texts, the latter
    /// with a thousands separator.
    /// </summary>
    [Fact]
    public void Before_a_later_round_both_see_how_the_race_stands()
    {
        RaceSession.Current!.Prepare(Racers);
        RaceSession.Current.Scoreboard.SetResult(new RoundResult(0, 1175, PlayerWon: false, -21.5f), 0);
        RaceSession.GoToNextRound();

        _player.WaitFor(static () => ScreenLoadingRace.Instance is { IsShowing: true, Round.Object.IsActive: true });
        string[] texts = [.. ScreenLoadingRace.Instance!.GetAllInChildren<Label>().Select(static label => label.Text)];
        Assert.Contains("0", texts);
        Assert.Contains("1,175", texts);
    }

    /// <summary>Hues of the player's ships, which look to the right.</summary>
    private static float[] HuesOn(Component screen) =>
        [
            .. screen
                .GetAllInChildren<Image>()
                .Where(static image =>
                    !image.IsSilhouette
                    && (
                        image.Sprite == KitShips.LargePicture(Ship, looksRight: true)
                        || image.Sprite == KitShips.SmallPicture(Ship, looksRight: true)
                    )
                )
                .Select(static image => image.Hue),
        ];
}
