using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// A wait that goes on while the game is closed. If its end lies further ahead than the wait is long, the clock was wrong, and
/// the wait begins anew: a wrong year stops nothing for longer.
/// </summary>
public sealed class SavedWait(string key)
{
    /// <summary>The end is saved to the second.</summary>
    private static readonly TimeSpan Rounding = TimeSpan.FromSeconds(1);

    private readonly Saved<DateTime> _end = Saved.Moment(key);

    /// <summary>True from the beginning of the wait until <see cref="End"/>, also when its time is over.</summary>
    public bool HasBegun => _end.IsStored;

    /// <summary>When the wait is over, or was.</summary>
    public DateTime Due => _end.Value;

    public void Begin(TimeSpan length) => _end.Value = InternetTime.FallbackNow + length;

    /// <summary>Ends the wait at once, whatever the clock says.</summary>
    public void End() => _end.Delete();

    /// <param name="length">The length of the whole wait.</param>
    public TimeSpan GetTimeLeft(TimeSpan length)
    {
        var left = _end.Value - InternetTime.FallbackNow;
        if (left > length + Rounding)
            Begin(length);
        return TimeSpan.FromTicks(Math.Clamp(left.Ticks, 0, length.Ticks));
    }
}
