/*
 * Watches one round frame by frame and condenses it into a Result. Look feeds the watchers of
 * hits, decisions and lead and counts frames itself; SumUp then turns these counts into seconds
 * and shares.
 */
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows a race from its first frame, and sums up what happened.</summary>
internal sealed class Observer(Round round, Person person)
{
    private readonly ActorLogicShip _ship = round.PlayerShip!;
    private readonly Strikes _hits = new(round.OpponentShip!);
    private readonly DecisionWatch _decisions = new(round.PlayerShip!, person);
    private readonly LeadWatch _lead = new(round.PlayerShip!, round.OpponentShip!);

    private int _frames;
    private int _framesArmed;
    private int _framesInReach;

    /// <summary>Call this once in each frame.</summary>
    public void Look()
    {
        // Decisions count from the player's launch to the player's own finish, even if the rival
        // is already in; the counts below stop at the first finish.
        if (round is { PlayerLaunched: true, FinishTimePlayer: null })
            _decisions.Look();
        if (round.HasAnyRacerFinished)
            return;
        _frames++;
        // The strike found in this frame goes straight to the lead watch, which judges it by the
        // lead at that moment.
        _lead.Look(isHit: _hits.Look());
        if (_ship.Weapon is not WeaponBase weapon)
            return;
        _framesArmed++;
        _framesInReach += weapon.CanHit ? 1 : 0;
    }

    /// <summary>
    /// Needs at least one counted frame, since Armed divides by them. With 600 frames, 300 armed
    /// and 150 in reach, Armed and Reach are both 0.5; Reach is 0 if the ship was never armed.
    /// </summary>
    public Result SumUp() =>
        new(
            Margin: round.Result.PlayerWinMarginSeconds,
            Seconds: _frames / (float)Course.FramesPerSecond,
            Shots: person.Shots,
            Hits: _hits.Count,
            Armed: _framesArmed / (float)_frames,
            Reach: _framesInReach / MathF.Max(1, _framesArmed),
            Decisions: _decisions.SumUp(),
            Lead: _lead.SumUp()
        );
}
