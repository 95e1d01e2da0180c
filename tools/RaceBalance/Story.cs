using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows who leads, and tells whether a race was told by what its racers did, or decided at its end.</summary>
internal sealed class Story(ActorLogicShip ship, ActorLogicShip rival)
{
    /// <summary>Length of a ship's front. Smaller leads don't count.</summary>
    private const float ClearLead = 5;

    /// <summary>A pass that comes this soon after a hit is seen as its reward.</summary>
    private const float SecondsOfReward = 4;

    private readonly Strikes _strikes = new(rival);
    private readonly List<(float Way, bool IsOurs)> _passes = [];
    private readonly List<bool> _leads = [];
    private readonly Strikes _struck = new(ship);
    private int _struckSeen;
    private int _framesSinceStruck = 10000;
    private int _frames;
    private int _framesAhead;
    private int _strikesSeen;
    private int _framesToReward;
    private bool? _isAhead;

    /// <summary>Whether the last pass was the player's and came without a hit: a gift.</summary>
    public bool IsLastPassGiven { get; private set; }

    /// <summary>Whether the last pass was the rival's, came late, and without a hit: the race was taken away.</summary>
    public bool IsLastPassTaken { get; private set; }

    public int HitsFromBehind { get; private set; }

    public int HitsRewarded { get; private set; }

    /// <summary>Share of the way, between its first tenth and its last twentieth, for which the player led.</summary>
    public float ShareAhead => _framesAhead / MathF.Max(1, _frames);

    public int Passes => _passes.Count;

    /// <summary>Share of the way after which nobody passed any more; 0 if nobody ever did.</summary>
    public float LastPass => _passes.Count == 0 ? 0 : _passes[^1].Way;

    public bool LedAt(float way) => _leads.Count > 0 && _leads[Math.Min(_leads.Count - 1, (int)(way * 100))];

    public void Look()
    {
        _strikes.Look();
        _struck.Look();
        _framesSinceStruck = _struck.Count > _struckSeen ? 0 : _framesSinceStruck + 1;
        _struckSeen = _struck.Count;
        float way = MathF.Max(ship.Fight.Progress, rival.Fight.Progress);
        float lead = ship.DistTrackSpline - rival.DistTrackSpline;
        while (_leads.Count <= way * 100 && _leads.Count <= 100)
            _leads.Add(lead > 0);
        if (way is > 0.1f and < 0.95f)
        {
            _frames++;
            _framesAhead += lead > 0 ? 1 : 0;
        }
        if (_strikes.Count > _strikesSeen && lead < 0)
        {
            HitsFromBehind++;
            _framesToReward = (int)(SecondsOfReward * Course.FramesPerSecond);
        }
        _strikesSeen = _strikes.Count;
        _framesToReward--;
        if (MathF.Abs(lead) < ClearLead || lead > 0 == _isAhead)
            return;
        if (_isAhead is not null && way > 0.1f)
            _passes.Add((way, lead > 0));
        _isAhead = lead > 0;
        IsLastPassTaken = lead < 0 && way > 0.75f && _framesSinceStruck > SecondsOfReward * Course.FramesPerSecond;
        IsLastPassGiven = lead > 0 && _framesToReward <= 0 && way > 0.5f;
        if (lead > 0 && _framesToReward > 0)
        {
            HitsRewarded++;
            _framesToReward = 0;
        }
    }
}
