using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Rivals;

/// <summary>Brings the player just far enough ahead for the rival's weapon to reach, and lets it fire. After that both fly as they can.</summary>
internal sealed class StagedAttack(ActorLogicShip player, ActorLogicShip rival)
{
    /// <summary>Share of the way after which the attack begins. The start is left to the racers.</summary>
    private const float From = 0.2f;

    private int? _shots;
    private bool _isInReach;

    public bool IsOver { get; private set; }

    public void Update()
    {
        if (IsOver || MathF.Max(player.Fight.Progress, rival.Fight.Progress) <= From)
            return;
        var weapon = rival.Weapon as WeaponBase;
        _shots ??= weapon?.ShotsLeft;
        if (weapon is null || weapon.ShotsLeft < _shots || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            End();
        else if (!_isInReach)
            Approach(weapon);
        else if (weapon is { IsLockedOn: true, CanAttack: true })
            Fire(weapon);
    }

    public void End()
    {
        IsOver = true;
        SetSpeeds(1, 1);
    }

    private void Fire(WeaponBase weapon)
    {
        Log.Info("Fired weapon!!!");
        weapon.FireTap(player);
    }

    private void Approach(WeaponBase weapon)
    {
        int gap = TrackDistance.Between(rival, player) ?? (player.DistTrackSpline > rival.DistTrackSpline ? int.MaxValue : int.MinValue);
        if (gap <= 0)
            SetSpeeds(1.6f, 0.4f);
        else if (gap < weapon.FireRangeMin)
            SetSpeeds(1.2f, 1);
        else if (gap >= weapon.FireRangeMax)
            SetSpeeds(0.8f, 1.4f);
        else
        {
            _isInReach = true;
            SetSpeeds(1, 1);
        }
    }

    private void SetSpeeds(float players, float rivals) =>
        (player.ActorDataShip.SpeedFactor, rival.ActorDataShip.SpeedFactor) = (players, rivals);
}
