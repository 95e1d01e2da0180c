using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using static Quennarvolt.Game.Tutorials.Modules.ModularFtueIds;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class FirstRaceTests : IDisposable
{
    private const int FirstRankWithRaces = 6;

    private static readonly ModularFtueIds[] LessonsBefore =
    [
        MODFTUE_01,
        MODFTUE_10,
        MODFTUE_02,
        MODFTUE_15,
        MODFTUE_04,
        MODFTUE_03,
        MODFTUE_13,
        MODFTUE_18,
        MODFTUE_21,
        MODFTUE_17,
    ];

    private const int MostSteps = 20_000;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    /// <param name="fires">Also when no hand shows it any more.</param>
    [Theory]
    [InlineData(11, true)]
    [InlineData(4, false)]
    [InlineData(6, false)]
    public void Who_does_what_is_shown_starts_perfectly_and_wins(int seed, bool fires)
    {
        OpenRaces(seed);
        ChallengeResult? result = null;
        bool isPerfect = false;
        float lastShot = 0;
        ControllerRace.ChallengeFinished += finished => (result, isPerfect) = (finished, ControllerRace.ChallengeBehaviour!.PerfectPlayer);

        WeaponBase.Fired += ship => lastShot = ship.IsPlayer ? ship.Fight.Progress : lastShot;

        var player = new ObedientPlayer(_host) { Fires = fires };
        for (int step = 0; step < MostSteps && result is null; step++)
        {
            player.Act();
            if (ControllerRace.ChallengeBehaviour is { FinishTimePlayer: null, FinishTimeOpponent: null } race)
                LookForTricks(race.PlayerShip!, race.OpponentShip!);
        }

        Assert.True(isPerfect);
        Assert.True(result is { PlayerWon: true, PlayerWinMarginSeconds: < 1 });
        if (fires)
            Assert.InRange(lastShot, 0.6f, 1);
    }

    [Fact]
    public void The_lesson_waits_until_the_player_launches()
    {
        OpenRaces(seed: 11);
        var player = new ObedientPlayer(_host);
        for (int step = 0; step < MostSteps && ControllerRace.ChallengeBehaviour is not { WaitsForLaunch: true }; step++)
            player.Act();
        var race = ControllerRace.ChallengeBehaviour!;
        _host.Advance(20);
        Assert.Equal((false, ChallengeBehaviour.ChallengeState.Intro), (race.PlayerLaunched, race.State));
        _host.Press(Key.Confirm);
        Assert.True(race.PerfectPlayer);
    }

    private void OpenRaces(int seed)
    {
        (SamplePlayer.Newcomer with { BestShip = 5, Coins = 500 }).Create();
        Guidance.Begin();
        ControllerCoreFTUE.HighestCompletedStage = ControllerCoreFTUE.Stage.Merge;
        Array.ForEach(LessonsBefore, ControllerModularFTUE.MarkAsFinished);
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        _host.StartOnHub();
        ControllerProgression.SetPlayerLevel(FirstRankWithRaces);
        SharedRandom.Seed(seed);
    }

    /// <summary>
    /// Once a perfect start is flown out, nobody's speed looks arranged, and the rival stays in sight. After a hit it makes up for it as
    /// quickly as with a perfect start.
    /// </summary>
    private static void LookForTricks(ActorLogicShip player, ActorLogicShip rival)
    {
        if (rival.Fight.Progress is < 0.2f or 1)
            return;
        Assert.InRange(player.Speed, 0, 250);
        Assert.InRange(rival.Speed, 80, 340);
        Assert.InRange(player.DistTrackSpline - rival.DistTrackSpline, -120, 250);
    }
}
