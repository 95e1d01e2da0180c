using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>What happens around the finish line, and who has won.</summary>
public sealed partial class Round
{
    /// <summary>Distance to the end of the race from which the camera at the finish shows it.</summary>
    private const float EndSequenceDistance = 400;

    private const double SecondsAtFinish = 2;

    /// <summary>Seconds for which the winner is seen after that, unless a comic strip comes next.</summary>
    private const double SecondsWithWinner = 1;

    /// <summary>A second ship that flies less than <see cref="LeastWay"/> in this time is stuck. The result doesn't wait for it.</summary>
    private const float SecondsOfPatience = 5;
    private const float LeastWay = 20;

    /// <summary>Factor on the loser's speed after the finish, so that the winner leads the picture.</summary>
    private const float LoserSpeed = 0.8f;

    private Routine? _finish;

    /// <summary>When the second ship was last seen to move on, and how far it had to go then.</summary>
    private (float Way, float Time) _lastProgress;

    /// <summary>Raised when the winner was seen, so that the result can be shown.</summary>
    public static event Action? ResultsDue;

    /// <summary>
    /// The result, once the race is over. A dead heat is the player's. If nobody has come in, the one who got farther has won.
    /// </summary>
    public RoundResult Result { get; private set; } = new(0, 0, true, 0);

    /// <summary>Whether both ships have come in, the second one is stuck, or nobody has come in for a very long time.</summary>
    private bool IsOver()
    {
        if (HaveBothFinished)
            return true;
        if (!HasAnyRacerFinished)
            return _timeInState > LongestRaceSeconds;
        float left = WayLeft(FinishTimePlayer is null ? PlayerShip : OpponentShip);
        if (left < _lastProgress.Way - LeastWay)
            _lastProgress = (left, _timeInState);
        return _timeInState > _lastProgress.Time + SecondsOfPatience;
    }

    /// <summary>The one against whom a ship races; null for a ship that isn't in the race.</summary>
    public ActorLogicShip? GetOtherShip(ActorLogicShip ship) =>
        ship == PlayerShip ? OpponentShip
        : ship == OpponentShip ? PlayerShip
        : null;

    private RoundResult Judge()
    {
        float margin = TimeInResult(_rival!) - TimeInResult(_player!);
        bool isWon = margin >= 0;
        return new RoundResult(CalculatePointsForRacer(isWon, margin), CalculatePointsForRacer(!isWon, -margin), isWon, margin)
        {
            Reasons = _review!.Find(margin, SecondsLate, PerfectPlayer),
            WasTurnedLate = _review.WasTurnedLate(isWon),
        };
    }

    /// <summary>
    /// The time that counts for a racer. One who doesn't come in is as late as the other one has waited. If neither does, the one
    /// who got farther is a little faster.
    /// </summary>
    private float TimeInResult(Contender contender) =>
        contender.FinishTime
        ?? (HasAnyRacerFinished ? _timeInState : LongestRaceSeconds + 1 - (contender.Ship.OrNone()?.Fight.Progress ?? 0));

    /// <summary>Distance to the finish line, negative beyond it. A ship that has left the route of the race has finished it.</summary>
    private static float WayLeft(ActorLogicShip? ship) =>
        ship is { IsInFreeFlightMode: true } ? -FinishBeforeEnd : FinishDistance(TrackRoads.RacePath!) - (ship?.DistTrackSpline ?? 0);

    private void AwaitFinish(Contender contender)
    {
        var ship = contender.Ship;
        var path = TrackRoads.RacePath!;
        float finish = FinishDistance(path);
        ship.AddDistancePassedCallback(path, finish - EndSequenceDistance, (_, _) => PlayEndSequence(), ActorLogicSpliner.Frequency.Once);
        ship.AddDistancePassedCallback(path, finish - SlowFinish.Before, (_, _) => _slowFinish?.Begin(), ActorLogicSpliner.Frequency.Once);
        ship.AddDistancePassedCallback(path, finish, (_, _) => ComeIn(contender), ActorLogicSpliner.Frequency.Once);
    }

    private void ComeIn(Contender contender)
    {
        if (State == RoundState.Racing)
            Record(contender);
        contender.Ship.IsInFreeFlightMode = true;
    }

    /// <summary>Notes that a ship has come in. Its time is measured within the frame, so that two ships hardly ever tie.</summary>
    private void Record(Contender contender)
    {
        float beyond = -WayLeft(contender.Ship);
        if (!HasAnyRacerFinished)
        {
            FinishLine!.Celebrate(isPlayer: contender == _player);
            _lastProgress = (WayLeft(GetOtherShip(contender.Ship)), _timeInState);
        }
        else
        {
            contender.Ship.ActorDataShip.SpeedFactor = LoserSpeed;
        }
        contender.FinishTime ??= _timeInState - beyond / MathF.Max(1, contender.Ship.Speed);
        contender.DistanceAtFinish = contender.Ship.DistTravelled;
    }

    /// <summary>
    /// Lets the winner's points grow until the other ship comes in. They are only counted up to the last frame: it may come in within this
    /// one, and no point is ever taken back.
    /// </summary>
    private void CountWinnersPoints()
    {
        float first = MathF.Min(FinishTimePlayer ?? float.MaxValue, FinishTimeOpponent ?? float.MaxValue);
        float second = HaveBothFinished ? MathF.Max(FinishTimePlayer!.Value, FinishTimeOpponent!.Value) : _timeInState - Clock.Delta;
        ShowWinnersPoints(second - first);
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
            || (_player, _rival) is not ({ Ship: var ours }, { Ship: var theirs })
        )
            return;
        StartingGrid!.DisableIntroCam();
        FinishLine.PlayEndSequence(ours, theirs);
    }
}
