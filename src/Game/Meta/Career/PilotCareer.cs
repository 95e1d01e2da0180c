using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>
/// The pilot's career. Each season has a trophy road, on which races bring the player forward. A season never begins twice, even
/// if the clock is changed: its road comes back.
/// </summary>
public static class PilotCareer
{
    private const int NoSeason = -1;

    /// <summary>Each of these products brings the pass.</summary>
    private static readonly string[] ProductsWithPass =
    [
        "quennarvolt.bundle_cupcompletion",
        "quennarvolt.bundle_vip",
        "quennarvolt.trophytoad",
    ];

    private static readonly SavedList<int> _seasonsBegun = new("CC_SEASONS", int.TryParse);
    private static readonly Saved<int> _season = Saved.Int(
        "CC_LSSI",
        static () => _seasonsBegun.Values is [.., var latest] ? latest : NoSeason
    );
    private static readonly Saved<bool> _isVipUnlocked = Saved.Bool("TRPP_VU");

    private static TrophyRoad? _road;
    private static bool _hasEnded;

    static PilotCareer() =>
        StaticState.OnReset(static () =>
        {
            _road = null;
            IsRoadOnShow = _hasEnded = false;
        });

    /// <summary>Raised when a season takes the place of another one.</summary>
    public static event Action? NewSeasonStarted;

    public static event Action? VipUnlocked;

    /// <summary>True while the player looks at the road, which then stays even if its season ends.</summary>
    public static bool IsRoadOnShow { get; set; }

    /// <summary>The player has the pass, which opens the second side of the road for good.</summary>
    public static bool IsVipUnlocked => _isVipUnlocked.Value;

    /// <summary>Number of the season, from 0 on.</summary>
    public static int CareerSeasonIdx => _season.Value;

    public static TimeSpan TimeUntilCurrentCareerSeasonEnds =>
        SeasonCalendar.Season == _season.Value ? SeasonCalendar.TimeLeft : TimeSpan.Zero;

    /// <summary>Null as long as the pilot has no career.</summary>
    public static TrophyRoad? Road
    {
        get
        {
            if (_hasEnded || !PilotProgress.IsFeatureUnlocked(Feature.CAREER))
                return null;
            if (_road is null)
                CheckVipUnlock();
            if (!IsRoadOnShow)
                CheckIfNewSeason();
            return _road ??= TrophyRoad.Load();
        }
    }

    /// <summary>Begins to count races.</summary>
    public static void Watch()
    {
        RaceSession.RaceCompleted += static _ => Road?.AddPoints(PointsForRace());
        Features.RegisterNews(Feature.CAREER, static () => Road?.GetNumUnclaimedRewards() ?? 0);
    }

    public static void UnlockVip()
    {
        _isVipUnlocked.Value = true;
        VipUnlocked.Raise();
    }

    /// <summary>Gives the pass to players who have paid for it.</summary>
    public static void CheckVipUnlock()
    {
        if (!IsVipUnlocked && ProductsWithPass.Any(ShopPurchases.IsPurchased))
            UnlockVip();
    }

    /// <summary>For developers: ends the career. Another one begins at the next start of the game.</summary>
    public static void EndCareer()
    {
        _hasEnded = true;
        _season.Delete();
        _seasonsBegun.Values = [];
        SeasonCalendar.Clear();
        RoadsAside.Clear();
        SeasonParcel.Clear();
    }

    private static int PointsForRace()
    {
        var data = GameData.Instance.TrophyRoadData;
        return RaceSession.Current!.Scoreboard.IsPlayerWinningOverall ? data.PointsForRaceWon : data.PointsForRaceLost;
    }

    private static void CheckIfNewSeason()
    {
        int before = _season.Value;
        bool isSeasonLost = before == NoSeason && SeasonCalendar.HasBegun;
        SeasonCalendar.Correct(Math.Max(0, before));
        int season = SeasonCalendar.Season;
        if (season == before)
            return;
        if (isSeasonLost)
        {
            ReplaceLostSeason(season);
            return;
        }
        _season.Value = season;
        var left = RoadsAside.Take(season);
        // The road of a season that is long over isn't kept. The current one goes on.
        if (left is null && !_seasonsBegun.Add(season))
            return;
        if (before != NoSeason)
            End(_road ?? TrophyRoad.Load(), before);
        _road = left is null ? TrophyRoad.Start() : TrophyRoad.Resume(left);
        if (before != NoSeason)
            NewSeasonStarted.Raise();
    }

    /// <summary>What the player has reached and not taken comes in a parcel, also if the road itself comes back one day.</summary>
    private static void End(TrophyRoad road, int season)
    {
        SeasonParcel.Pack(season, road.HandOver());
        RoadsAside.Put(season, road.End());
    }

    /// <summary>The road of a career whose season can't be read counts as today's.</summary>
    private static void ReplaceLostSeason(int season)
    {
        // There may be a text in place of the number, because the seasons begun had this key once. It has to go first.
        _season.Delete();
        _season.Value = season;
        _seasonsBegun.Add(season);
    }
}
