using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// A wait that goes on while the game is closed. If its end lies further ahead than the wait is long, the clock was wrong, and
/// the wait begins anew: a wrong year stops nothing for longer. A wait that was shortened stays shorter.
/// </summary>
public sealed class SavedWait(string key)
{
    /// <summary>The end is saved to the second.</summary>
    private static readonly TimeSpan Rounding = TimeSpan.FromSeconds(1);

    private readonly Saved<DateTime> _end = Saved.Moment(key);
    private readonly Saved<double> _secondsSaved = Saved.Double($"{key}_SAVED");

    /// <summary>True from the beginning of the wait until <see cref="End"/>, also when its time is over.</summary>
    public bool HasBegun => _end.IsStored;

    public void Begin(TimeSpan length)
    {
        _end.Value = InternetTime.FallbackNow + length;
        _secondsSaved.Value = 0;
    }

    /// <summary>Ends the wait at once, whatever the clock says.</summary>
    public void End() => _end.Delete();

    public void Shorten(TimeSpan time)
    {
        _end.Value -= time;
        _secondsSaved.Value += time.TotalSeconds;
    }

    /// <param name="length">The length of the whole wait.</param>
    public TimeSpan GetTimeLeft(TimeSpan length)
    {
        var longest = length - TimeSpan.FromSeconds(Math.Min(_secondsSaved.Value, length.TotalSeconds));
        var left = _end.Value - InternetTime.FallbackNow;
        if (left > longest + Rounding)
            _end.Value = InternetTime.FallbackNow + longest;
        return TimeSpan.FromTicks(Math.Clamp(left.Ticks, 0, longest.Ticks));
    }
}
