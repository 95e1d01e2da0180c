/*
 * Checks that one unreadable or impossible saved value does not harm the rest of a player's
 * progress. The test builds up cards, gifts, goals and achievements, notes them with Records,
 * overwrites a single key and restarts the host. It then compares each record that the key does
 * not belong to, and checks that the damaged one came back within its limits.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Meta;

public sealed class DamagedRecordTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("UNLOCKEDCARDS", "")]
    [InlineData("UNLOCKEDCARDS", "TRACK_VEXHOLT,,999,VORTAN_SH")]
    [InlineData("VIEWEDCARDS", "???")]
    [InlineData("CDG_AG", "DAILY_EASY_QTE,DAILY_GONE")]
    [InlineData("CDG_DGST", "yesterday")]
    [InlineData("cdl_ldsc", "99999999999999")]
    [InlineData("cdl_csdn", "-5")]
    [InlineData("ACH_COUNT_ACH_VEXHOLT_02", "many")]
    [InlineData("ACH_COUNT_ACH_VEXHOLT_02", "-1000")]
    [InlineData("ACH_CLAIMED_ACH_VEXHOLT_01", "perhaps")]
    public void A_damaged_record_costs_only_itself(string damaged, string value)
    {
        PilotProgress.SetPlayerLevel(40);
        // Thirty merges are enough for the first achievement of the track, so that the claim below
        // succeeds and leaves a claimed record to damage.
        PlayerDeeds.Count<AchievementMergeShips>(30, static goal => goal.ShipId == ItemId.UNDEFINED);
        Assert.True(AllAchievements.Claim(AllAchievements.Of(TrackId.VEXHOLT).All[0], default));
        CollectedCards.ViewCard(CardId.TRACK_VEXHOLT);
        DailyGifts.Collect(0, default);
        _ = DailyGoals.ActiveDailyGoals;
        _host.Frame();
        var before = Records();
        // Writes text whatever kind of value the key held before, so numbers and lists are met in
        // a form they cannot be read from.
        Preferences.SetString(damaged, value);
        _host.Restart();
        _host.Frame();

        var after = Records();
        // The keys of Records are beginnings of saved keys: damage to "CDG_AG" excuses "CDG",
        // while "ACH_COUNT_ACH_VEXHOLT_02" excuses only its own count and not that of 03.
        foreach (string record in before.Keys)
            if (!damaged.StartsWith(record, StringComparison.Ordinal))
                Assert.Equal(before[record], after[record]);
        // Goals that no longer exist or are missing must be filled up to three, each of another
        // type.
        Assert.Equal(3, DailyGoals.ActiveDailyGoals.DistinctBy(static goal => goal.Achievement.GetType()).Count());
        Assert.InRange(DailyGifts.CurrentStreakDayNumber, 1, DailyGifts.StreakDurationDays);
        Assert.All(
            AllAchievements.Of(TrackId.VEXHOLT).All,
            static achievement => Assert.InRange(achievement.Count, 0, achievement.Achievement.TargetCount)
        );

        // The card may have been lost with the damaged list. Unlocking it must work in either case
        // and pay no gems.
        double gems = Wallet.Gems;
        CollectedCards.UnlockCard(CardId.TRACK_VEXHOLT);
        Assert.True(CollectedCards.HasUnlockedCard(CardId.TRACK_VEXHOLT));
        Assert.Equal(gems, Wallet.Gems);
        _host.AssertNoErrors();
    }

    /// <summary>What the player has, by the beginning of the keys that save it.</summary>
    private static Dictionary<string, string> Records() =>
        new()
        {
            ["UNLOCKEDCARDS"] = $"{CollectedCards.UnlockedCount}",
            ["VIEWEDCARDS"] = $"{CollectedCards.IsNew(CardId.TRACK_VEXHOLT)}",
            ["CDG"] = string.Join(' ', DailyGoals.ActiveDailyGoals),
            ["cdl"] = $"{DailyGifts.CurrentStreakDayNumber} {DailyGifts.IsGiftWaiting}",
            ["ACH_COUNT_ACH_VEXHOLT_02"] = $"{AllAchievements.Of(TrackId.VEXHOLT).All[1].Count}",
            ["ACH_COUNT_ACH_VEXHOLT_03"] = $"{AllAchievements.Of(TrackId.VEXHOLT).All[2].Count}",
            ["ACH_CLAIMED_ACH_VEXHOLT_01"] = $"{AllAchievements.Of(TrackId.VEXHOLT).All[0].IsClaimed}",
        };
}
