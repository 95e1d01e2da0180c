using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Rivals;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Review;

/// <summary>Follows a round, and finds what counted in it, so that its result can be explained.</summary>
/// <param name="countingStat">The stat that decides whose ship is the better one here.</param>
/// <inheritdoc cref="EarnedLead" path="/param"/>
internal sealed class RoundReview(Contender player, Contender rival, ShipStat countingStat, float gainOfShip)
{
    /// <summary>Seconds below which nothing counts.</summary>
    private const float LeastSeconds = 0.1f;

    /// <summary>Seconds that a perfect start gains until the finish, compared with one right at the signal. Rivals never have it.</summary>
    private const float GainOfPerfectStart = 0.9f;

    /// <summary>Most defeats by less would have been victories after a perfect start.</summary>
    private const float NarrowDefeat = 0.2f;

    /// <summary>Share of the way from which on a change of the lead comes near the finish.</summary>
    private const float NearFinish = 0.8f;

    /// <summary>Length of a ship's front. With less between them, nobody is seen to have come past.</summary>
    private const float ClearLead = 5;

    private readonly WeaponUse _weapon = new(player.Ship);

    private float _seconds;

    /// <summary>Whether the player was clearly ahead last, or the rival; null as long as nobody was.</summary>
    private bool? _isPlayerAhead;

    /// <summary>Share of the way after which that one had come past the other.</summary>
    private float _passedAt;

    public HitCount OnPlayer { get; } = new(player.Ship, weight: 1);

    public HitCount OnRival { get; } = new(rival.Ship, EarnedLead.WeightOfHits);

    /// <summary>To be called in each frame of the race. Who comes in first has won, and nothing changes that.</summary>
    public void Update()
    {
        float progress = MathF.Max(player.Ship.Fight.Progress, rival.Ship.Fight.Progress);
        if (progress >= 1)
            return;
        OnPlayer.Update();
        OnRival.Update();
        _weapon.Update();
        _seconds += Clock.Delta;
        float lead = player.Ship.DistTrackSpline - rival.Ship.DistTrackSpline;
        if (MathF.Abs(lead) < ClearLead || lead > 0 == _isPlayerAhead)
            return;
        _passedAt = _isPlayerAhead is null ? 0 : progress;
        _isPlayerAhead = lead > 0;
    }

    /// <summary>Whether the winner has only come past near the finish.</summary>
    public bool WasTurnedLate(bool isPlayersVictory) => _passedAt > NearFinish || _isPlayerAhead == !isPlayersVictory;

    /// <summary>Finds all that counted, for either side, the weightiest first.</summary>
    /// <param name="secondsAhead">Seconds by which the player has won; negative after a defeat.</param>
    /// <param name="secondsLate">Seconds from the signal to the player's launch.</param>
    public IReadOnlyList<Reason> Find(float secondsAhead, float secondsLate, bool wasStartPerfect)
    {
        bool wasLate = secondsLate >= Round.GoodStartSeconds;
        List<Reason> reasons =
        [
            wasStartPerfect ? new Start(GainOfPerfectStart)
            : wasLate ? new Start(-secondsLate)
            : new MissedPerfectStart(secondsAhead is < 0 and > -NarrowDefeat ? -GainOfPerfectStart : 0),
            new Hits(OnRival.Seconds, player.Racer.Weapon, OnRival.Count),
            new Hits(-OnPlayer.Seconds, rival.Racer.Weapon, OnPlayer.Count),
            new BetterShip(
                gainOfShip * _seconds,
                countingStat,
                (int)MathF.Round(player.Racer.GetStat(countingStat)),
                (int)MathF.Round(rival.Racer.GetStat(countingStat))
            ),
        ];
        if (_weapon.FindMistake(OnRival) is { } mistake)
            reasons.Add(mistake);
        reasons.RemoveAll(static reason => MathF.Abs(reason.Seconds) < LeastSeconds);
        reasons.Sort(static (one, other) => MathF.Abs(other.Seconds).CompareTo(MathF.Abs(one.Seconds)));
        return reasons;
    }
}
