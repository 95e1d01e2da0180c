using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Races.Rivals;

/// <summary>
/// Decides where the rival wants to be, and how eagerly it fires. It keeps to its place in the fight as long as enough of the way is left to
/// reach the lead that it has earned.
/// </summary>
/// <inheritdoc cref="EarnedLead" path="/param"/>
internal sealed class RivalTactics(ActorLogicShip player, ActorLogicShip rival, float gainOfShip)
{
    // Distances that the rival gains or loses on each unit of the way. It passes slowly, and falls back most where it is out of sight.
    private const float GainOnWay = 0.17f;
    private const float LossOnWay = 0.48f;

    /// <summary>Way before the finish on which both are in their places, so that few races are decided in the last bend.</summary>
    private const float SettledWay = 350;

    /// <summary>Way before the finish on which a beaten rival that is behind doesn't come past any more.</summary>
    private const float LastStretch = 1000;

    /// <summary>
    /// Seconds for which a rival holds back each shot if the player is always in reach of its weapon, such as right before its
    /// mines.
    /// </summary>
    private const float PatienceOfTarget = 3;

    /// <summary>The same for a beaten rival. The winner has passed it, and would be shot in the back.</summary>
    private const float PatienceOfLoser = 5;

    private readonly EarnedLead _earned = new(player, rival, gainOfShip);

    /// <summary>Whether the rival has lost and leaves the fight.</summary>
    private bool _isBeaten;

    public PlaceInFight Place { get; } = new(player, rival);

    /// <summary>Whether the rival stays where the player's next shot can hit it.</summary>
    public bool IsUnderFire => !_isBeaten && Place.IsInReach;

    public bool IsOnLastStretch => WayLeft < LastStretch;

    private float WayLeft => rival.DistTrackSpline * (1 / rival.Fight.Progress - 1);

    /// <summary>To be called in each frame.</summary>
    /// <inheritdoc cref="EarnedLead.Update" path="/param"/>
    public void Update(float pace)
    {
        Place.Update();
        _earned.Update(pace);
    }

    /// <summary>Finds the lead that the rival wants to have.</summary>
    /// <param name="lead">The one that it has; below 0 it is the player's.</param>
    public float FindLead(float lead)
    {
        float earned = _earned.Lead;
        if (player.Weapon is not WeaponBase weapon)
        {
            rival.Fight.PilotPatience = 0;
            return earned;
        }
        float leadInFight = Place.FindNearest(lead, weapon);
        // A weapon for pursuers is of no use any more once the rival has come past, so that comes as late as it can.
        float wayToSettle = Place.BelongsAhead ? WayLeft - SettledWay : WayLeft;
        bool wouldPassInVain = IsOnLastStretch && earned < 0 && lead < MathF.Min(leadInFight, 0);
        _isBeaten = wouldPassInVain || leadInFight - earned > wayToSettle * LossOnWay;
        rival.Fight.PilotPatience = FindPatience(weapon);
        return _isBeaten ? earned : MathF.Max(leadInFight, earned - wayToSettle * GainOnWay);
    }

    /// <summary>
    /// Finds the seconds for which the rival holds back each shot. It has to while the player is in reach of its weapon whenever it is in
    /// reach of the player's. A cloak is there for its shots.
    /// </summary>
    private float FindPatience(WeaponBase playersWeapon) =>
        playersWeapon is WeaponCloak ? 0
        : _isBeaten ? PatienceOfLoser
        : rival.Weapon is WeaponBase theirs && playersWeapon.FiresAhead != theirs.FiresAhead ? PatienceOfTarget
        : 0;
}
