using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Rivals;

/// <summary>
/// Makes a fight of the race by how fast the rival flies. <see cref="PlaceInFight"/> tells where the player has somebody to fire at,
/// <see cref="EarnedLead"/> by how much the better racer is to win, and <see cref="RivalTactics"/> when the rival leaves the one for the other.
/// The player has to be armed at the start.
/// </summary>
/// <inheritdoc cref="EarnedLead" path="/param"/>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival, float gainOfShip)
{
    /// <summary>Share of the way after which the rival joins the fight. The start is left to the racers.</summary>
    private const float FightBegins = 0.03f;

    // Paces are counted from the one at which the rival is as fast as the player, whose ship may be much better or worse.
    private const float Fastest = 1.4f;

    /// <summary>Highest pace far behind the player. The rival comes nearer faster than it passes.</summary>
    private const float FastestFarBehind = 1.6f;
    private const float FarBehind = 80;

    /// <summary>Highest pace near the finish. A rival that comes past there has won, and must not look as if it had only waited for that.</summary>
    private const float FastestAtEnd = 1.25f;

    /// <summary>Lowest pace of a rival that waits to be fired at.</summary>
    private const float Slowest = 0.8f;

    // One that was hit falls back faster. So does one that no shot reaches, and that even more where it is out of sight.
    private const float SlowestInSight = 0.7f;
    private const float SlowestOutOfSight = 0.5f;
    private const float OutOfSight = 230;

    /// <summary>Distance from its place at which the rival hurries as much as it does within sight.</summary>
    private const float Far = 30;

    /// <summary>Largest change of pace in a second. Players would notice faster ones.</summary>
    private const float MostChange = 0.5f;

    /// <summary>Lifetime of the change of speed, which is renewed in each frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    private readonly RivalTactics _tactics = new(player, rival, gainOfShip);
    private float _pace = 1;

    /// <summary>The pace at which the rival is as fast as the player.</summary>
    private float PaceOfPlayer => player.ActorDataShip.SpeedMax / rival.ActorDataShip.SpeedMax;

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (rival.SpeedData is not { } speed || player.SpeedData is null || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            return;
        float wanted = rival.Fight.Progress < FightBegins ? 1 : FindPace();
        _pace = Scalars.MoveTowards(_pace, wanted, MostChange * Clock.Delta);
        speed.ApplyModifier(new SpeedModifier(SpeedModifierType.RivalPace) { Factor = _pace, Seconds = SecondsToNextUpdate });
        _tactics.Update(_pace);
    }

    /// <summary>Finds the pace that brings the rival to where it wants to be.</summary>
    private float FindPace()
    {
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        float missing = _tactics.FindLead(lead) - lead;
        // The effect of a hit is to be seen before the one who was hit gains on the other. A leech would hold him for ever.
        var gaining = (missing > 0 ? rival : player).SpeedData!;
        if (gaining.IsSlowedByWeapons && !gaining.HasModifierOfType(SpeedModifierType.LeechDrain))
            return PaceOfPlayer;
        float pace = 1 + missing / Far * (Fastest - 1);
        return PaceOfPlayer * (missing > 0 ? MathF.Min(pace, FindFastest(lead)) : MathF.Max(pace, FindSlowest(-missing)));
    }

    private float FindFastest(float lead) =>
        _tactics.IsOnLastStretch ? FastestAtEnd : Scalars.Lerp(Fastest, FastestFarBehind, Scalars.Clamp01(-lead / FarBehind));

    private float FindSlowest(float wayToFallBack) =>
        !_tactics.IsUnderFire ? Scalars.Lerp(SlowestInSight, SlowestOutOfSight, Scalars.Clamp01(wayToFallBack / OutOfSight))
        : _tactics.Place.IsPlayerToLead ? SlowestInSight
        : Slowest;
}
