using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Measures frames a second, anew for each period.</summary>
/// <param name="measurePeriod">In seconds. With 0 it is the usual period.</param>
public sealed class FrameRateTracker(float measurePeriod = 0)
{
    /// <summary>Short enough to see a change, and long enough to read it.</summary>
    private const float MeasurePeriodDefault = 0.5f;

    private readonly float _measurePeriod = measurePeriod > 0 ? measurePeriod : MeasurePeriodDefault;
    private double _nextMeasureTime;
    private int _frameCounter;

    public float CurrentFps { get; private set; }

    /// <summary>Number of frames in the last period.</summary>
    public int FrameCount { get; private set; }

    public void Reset()
    {
        (_frameCounter, FrameCount, CurrentFps) = (0, 0, 0);
        _nextMeasureTime = Clock.RealTime + _measurePeriod;
    }

    /// <summary>Called once in each frame.</summary>
    /// <returns>True when a period has ended and there is a new result.</returns>
    public bool Update()
    {
        _frameCounter++;
        if (Clock.RealTime <= _nextMeasureTime)
            return false;
        (FrameCount, _frameCounter) = (_frameCounter, 0);
        CurrentFps = FrameCount / _measurePeriod;
        _nextMeasureTime = Clock.RealTime + _measurePeriod;
        return true;
    }
}
