using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>What happens around the finish line.</summary>
public sealed partial class Round
{
    /// <summary>Distance to the end of the race from which the camera at the finish shows it.</summary>
    private const float EndSequenceDistance = 400;

    private const double SecondsAtFinish = 2;

    /// <summary>Seconds for which the winner is seen after that, unless a comic strip comes next.</summary>
    private const double SecondsWithWinner = 1;

    private Routine? _finish;

    /// <summary>Raised when the winner was seen, so that the result can be shown.</summary>
    public static event Action? ResultsDue;

    /// <summary>The result, once the race is over.</summary>
    public RoundResult Result { get; private set; } = new(0, 0, true, 0);

    /// <summary>The one against whom a ship races; null for a ship that isn't in the race.</summary>
    public ActorLogicShip? GetOtherShip(ActorLogicShip ship) =>
        ship == PlayerShip ? OpponentShip
        : ship == OpponentShip ? PlayerShip
        : null;

    private void AwaitFinish(Contest contest, Contender contender)
    {
        var ship = contender.Ship;
        var path = TrackRoads.RacePath!;
        float finish = FinishDistance(path);
        ship.AddDistancePassedCallback(path, finish - EndSequenceDistance, (_, _) => PlayEndSequence(), ActorLogicSpliner.Frequency.Once);
        ship.AddDistancePassedCallback(
            path,
            finish - SlowFinish.Before,
            (_, _) => contest.SlowFinish.Begin(),
            ActorLogicSpliner.Frequency.Once
        );
        ship.AddDistancePassedCallback(path, finish, (_, _) => contest.ComeIn(contender), ActorLogicSpliner.Frequency.Once);
    }

    private void ShowWinnersPoints(float margin)
    {
        var color = GameColors.OfSide(PlayerShip is { Fight.Position: 1 });
        FinishLine!.ShowPoints(CalculatePointsForRacer(racerWon: true, margin), color);
    }

    /// <summary>Ends the film of the finish after a moment, shows the winner, and then the result.</summary>
    private IEnumerator ShowFinish()
    {
        yield return Wait.Seconds(SecondsAtFinish);
        FinishLine!.StopEndSequence();
        PlayerShip?.DropMarker();
        OpponentShip?.DropMarker();
        (Result.PlayerWon ? PlayerShip : OpponentShip)?.ActorVisualShip.OrNone()?.TakeBow();
        _music.End(this, Result.PlayerWon);
        if (RaceSession.Current is null or { StoryAfter: ComicStrip.NONE })
            yield return Wait.Seconds(SecondsWithWinner);
        ResultsDue.Raise();
    }

    private void PlayEndSequence()
    {
        if (
            State != RoundState.Racing
            || FinishLine!.IsEndSequencePlaying
            || _contest is not { Player.Ship: var ours, Rival.Ship: var theirs }
        )
            return;
        StartingGrid!.DisableIntroCam();
        FinishLine.PlayEndSequence(ours, theirs);
    }
}
