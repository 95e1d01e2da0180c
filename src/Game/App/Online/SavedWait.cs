using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// A wait that goes on while the game is closed. When its end lies further ahead than the wait is long, the clock was wrong
/// once, and the wait begins anew: a wrong year stops nothing for longer. By what it was shortened, it stays shorter.
/// </summary>
public sealed class SavedWait(string key)
{
    /// <summary>The end is saved to the second.</summary>
    private static readonly TimeSpan Rounding = TimeSpan.FromSeconds(1);

    private readonly Saved<DateTime> _end = Saved.Moment(key);
    private readonly Saved<double> _secondsSaved = Saved.Double($"{key}_SAVED");

    /// <summary>Once, at least.</summary>
    public bool HasBegun => _end.IsStored;

    public void Begin(TimeSpan length)
    {
        _end.Value = InternetTime.FallbackNow + length;
        _secondsSaved.Value = 0;
    }

    /// <summary>At once, whatever the clock says.</summary>
    public void End() => _end.Delete();

    public void Shorten(TimeSpan time)
    {
        _end.Value -= time;
        _secondsSaved.Value += time.TotalSeconds;
    }

    /// <param name="length">Of the whole wait.</param>
    public TimeSpan GetTimeLeft(TimeSpan length)
    {
        var longest = length - TimeSpan.FromSeconds(Math.Min(_secondsSaved.Value, length.TotalSeconds));
        var left = _end.Value - InternetTime.FallbackNow;
        if (left > longest + Rounding)
            _end.Value = InternetTime.FallbackNow + longest;
        return TimeSpan.FromTicks(Math.Clamp(left.Ticks, 0, longest.Ticks));
    }
}
