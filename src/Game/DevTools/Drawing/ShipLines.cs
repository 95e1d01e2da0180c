/*
 * Draws what one ship is doing, from a single call to Draw that reads the ship's state and stores
 * nothing. Text, course, shots and the nearest comrade come first, as they need no weapon; reach
 * and aim follow if there is one. Describe joins the text from optional parts, which bring their
 * own leading spaces or commas, so that a missing part leaves no gap.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows what a ship is doing: where it really goes, how far its weapon reaches, and at whom it aims.</summary>
internal static class ShipLines
{
    private const float AimRadius = 9;
    private const float ReachOfComrades = 100;

    private static readonly Color Aim = Color.Hex(0xFF5A4A);

    public static void Draw(ActorLogicShip ship)
    {
        var color = FollowerLines.ColorOf(ship);
        DebugDraw.DrawText(ship.Position + ship.Transform.Up * 5, Describe(ship), color);
        // The line covers a tenth of a second of movement: with a DirMove of length one, 200 u/s
        // gives 20 units.
        if (ship.ActorVisual.OrNone() is { } seen)
            DebugDraw.DrawLine(ship.Position, ship.Position + seen.DirMove * (seen.Speed / 10), Color.White.WithAlpha(0.5f));
        DrawShots(ship, color);
        // A ship without a squad yields null here and gets no line, nor does one whose nearest
        // comrade is 100 units away or more.
        if (
            ship.Squad.OrNone()?.GetVectorToNearestSquadMember(ship.Position, ship.IdActor) is { } wayToComrade
            && wayToComrade.Length() < ReachOfComrades
        )
            DebugDraw.DrawLine(ship.Position, ship.Position + wayToComrade, Color.White.WithAlpha(0.3f));
        if (ship.Weapon is not { } weapon)
            return;
        DrawReach(ship, weapon.FireRangeMin, weapon.FireRangeMax);
        // HasTarget has to be asked first, because DrawAim takes the target as not null.
        if (weapon.HasTarget)
            DrawAim(ship, weapon, weapon.Target!);
    }

    /// <summary>Draws lines to the shot that the ship has fired, and from the one that is about to hit it.</summary>
    private static void DrawShots(ActorLogicShip ship, Color color)
    {
        if (ActorDataProjectile.FindProjectileOwnedByShip(ship).OrNone() is { } own)
            DebugDraw.DrawLine(ship.Position, own.Position, color.WithAlpha(0.5f));
        if (ActorDataProjectile.FindProjectileAboutToHitShip(ship).OrNone() is { } threat)
            DebugDraw.DrawText(threat.Position, $"hits in {Vector3.Distance(threat.Position, ship.Position):0} u", Aim);
    }

    /// <summary>Draws a circle around the target, and on it a ring that closes as the weapon locks on.</summary>
    private static void DrawAim(ActorLogicShip ship, IWeapon weapon, ActorLogicShip target)
    {
        DebugDraw.DrawLine(ship.Position, target.Position, Aim);
        // The circle is made around the origin of the target's own space and then moved into the
        // world, so it turns with the target.
        DebugDraw.DrawCircle(Vector3.Zero, AimRadius, Aim, transformPoint: target.Transform.ToWorldPoint);
        // The lock's share becomes an angle: 0.25 draws a quarter of the ring, 1 closes it.
        DebugDraw.DrawSector(
            target.Position,
            target.Transform.Rotation,
            AimRadius,
            AimRadius + 1.5f,
            0,
            weapon.LockOnTimeNormalised * MathF.Tau,
            Aim.WithAlpha(0.5f),
            edge: Aim
        );
    }

    /// <summary>
    /// Adds the parts from left to right, each only if its data exist. A weapon that is no
    /// WeaponBase, or none at all, ends the text before the part about aiming.
    /// </summary>
    private static string Describe(ActorLogicShip ship)
    {
        string text = $"{ship.Speed:0} u/s{(ship == ActorRegister.GetSlowestShip() ? ", the slowest" : "")}";
        if (ship.TrackData is { } track)
            text += $"   {track.PathParametric:P0} of the way";
        if (ship.HealthMax > 0)
            text += $"   hull {ship.HealthNormalised:P0}";
        if (ship.MovementSystem is { IsPlayingAnyMove: true } moves)
            text +=
                $"   {moves.GetMoveNameFromHash(moves.CurrentMoveHash)}{DescribeEnd(moves)}{DescribeRole(ship, moves)}{DescribeAnimation(moves)}";
        // A ship that is involved but doesn't attack is told as the target, so the question of
        // involvement must come before that of the attacker.
        if (Service<IDuel>.Instance.OrNone() is { IsActive: true } duel && duel.IsShipInvolvedWithQte(ship.IdActor))
            text += duel.IsAttacker(ship.IdActor) ? "   attacks in a duel" : "   target of a duel";
        if (WorldLines.Marked == ship.Object)
            text += DescribeFlight(ship);
        if (ship.Weapon is not WeaponBase weapon)
            return text;
        // The order decides: the lock matters only with a target, and the share is told only until
        // the weapon is locked on.
        string aim =
            !weapon.HasTarget ? "no target"
            : weapon.IsLockedOn ? "locked on"
            : $"aims {weapon.LockOnTimeNormalised:P0}";
        return $"{text}   {weapon.Type} {weapon.Level}   {aim}";
    }

    /// <summary>
    /// A severity of 0.5 reads as a bend of 90°. Without track data or a current waypoint, the
    /// words after "on" stay empty.
    /// </summary>
    private static string DescribeFlight(ActorLogicShip ship) =>
        $"   bend {ship.TurnAheadSeverity * 180:0}°, leans {ship.BankAmountNormalised:P0}, nose {ship.AngleBetweenMoveAndFace:0}° behind   flies for {ship.TimeAlive:0} s, {ship.DeltaPos:0.0} u a frame, on {ship.TrackData?.WayPointCurrent?.GetPathType(ship.IsInRacingMode)}";

    /// <summary>
    /// Both parts may come together, as in " for 0.8 s, then more".
    /// </summary>
    private static string DescribeEnd(MovementSystemBase moves) =>
        (moves.CurrentMove is MoveShipSpinOut spin ? $" for {spin.MoveTimeLeft:0.0} s" : "") + (moves.HasQueuedMoves ? ", then more" : "");

    private static string DescribeRole(ActorLogicShip ship, MovementSystemBase moves) =>
        (ship.IsAttacking ? " attacks" : "")
        + (moves.IsJumping ? " jumps" : "")
        + (moves.MoveControllingInput ? "" : " lets the pilot steer");

    /// <summary>
    /// During a blend it names the state that is being left as well, as "old &gt; new"; the share
    /// of time belongs to the new one.
    /// </summary>
    private static string DescribeAnimation(MovementSystemBase moves)
    {
        if (moves.AnimatorOwner.OrNone() is not { } animator)
            return "";
        string left = moves.IsBlendingOutOfState(animator.PreviousState) ? $"{animator.PreviousState} > " : "";
        return $", {left}{animator.CurrentState} {moves.CurrentStateNormalisedTime:P0}";
    }

    /// <summary>Draws the stretch of road where the weapon finds targets, between two numbers of waypoints ahead.</summary>
    private static void DrawReach(ActorLogicShip ship, int from, int to)
    {
        // The path and the index below are both chosen by the racing mode. They must agree, or the
        // index would count along another path.
        if (ship.TrackData?.WayPointCurrent is not { } here || here.GetPath(ship.IsInRacingMode).OrNone() is not { } path)
            return;
        int index = here.GetIndex(ship.IsInRacingMode);
        int count = path.WayPoints.Count;
        // On a loop the numbers may run past the ends, as they are wrapped below; an open road
        // cuts them off. With 50 waypoints, index 48 and a reach of 0 to 5, a loop gets five
        // quads, from 48 over 0 to 3, and an open road one, from 48 to 49.
        int first = path.IsLoop ? index + from : Math.Max(index + from, 0);
        int last = path.IsLoop ? index + to : Math.Min(index + to, count - 1);
        for (int i = first; i < last; i++)
        {
            var (point, next) = (path.WayPoints[Maths.Wrap(i, 0, count)], path.WayPoints[Maths.Wrap(i + 1, 0, count)]);
            DebugDraw.DrawQuad(point.PosEdgeLeft, next.PosEdgeLeft, next.PosEdgeRight, point.PosEdgeRight, Aim.WithAlpha(0.25f));
        }
    }
}
