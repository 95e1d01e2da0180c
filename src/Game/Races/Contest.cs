using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Races.Rivals;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Two ships that fly a round against each other: what makes a fight of it, who is ahead, and who has won.</summary>
internal sealed class Contest
{
    private const float LongestRaceSeconds = 240;

    /// <summary>A second ship that flies less than <see cref="LeastWay"/> in this time is stuck. The result doesn't wait for it.</summary>
    private const float SecondsOfPatience = 5;
    private const float LeastWay = 20;

    /// <summary>Factor on the loser's speed after the finish, so that the winner leads the picture.</summary>
    private const float LoserSpeed = 0.8f;

    /// <summary>Distance that a rival keeps behind the player if it is to lose.</summary>
    private const int WaypointsBehindWinner = 20;

    // Speeds of a race whose outcome a developer has chosen.
    private const float WinnersSpeed = 3;
    private const float LosersSpeed = 2;

    /// <summary>Share of its way that the loser has done at most when the winner comes in.</summary>
    private const float LosersShareOfWay = 0.4f;

    private RivalPace? _pace;
    private StagedAttack? _stagedAttack;
    private bool _isPlayerToWin;
    private Round.RoundState _state;

    /// <summary>Time in this state: in the race, seconds since the signal.</summary>
    private float _seconds;

    /// <summary>When the second ship was last seen to move on, and how far it had to go then.</summary>
    private (float Way, float Time) _lastProgress;

    /// <param name="countingStat">The stat that decides whose ship is the better one here.</param>
    public Contest(Contender player, Contender rival, ShipStat countingStat, bool isPlayerToWin)
    {
        (Player, Rival, _isPlayerToWin) = (player, rival, isPlayerToWin);
        var (ours, theirs) = (player.Ship, rival.Ship);
        ours.ApplyShieldMultiplier(player.Racer.StatBoost);
        theirs.ApplyShieldMultiplier(rival.Racer.StatBoost);
        ActorDataShip.TuneRacers(ours, theirs, null, player.Racer.StatBoost, rival.Racer.StatBoost);
        (Start, SlowFinish) = (new PerfectStart(ours, theirs), new SlowFinish(player, rival));
        float paceByStat = ActorDataShip.FindPace(player.Racer.GetStat(countingStat) / rival.Racer.GetStat(countingStat));
        float gainOfShip = (1 - 1 / paceByStat) * (ours.Weapon is WeaponBase weapon ? weapon.WeightOfBetterShip : 1);
        if (ours.HasWeaponValid)
            _pace = new RivalPace(ours, theirs, gainOfShip);
        else
            LetStatDecide(ours, theirs, paceByStat);
        Review = new RoundReview(player, rival, countingStat, gainOfShip);
    }

    /// <summary>Raised when the first ship has come in.</summary>
    public event Action<Contender>? Won;

    public Contender Player { get; }

    public Contender Rival { get; }

    public PerfectStart Start { get; }

    public SlowFinish SlowFinish { get; }

    public RoundReview Review { get; }

    /// <summary>Seconds from the signal to the player's launch.</summary>
    public float SecondsLate { get; private set; }

    public bool HasAnyFinished => Player.FinishTime is not null || Rival.FinishTime is not null;

    public bool HaveBothFinished => Player.FinishTime is not null && Rival.FinishTime is not null;

    /// <summary>
    /// Seconds by which the winner has been ahead until the last frame: the other ship may come in within this one, and no point is ever taken
    /// back.
    /// </summary>
    public float WinnersMargin
    {
        get
        {
            float first = MathF.Min(Player.FinishTime ?? float.MaxValue, Rival.FinishTime ?? float.MaxValue);
            float second = HaveBothFinished ? MathF.Max(Player.FinishTime!.Value, Rival.FinishTime!.Value) : _seconds - Clock.Delta;
            return second - first;
        }
    }

    /// <summary>Lets both fly and fire as the state of the round allows.</summary>
    public void Enter(Round.RoundState state, bool hasLaunched)
    {
        (_state, _seconds) = (state, 0);
        TellRacers(hasLaunched);
        if (state == Round.RoundState.Racing && _isPlayerToWin)
            HoldRivalBack();
    }

    /// <summary>To be called in each frame of the race.</summary>
    public void Update(bool hasLaunched)
    {
        _seconds += Clock.Delta;
        if (!hasLaunched)
            SecondsLate = _seconds;
        TellRacers(hasLaunched);
        _stagedAttack?.Update();
        if (_stagedAttack is not { IsOver: false })
            _pace?.Update();
        Review.Update();
    }

    /// <inheritdoc cref="Round.LetRivalAttack"/>
    public void LetRivalAttack()
    {
        ActorDataShip.TuneRacers(Player.Ship, Rival.Ship, playersProportion: 1);
        _stagedAttack = new StagedAttack(Player.Ship, Rival.Ship);
    }

    /// <inheritdoc cref="Round.Decide"/>
    public void Decide(bool isWon)
    {
        if ((Player.Ship.OrNone(), Rival.Ship.OrNone()) is not ({ } ours, { } theirs))
            return;
        _stagedAttack?.End();
        (_stagedAttack, _pace, _isPlayerToWin) = (null, null, false);
        theirs.Brain?.PopBehaviour(BehaviourName.MOVE_SHIP_QTE, BehaviourKind.Move);
        ActorDataShip.TuneRacers(ours, theirs, playersProportion: 1);
        var (winner, loser) = isWon ? (ours, theirs) : (theirs, ours);
        winner.ActorDataShip.SpeedFactor = WinnersSpeed;
        loser.ActorDataShip.SpeedFactor = MathF.Min(LosersSpeed, WinnersSpeed * LosersShareOfWay * WayLeft(loser) / WayLeft(winner));
    }

    public void ComeIn(Contender contender)
    {
        if (_state == Round.RoundState.Racing)
            Record(contender);
        contender.Ship.IsInFreeFlightMode = true;
    }

    /// <summary>Whether both ships have come in, the second one is stuck, or nobody has come in for a very long time.</summary>
    public bool IsOver()
    {
        if (HaveBothFinished)
            return true;
        if (!HasAnyFinished)
            return _seconds > LongestRaceSeconds;
        float left = WayLeft(Player.FinishTime is null ? Player.Ship.OrNone() : Rival.Ship.OrNone());
        if (left < _lastProgress.Way - LeastWay)
            _lastProgress = (left, _seconds);
        return _seconds > _lastProgress.Time + SecondsOfPatience;
    }

    /// <summary>A dead heat is the player's. If nobody has come in, the one who got farther has won.</summary>
    public RoundResult Judge()
    {
        float margin = TimeInResult(Rival) - TimeInResult(Player);
        bool isWon = margin >= 0;
        return new RoundResult(Round.CalculatePointsForRacer(isWon, margin), Round.CalculatePointsForRacer(!isWon, -margin), isWon, margin)
        {
            Reasons = Review.Find(margin, SecondsLate, Start.IsPlayers),
            WasTurnedLate = Review.WasTurnedLate(isWon),
        };
    }

    /// <summary>
    /// The time that counts for a racer. One who doesn't come in is as late as the other one has waited. If neither does, the one
    /// who got farther is a little faster.
    /// </summary>
    private float TimeInResult(Contender contender) =>
        contender.FinishTime ?? (HasAnyFinished ? _seconds : LongestRaceSeconds + 1 - (contender.Ship.OrNone()?.Fight.Progress ?? 0));

    /// <summary>Notes that a ship has come in. Its time is measured within the frame, so that two ships hardly ever tie.</summary>
    private void Record(Contender contender)
    {
        float beyond = -WayLeft(contender.Ship);
        if (HasAnyFinished)
            contender.Ship.ActorDataShip.SpeedFactor = LoserSpeed;
        else
        {
            Won.Raise(contender);
            _lastProgress = (WayLeft((contender == Player ? Rival : Player).Ship.OrNone()), _seconds);
        }
        contender.FinishTime ??= _seconds - beyond / MathF.Max(1, contender.Ship.Speed);
        contender.DistanceAtFinish = contender.Ship.DistTravelled;
    }

    /// <summary>Tells both ships whether they may fly and fire, and how they are doing.</summary>
    private void TellRacers(bool hasLaunched)
    {
        var (ours, theirs) = (Player.Ship.Fight, Rival.Ship.Fight);
        ours.MayFire = theirs.MayFire = _state == Round.RoundState.Racing;
        theirs.MayFly = _state >= Round.RoundState.Racing;
        ours.MayFly = theirs.MayFly && hasLaunched;
        ours.Progress = Player.FinishTime is null ? ShareOfWay(Player.Ship) : 1;
        theirs.Progress = Rival.FinishTime is null ? ShareOfWay(Rival.Ship) : 1;
        bool isPlayerAhead = HaveBothFinished ? Player.FinishTime <= Rival.FinishTime : ours.Progress >= theirs.Progress;
        (ours.Position, theirs.Position) = isPlayerAhead ? (1, 2) : (2, 1);
    }

    /// <summary>Lets the rival of an unarmed player fly as if the stat that counts here was the top speed.</summary>
    private static void LetStatDecide(ActorLogicShip ours, ActorLogicShip theirs, float paceByStat)
    {
        float paceBySpeed = ours.ActorDataShip.SpeedMax / theirs.ActorDataShip.SpeedMax;
        theirs.SpeedData?.ApplyModifier(
            new SpeedModifier(SpeedModifierType.RivalPace) { Factor = paceBySpeed / paceByStat, Seconds = float.PositiveInfinity }
        );
    }

    private void HoldRivalBack()
    {
        _pace = null;
        if (Rival.Ship.OrNone() is { } rival)
            BehaveMoveShipQte.Begin(rival, isAttacker: false, WaypointsBehindWinner, Player.Ship);
    }

    /// <summary>Distance to the finish line, negative beyond it. A ship that has left the route of the race has finished it.</summary>
    private static float WayLeft(ActorLogicShip? ship) =>
        ship is { IsInFreeFlightMode: true }
            ? -Round.FinishBeforeEnd
            : Round.FinishDistance(TrackRoads.RacePath!) - (ship?.DistTrackSpline ?? 0);

    private static float ShareOfWay(ActorLogicShip ship) =>
        Scalars.Clamp01(ship.DistTrackSpline / Round.FinishDistance(TrackRoads.RacePath!));
}
