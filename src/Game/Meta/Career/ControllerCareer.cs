using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>
/// The pilot's career goes from season to season, each with a trophy road on which races lead on. A season that has begun
/// once never begins again, whatever the clock does.
/// </summary>
public static class ControllerCareer
{
    /// <summary>Any of them brings the pass.</summary>
    private static readonly string[] ProductsWithPass = ["quennarvolt.bundle_cupcompletion", "quennarvolt.bundle_vip", "quennarvolt.trophytoad"];

    private static readonly Saved<DateTime> _careerStart = Saved.Moment("CC_CST");
    private static readonly SavedList<int> _seasonsBegun = new("CC_LSSI", int.TryParse);
    private static readonly Saved<bool> _isVipUnlocked = Saved.Bool("TRPP_VU");

    private static TrophyRoad? _road;

    static ControllerCareer() =>
        StaticState.OnReset(static () =>
        {
            _road = null;
            IsRoadOnShow = false;
        });

    /// <summary>The player looks at the road. It stays until that is over, even if its season ends meanwhile.</summary>
    public static bool IsRoadOnShow { get; set; }

    /// <summary>With the pass, which opens the second side of the road for good.</summary>
    public static bool IsVipUnlocked => _isVipUnlocked.Value;

    /// <summary>From 0 on.</summary>
    public static int CareerSeasonIdx => (int)((InternetTime.FallbackNow - _careerStart.Value) / SeasonLength);

    public static TimeSpan TimeUntilCurrentCareerSeasonEnds =>
        _seasonsBegun.Contains(CareerSeasonIdx) ? _careerStart.Value + (CareerSeasonIdx + 1) * SeasonLength - InternetTime.FallbackNow : TimeSpan.Zero;

    /// <summary>None as long as the pilot has no career.</summary>
    public static TrophyRoad? Road
    {
        get
        {
            if (!ControllerProgression.IsFeatureUnlocked(Feature.CAREER))
                return null;
            if (!IsRoadOnShow)
                CheckIfNewSeason();
            return _road ??= TrophyRoad.Load();
        }
    }

    private static TimeSpan SeasonLength => TimeSpan.FromDays(GameData.Instance.TrophyRoadData.DaysPerCareerSeason);

    /// <summary>From now on races count.</summary>
    public static void Watch()
    {
        ControllerRace.RaceCompleted += static _ => Road?.AddPoints(PointsForRace());
        Features.RegisterNews(Feature.CAREER, static () => Road?.GetNumUnclaimedRewards() ?? 0);
    }

    public static void UnlockVip() => _isVipUnlocked.Value = true;

    /// <summary>Whoever has paid for the pass has it.</summary>
    public static void CheckVipUnlock()
    {
        if (ProductsWithPass.Any(ProjectPurchaseFacade.IsPurchased))
            UnlockVip();
    }

    private static int PointsForRace()
    {
        var data = GameData.Instance.TrophyRoadData;
        return ControllerRace.Scoreboard.IsPlayerWinningOverall ? data.PointsForRaceWon : data.PointsForRaceLost;
    }

    private static void CheckIfNewSeason()
    {
        bool isCareerNew = !_careerStart.IsStored;
        if (_careerStart.Value == default || _careerStart.Value > InternetTime.FallbackNow)
            BeginSeasonNow();
        int season = CareerSeasonIdx;
        if (_seasonsBegun.Contains(season))
            return;
        // Without any the list is damaged, but not the road.
        bool isRoadOver = isCareerNew || _seasonsBegun.Values.Count > 0;
        _seasonsBegun.Add(season);
        if (isRoadOver)
            _road = TrophyRoad.Start();
    }

    /// <summary>The clock is or was wrong, or nobody knows when the career began.</summary>
    private static void BeginSeasonNow()
    {
        int season = _seasonsBegun.Values is [.., var latest] ? latest : 0;
        _careerStart.Value = InternetTime.FallbackNow - season * SeasonLength;
    }
}
