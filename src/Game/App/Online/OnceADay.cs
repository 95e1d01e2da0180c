using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// Something that the player gets once on each day of the calendar. Setting the clock or travelling brings no day twice. A clock
/// that was wrong costs one day, because a day in the future counts as today.
/// </summary>
public sealed class OnceADay(string key)
{
    private const int DaysRemembered = 100;

    /// <summary>In the order in which the days were done, which isn't always that of the calendar.</summary>
    private readonly SavedList<int> _daysDone = new(key, int.TryParse);

    /// <summary>The day where the player is, counted from the beginning of the calendar.</summary>
    public static int Today => LocalDate.DayNumber;

    public static TimeSpan TimeUntilTomorrow =>
        LocalDate.AddDays(1).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local).ToUniversalTime() - InternetTime.FallbackNow;

    public bool WasEverDone => _daysDone.Values.Count > 0;

    public bool IsDoneToday
    {
        get
        {
            int today = Today;
            if (_daysDone.Values is [.., var latest] && latest > today)
                Remember(today);
            return _daysDone.Contains(today);
        }
    }

    private static DateOnly LocalDate => DateOnly.FromDateTime(InternetTime.FallbackNow.ToLocalTime());

    /// <returns>False when that day was done already.</returns>
    public bool MarkDone(int day)
    {
        if (_daysDone.Contains(day))
            return false;
        Remember(day);
        return true;
    }

    /// <summary>Forgets all days, so that today's is open again.</summary>
    public void Clear() => _daysDone.Values = [];

    private void Remember(int day) =>
        _daysDone.Values = [.. _daysDone.Values.Where(other => other != day).TakeLast(DaysRemembered - 1), day];
}
