using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Rivals;

/// <summary>
/// Tells where the rival belongs in a fight: where the player's weapon reaches it, and for a moment behind a player who has hit it from there.
/// </summary>
internal sealed class PlaceInFight(ActorLogicShip player, ActorLogicShip rival)
{
    /// <summary>Seconds for which the player leads once the rival has got over the hit. Then it comes past for the next one.</summary>
    private const float SecondsOfLead = 1.6f;

    private const float LeadAfterHit = 20;

    /// <summary>The player's lead while the rival is in the beam of a leech, which breaks on the way there.</summary>
    private const float LeadOutOfBeam = 100;

    private float _secondsOfLead;

    /// <summary>Whether the rival has to be ahead for the player's weapon.</summary>
    public bool BelongsAhead => player.Weapon is WeaponBase { RivalAheadMin: > 0 };

    /// <summary>Whether the rival is ahead and the player's next shot can hit it there.</summary>
    public bool IsInReach => BelongsAhead && player.Weapon is WeaponBase { CanHit: true };

    /// <summary>Whether the player is to lead for a hit from behind. Whose weapon is for pursuers leads anyway.</summary>
    public bool IsPlayerToLead => BelongsAhead && _secondsOfLead > 0;

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (rival.SpeedData!.IsSlowedByWeapons)
            _secondsOfLead = SecondsOfLead;
        else if (player.SpeedData!.IsSlowedByWeapons)
            _secondsOfLead = 0;
        else if (rival.DistTrackSpline < player.DistTrackSpline)
            _secondsOfLead -= Clock.Delta;
    }

    /// <summary>Finds the place that is nearest to the rival's.</summary>
    /// <param name="lead">The rival's; below 0 the player's.</param>
    public float FindNearest(float lead, WeaponBase playersWeapon)
    {
        if (IsPlayerToLead)
            return playersWeapon is WeaponLeech { BeamActive: true } ? -LeadOutOfBeam : -LeadAfterHit;
        var (least, most) = (playersWeapon.RivalAheadMin, playersWeapon.RivalAheadMax);
        // A cloak is of use where the rival can fire.
        return playersWeapon is WeaponCloak && rival.Weapon is WeaponBase { FiresAhead: false }
            ? Scalars.Clamp(lead, -most, -least)
            : Scalars.Clamp(lead, least, most);
    }
}
