namespace Quennarvolt.Game.App.Device;

/// <summary>
/// Advises a simpler picture when frames stay slow, and the better one again when they were smooth for long. If that is too much
/// once more, it waits far longer before the next attempt.
/// </summary>
internal sealed class FrameRateWatch
{
    private const double SpanSeconds = 2;
    private const double SlowRate = 24;
    private const double SmoothRate = 45;

    /// <summary>In seconds. Longer frames don't count, because the window was hidden or the machine was asleep.</summary>
    private const double LongestFrame = 0.9;

    /// <summary>Number of slow spans in a row that make the picture simpler. Loading is over by then.</summary>
    private const int Patience = 4;

    /// <summary>Number of smooth spans in a row after which the better picture is tried.</summary>
    private const int FirstPause = 30;

    private const int PauseFactor = 4;
    private const int LongestPause = 900;

    private double _seconds;
    private int _frames;
    private int _slowSpans;
    private int _smoothSpans;
    private int _pause = FirstPause;
    private bool _hasReturned;

    /// <summary>-1 for a simpler picture, 1 for a better one, 0 for no change.</summary>
    /// <param name="seconds">Length of the frame.</param>
    public int Advise(double seconds)
    {
        if (seconds > LongestFrame)
            return 0;
        _frames++;
        _seconds += seconds;
        if (_seconds < SpanSeconds)
            return 0;
        double rate = _frames / _seconds;
        (_frames, _seconds) = (0, 0);
        _slowSpans = rate < SlowRate ? _slowSpans + 1 : 0;
        _smoothSpans = rate > SmoothRate ? _smoothSpans + 1 : 0;
        int advice =
            _slowSpans >= Patience ? -1
            : _smoothSpans >= _pause ? 1
            : 0;
        if (advice == 0)
            return 0;
        _slowSpans = _smoothSpans = 0;
        if (advice < 0 && _hasReturned)
            _pause = Math.Min(_pause * PauseFactor, LongestPause);
        _hasReturned = advice > 0;
        return advice;
    }
}
