using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>
/// A gift on each day on which the player starts the game or comes back to it; who plays on past midnight gets the next one with that.
/// The seventh is followed by the first again. Missed days cost nothing, and a gift that wasn't taken comes with the next one.
/// </summary>
public static class DailyGifts
{
    public const int StreakDurationDays = 7;

    private const int CoinIcons = 20;
    private const string LogTag = "ControllerDailyLoginRewards - ";

    private static readonly OnceADay _dayOfPlay = new("cdl_ldsc");
    private static readonly Saved<int> _daysOfPlay = Saved.Int("cdl_csdn");
    private static readonly Saved<int> _giftsWaiting = Saved.Int("cdl_spwp");

    /// <summary>Gifts begin when the player gets the garage.</summary>
    public static bool IsGiftWaiting => GiftsWaiting > 0 && PilotProgress.IsFeatureUnlocked(Feature.GARAGE);

    /// <summary>The day of the streak, from 1 to 7.</summary>
    public static int CurrentStreakDayNumber => NumberInStreak(Math.Max(1, _daysOfPlay.Value));

    /// <summary>The days of the streak whose gifts wait. Today's is the last.</summary>
    public static IEnumerable<int> DaysWaiting =>
        Enumerable.Range(CurrentStreakDayNumber - GiftsWaiting + 1, GiftsWaiting).Select(NumberInStreak);

    /// <summary>At most one for each day of the streak. In older records the number of a day stands there.</summary>
    private static int GiftsWaiting => _giftsWaiting.Value is > 0 and <= StreakDurationDays and var count ? count : 0;

    public static RewardAmount GetReward(int streakDay) =>
        streakDay switch
        {
            1 => TableRewards.MinutesOfCoins(5),
            2 => new(RewardKind.Gems, 3),
            3 => TableRewards.MinutesOfCoins(15),
            4 => new(RewardKind.Gems, 5) { IconSize = RewardIconSize.LARGE },
            5 => TableRewards.OfPrinterKey(Rarity.UNCOMMON),
            6 => TableRewards.MinutesOfCoins(30, RewardIconSize.LARGE),
            _ => TableRewards.OfPrinterKey(Rarity.RARE),
        };

    public static void Watch() => AppOpenCloseEvents.AppOpened += CheckStreak;

    /// <summary>Called when the player is shown the gift.</summary>
    /// <returns>The day of the calendar, for <see cref="Collect"/>.</returns>
    public static int Offer()
    {
        Tell("...Showing popup");
        return OnceADay.Today;
    }

    /// <summary>Gives the player all gifts that wait.</summary>
    /// <param name="day">The day of the calendar on which they were offered. It counts as one of play.</param>
    /// <param name="place">Where the player sees them, in window pixels.</param>
    /// <returns>False if there are none.</returns>
    public static bool Collect(int day, Vector2 place)
    {
        Count(day);
        int[] days = [.. DaysWaiting];
        _giftsWaiting.Value = 0;
        foreach (int number in days)
        {
            var (kind, amount) = GetReward(number);
            Rewards.Give(
                kind,
                amount,
                RewardSource.DAILY_LOGIN_REWARD,
                place,
                InitialImpulse.Small,
                kind == RewardKind.Coins ? CoinIcons : null
            );
        }
        return days.Length > 0;
    }

    /// <summary>For developers: the next check begins a new streak.</summary>
    public static void ClearAllData()
    {
        _dayOfPlay.Clear();
        _daysOfPlay.Delete();
        _giftsWaiting.Delete();
    }

    /// <summary>Counts today as a day of play, once.</summary>
    public static void CheckStreak()
    {
        Tell("Checking streak...");
        if (_dayOfPlay.IsDoneToday)
        {
            Tell("...it is the same day as the last time the streak was checked. Nothing to do.");
            return;
        }
        Count(OnceADay.Today);
        TellOfStreak();
        Tell("Show popup when possible...");
    }

    private static void Count(int day)
    {
        if (!_dayOfPlay.MarkDone(day))
            return;
        _daysOfPlay.Value++;
        _giftsWaiting.Value = Math.Min(GiftsWaiting + 1, StreakDurationDays);
    }

    /// <param name="day">Counted from the first day of play. Those before it belong to a streak, too.</param>
    private static int NumberInStreak(int day) => ((day - 1) % StreakDurationDays + StreakDurationDays) % StreakDurationDays + 1;

    private static void TellOfStreak()
    {
        if (_daysOfPlay.Value == 1)
        {
            Tell("...no streak number in save data - starting new streak...");
        }
        else
        {
            int day = CurrentStreakDayNumber > 1 ? CurrentStreakDayNumber : StreakDurationDays + 1;
            Tell($"...continuing streak: day = {day}");
            if (day <= StreakDurationDays)
                return;
            Tell($"...current streak is over (streak count {day} > streak length {StreakDurationDays}) - starting new streak...");
        }
        Tell("Start new streak (streak day = 1)");
    }

    private static void Tell(string what) => Log.Info(LogTag + what);
}
