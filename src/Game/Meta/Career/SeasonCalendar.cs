using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>Cuts the time since the career began into seasons.</summary>
internal static class SeasonCalendar
{
    private static readonly Saved<DateTime> _start = Saved.Moment("CC_CST");

    /// <summary>The start from before the clock was put back behind it. It counts again if that was a mistake.</summary>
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
        if (_startBefore.IsStored && _startBefore.Value <= now)
        {
            if (SeasonSince(_startBefore.Value) >= season)
                _start.Value = _startBefore.Value;
            else if (Season > season + 1)
                _start.Value = now - season * Length;
            _startBefore.Delete();
        }
        var start = _start.Value;
        if (start != default && start <= now)
            return;
        if (start != default && !_startBefore.IsStored)
            _startBefore.Value = start;
        _start.Value = now - season * Length;
    }

    private static int SeasonSince(DateTime start) => (int)((InternetTime.FallbackNow - start) / Length);
}
