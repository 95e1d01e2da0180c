using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>
/// A gift on each day on which the player starts the game or comes back to it; who plays on past midnight gets the next one then.
/// The seventh is followed by the first again. Missed days cost nothing, and a gift waits until it is taken.
/// </summary>
public static class ControllerDailyLoginRewards
{
    public const int StreakDurationDays = 7;

    private const int CoinIcons = 20;
    private const string LogPrefix = "ControllerDailyLoginRewards - ";

    private static readonly OnceADay _giftOfDay = new("cdl_ldsc");
    private static readonly Saved<int> _giftsTaken = Saved.Int("cdl_csdn");

    /// <summary>The day on which the player last came: its gift is the one that can wait. 0 before the first time.</summary>
    private static readonly Saved<int> _dayOfVisit = Saved.Int("cdl_spwp");

    /// <summary>Gifts begin when the player gets the garage.</summary>
    public static bool IsGiftWaiting =>
        _dayOfVisit.Value > 0 && !_giftOfDay.IsDone(_dayOfVisit.Value) && ControllerProgression.IsFeatureUnlocked(Feature.GARAGE);

    /// <summary>The day of the next gift, from 1 to 7.</summary>
    public static int CurrentStreakDayNumber => (int)((uint)_giftsTaken.Value % StreakDurationDays) + 1;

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
    /// <returns>The gift's day, for <see cref="Collect"/>.</returns>
    public static int Offer()
    {
        Tell("...Showing popup");
        return _dayOfVisit.Value;
    }

    /// <param name="day">The day that the gift is for: the player may have come back on another one since it was offered.</param>
    /// <param name="place">Where the player sees the gift, in window pixels.</param>
    /// <returns>False when that day's gift was taken already.</returns>
    public static bool Collect(int day, Vector2 place)
    {
        if (!_giftOfDay.MarkDone(day))
            return false;
        var (kind, amount) = GetReward(CurrentStreakDayNumber);
        _giftsTaken.Value++;
        Rewards.Give(kind, amount, RewardSource.DAILY_LOGIN_REWARD, place, InitialImpulse.Small, kind == RewardKind.Coins ? CoinIcons : null);
        return true;
    }

    /// <summary>For developers: today brings the first gift.</summary>
    public static void ClearAllData()
    {
        _giftOfDay.Clear();
        _giftsTaken.Delete();
    }

    private static void CheckStreak()
    {
        Tell("Checking streak...");
        bool isSameDay = _giftOfDay.IsDoneToday || _dayOfVisit.Value == OnceADay.Today;
        _dayOfVisit.Value = OnceADay.Today;
        if (isSameDay)
        {
            Tell("...it is the same day as the last time the streak was checked. Nothing to do.");
            return;
        }
        TellOfStreak();
        Tell("Show popup when possible...");
    }

    private static void TellOfStreak()
    {
        if (_giftsTaken.Value == 0)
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

    private static void Tell(string what) => Log.Info(LogPrefix + what);
}
