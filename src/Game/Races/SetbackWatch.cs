using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Adds up what costs the player time in a round, and the rival, so that the result can be explained.</summary>
/// <param name="paceByStat">How many times as fast as the rival the player flies, as far as that is up to the ships.</param>
internal sealed class SetbackWatch(ActorLogicShip ship, ActorLogicShip rival, float paceByStat)
{
    /// <summary>Seconds below which nothing counts as the reason for a defeat.</summary>
    private const float LeastSeconds = 0.1f;

    /// <summary>Share of the rival's value from which a lower one doesn't matter.</summary>
    private const float AsGood = 0.99f;

    /// <summary>Seconds that a perfect start gains until the finish, compared with one right at the signal. Rivals never have it.</summary>
    private const float GainOfPerfectStart = 0.9f;

    /// <summary>Seconds by which a defeat has to be smaller than what the player has lost, so that somebody wonders why.</summary>
    private const float Surprising = 0.5f;

    /// <summary>The part of the way, as shares of it, after the start and before the last stretch.</summary>
    private static readonly (float Begin, float End) MiddleOfWay = (0.3f, 0.85f);

    /// <summary>The stats that decide how fast a ship flies, the weightiest first.</summary>
    private static readonly ShipStat[] _statsOfFlight = [ShipStat.SPEED, ShipStat.THRUST, ShipStat.HANDLING];

    private readonly HitCount _taken = new(ship);
    private readonly HitCount _scored = new(rival);
    private readonly WeaponUse _weapon = new(ship);

    /// <summary>Seconds that the rival gains because its ship is the better one here.</summary>
    private float _secondsOutflown;

    /// <summary>Seconds for which the player was ahead in the middle of the way, less those for which the rival was.</summary>
    private float _secondsAhead;

    /// <summary>To be called in each frame of the race.</summary>
    public void Update()
    {
        _taken.Update();
        _scored.Update();
        // Who comes in first has won, and no shot changes that.
        if (rival.Fight.Progress < 1)
            _weapon.Update();
        _secondsOutflown += Clock.Delta * (1 / paceByStat - 1);
        if (ship.Fight.Progress > MiddleOfWay.Begin && ship.Fight.Progress < MiddleOfWay.End)
            _secondsAhead += ship.Fight.Position == 1 ? Clock.Delta : -Clock.Delta;
    }

    /// <summary>Finds what has cost the rival most; null if that isn't worth a word.</summary>
    /// <inheritdoc cref="Find" path="/param"/>
    public Setback? FindRivals(Racer player, Racer opponent, ShipStat countingStat, bool wasStartPerfect)
    {
        List<Setback> setbacks = [_scored.From(player.Weapon), new UsualStart(wasStartPerfect ? GainOfPerfectStart : 0)];
        if (FindWeakness(opponent, player, countingStat) is { } stat)
            setbacks.Add(new WeakerShip(-_secondsOutflown, stat, (int)opponent.GetStat(stat), (int)player.GetStat(stat)));
        return setbacks.MaxBy(static setback => setback.Seconds) is { Seconds: >= LeastSeconds } worst ? worst : null;
    }

    /// <summary>Finds all that has cost the player time, the worst of it first.</summary>
    /// <param name="secondsBehind">How much later than the rival the player has finished.</param>
    /// <param name="secondsLate">Seconds from the signal to the player's launch.</param>
    /// <param name="countingStat">The stat that the stretch of track asks for most.</param>
    /// <param name="wasStartPerfect">Whether the player has started perfectly.</param>
    public IReadOnlyList<Setback> Find(
        Racer player,
        Racer opponent,
        float secondsBehind,
        float secondsLate,
        ShipStat countingStat,
        bool wasStartPerfect
    )
    {
        List<Setback> setbacks = [new LateStart(secondsLate >= Round.GoodStartSeconds ? secondsLate : 0), _taken.From(opponent.Weapon)];
        float secondsLost = setbacks.Sum(static setback => setback.Seconds);
        setbacks.AddRange(_weapon.FindSetbacks(_scored.From(player.Weapon).Count));
        float secondsExplained = setbacks.Sum(static setback => setback.Seconds);
        if (_secondsOutflown >= 0 && FindWeakness(player, opponent, countingStat) is { } stat)
        {
            float seconds = MathF.Max(_secondsOutflown, secondsBehind - secondsExplained);
            setbacks.Add(new WeakerShip(seconds, stat, (int)player.GetStat(stat), (int)opponent.GetStat(stat)));
        }
        setbacks.RemoveAll(static setback => setback.Seconds < LeastSeconds);
        setbacks.Sort(static (one, other) => other.Seconds.CompareTo(one.Seconds));
        if (setbacks.Count == 0)
            setbacks.Add(
                !wasStartPerfect && secondsBehind < GainOfPerfectStart ? new UsualStart(secondsBehind) : new SlowerFlight(secondsBehind)
            );
        // Rivals only fly near a player who can fire.
        if (_weapon.IsThere && (_secondsAhead > 0 || secondsLost > secondsBehind + Surprising))
            setbacks.Add(new HeldBack());
        return setbacks;
    }

    /// <summary>The stat in which the player's ship falls behind: the one that counts in the round, or else one that makes ships faster.</summary>
    private static ShipStat? FindWeakness(Racer player, Racer opponent, ShipStat countingStat) =>
        _statsOfFlight
            .Prepend(countingStat)
            .Cast<ShipStat?>()
            .FirstOrDefault(stat => player.GetStat(stat!.Value) < AsGood * opponent.GetStat(stat.Value));
}
