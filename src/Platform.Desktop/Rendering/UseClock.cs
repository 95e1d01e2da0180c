using System.Diagnostics;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Tells until when things that were drawn stay on the graphics card. It counts seconds, from 0 on.</summary>
internal sealed class UseClock
{
    /// <summary>How long things stay that nothing draws any more. It is longer than a lap, so that a track stays loaded.</summary>
    private const double SecondsToStay = 300;

    /// <summary>How long something else may cover a thing that is still in use.</summary>
    private const double SecondsCovered = 5;

    /// <summary>A frame that takes longer counts no more than that. Else, after a halt, all would seem to be out of use.</summary>
    private const double LongestFrame = 0.5;
    private const int FramesBetweenCleaning = 10;

    private double _now;
    private int _frames;
    private long _lastFrame = Stopwatch.GetTimestamp();

    /// <summary>Raised now and then: the moment to give back a little.</summary>
    public event Action? CleaningTime;

    /// <summary>What is drawn at the moment, such as the models of a still picture, is not needed again soon.</summary>
    public bool AreUsesSingle { get; set; }

    /// <summary>Begins a frame.</summary>
    public void Advance()
    {
        long now = Stopwatch.GetTimestamp();
        Advance(Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds);
        _lastFrame = now;
    }

    public void Advance(double seconds)
    {
        _now += Math.Min(seconds, LongestFrame);
        if (++_frames % FramesBetweenCleaning == 0)
            CleaningTime?.Invoke();
    }

    /// <summary>The moment from which on a thing may go that is drawn now.</summary>
    /// <param name="secondsAfterSingleUse">How long it stays if its use is single.</param>
    public double EndOfStay(double secondsAfterSingleUse = SecondsToStay) => _now + (AreUsesSingle ? secondsAfterSingleUse : SecondsToStay);

    public bool IsOver(double stay) => _now > stay;

    /// <summary>Whether a thing has been out of use for longer than the moment in which something else covers it.</summary>
    public bool IsOutOfUse(double stay) => _now > stay - SecondsToStay + SecondsCovered;
}
