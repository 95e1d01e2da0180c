using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Rivals;

/// <summary>
/// Keeps account of the lead that the rival has earned, wherever it flies for the fight. What counts is how both have started, whom weapons have
/// slowed, and whose ship has more of the stat that the round marks.
/// </summary>
/// <param name="gainOfShip">The share of the way that the player's ship is to win; below 0 the rival's.</param>
internal sealed class EarnedLead(ActorLogicShip player, ActorLogicShip rival, float gainOfShip)
{
    /// <summary>How much each of the player's hits counts for the place at the finish. A rival that gives its lead away for them takes fewer.</summary>
    internal const float WeightOfHits = 1.5f;

    // What a ship gains on the way for each share by which its top speed or its handling is the better one. In bends nobody is as fast as he could be.
    private const float GainOfTopSpeed = 0.85f;
    private const float GainOfHandling = 0.12f;

    // Leads that even the best racer only comes near to, and the way that has to be earned for half of them. So no two finishes are alike. A
    // player may soon leave the rival behind, but a rival that leads has left the fight, and so needs more for that.
    private static readonly (float Greatest, float WayForHalf) PlayersLead = (700, 700);
    private static readonly (float Greatest, float WayForHalf) RivalsLead = (800, 2400);

    /// <summary>
    /// Way that the rival has flown without earning it. At first it is due some for the hits that it is going to take, so a player who never
    /// hits it is that much farther behind in the end.
    /// </summary>
    private float _unearnedWay = -((WeaponBase)player.Weapon!).WayWonByHits;

    /// <summary>The rival's lead; below 0 the player's.</summary>
    public float Lead
    {
        get
        {
            // Nobody earns the shorter way on the inner side of the bends, so what counts is how far both have flown.
            float way = rival.DistTravelled - player.DistTravelled - _unearnedWay;
            var (greatest, wayForHalf) = way > 0 ? RivalsLead : PlayersLead;
            return greatest * way / (MathF.Abs(way) + wayForHalf);
        }
    }

    /// <summary>To be called in each frame.</summary>
    /// <param name="pace">How many times as fast as it could by itself the rival flies.</param>
    public void Update(float pace)
    {
        var (ours, theirs, speed) = (player.ActorDataShip, rival.ActorDataShip, rival.SpeedData!);
        float byFlight =
            GainOfTopSpeed * (1 - theirs.SpeedMax / ours.SpeedMax)
            + GainOfHandling * (ours.StatBasedSpeedOnTurnProportion - theirs.StatBasedSpeedOnTurnProportion);
        _unearnedWay += speed.Speed * (1 - 1 / pace + gainOfShip - byFlight) * Clock.Delta;
        // Once, the hit has cost the rival that way already.
        _unearnedWay += (WeightOfHits - 1) * theirs.SpeedMax * speed.SecondsLostToWeapons;
    }
}
