using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>Cuts the time since the career began into seasons.</summary>
internal static class SeasonCalendar
{
    private static readonly Saved<DateTime> _start = Saved.Moment("CC_CST");

    /// <summary>The start that was replaced when the clock was set back to before it. It counts again as soon as the clock has come that far.</summary>
    private static readonly Saved<DateTime> _startBefore = Saved.Moment("CC_CST_BEFORE");

    public static bool HasBegun => _start.IsStored;

    /// <summary>Number of the season, from 0 on.</summary>
    public static int Season => SeasonSince(_start.Value);

    public static TimeSpan TimeLeft => _start.Value + (Season + 1) * Length - InternetTime.FallbackNow;

    private static TimeSpan Length => TimeSpan.FromDays(GameData.Instance.TrophyRoadData.DaysPerCareerSeason);

    public static void Clear()
    {
        _start.Delete();
        _startBefore.Delete();
    }

    /// <param name="season">The season that goes on if the start is unknown or lies in the future.</param>
    public static void Correct(int season)
    {
        var now = InternetTime.FallbackNow;
        season = Math.Min(season, SeasonSince(DateTime.UnixEpoch));
        var startOfSeason = now - season * Length;
        if (_startBefore.IsStored && _startBefore.Value <= now)
            RestoreStart(season, startOfSeason);
        var start = _start.Value;
        if (start != default && start <= now)
            return;
        if (start != default && !_startBefore.IsStored)
            _startBefore.Value = start;
        _start.Value = startOfSeason;
    }

    /// <summary>Lets the replaced start count again, unless the player would fall back into an earlier season.</summary>
    private static void RestoreStart(int season, DateTime startOfSeason)
    {
        if (SeasonSince(_startBefore.Value) >= season)
            _start.Value = _startBefore.Value;
        else if (Season > season + 1)
            _start.Value = startOfSeason;
        _startBefore.Delete();
    }

    private static int SeasonSince(DateTime start) => (int)((InternetTime.FallbackNow - start) / Length);
}
