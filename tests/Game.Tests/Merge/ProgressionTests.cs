/*
 * Checks the rules for ranks, experience, owned ships and the level table by calling the static
 * classes directly on a headless host. xUnit makes a new instance for each test, so each one gets
 * its own host and disposes of it afterwards. PilotProgress turns experience into ranks and
 * remembers the last rewarded one, while KnownShips keeps unlocks and purchase counts. Two tests
 * restart the host halfway to show that this state is stored.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class ProgressionTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Experience_raises_the_rank_by_one_at_most_and_survives_a_restart()
    {
        var ranks = new List<int>();
        PilotProgress.PlayerLevelChanged += ranks.Add;
        long next = GameData.Instance.LevelData.GetLevel(2).XP;
        PilotProgress.AddXp(next - 1);
        // Were the loss ignored, the two gains would add up to 2 * next - 2 and raise the rank.
        // The empty list shows that it counted.
        PilotProgress.AddXp(-2 * next);
        PilotProgress.AddXp(next - 1);
        Assert.Empty(ranks);
        // Ten times the need gives one rank and the surplus is dropped: the 3 points added below
        // are all there is after the restart.
        PilotProgress.AddXp(10 * next);
        Assert.Equal([2], ranks);
        PilotProgress.AddXp(3);

        _host.Restart();
        Assert.Equal((2, 3), (PilotProgress.PlayerLevel, PilotProgress.PlayerXp));
        Assert.True(PilotProgress.TryShowScreenLevelUp);
    }

    [Fact]
    public void The_merge_slot_of_a_rank_opens_wherever_the_player_is()
    {
        int before = CountOpenSlots();
        // No grid is on show here, so the slot has to open in the stored grid of the track.
        PilotProgress.AddXp(GameData.Instance.LevelData.GetLevel(2).XP);
        Assert.Equal(before + 1, CountOpenSlots());

        static int CountOpenSlots() =>
            Enumerable.Range(0, MergeGrid.NumSlots).Count(slot => MergeGrid.Of(TrackId.JANDREL)[slot].State != MergeSlotState.Locked);
    }

    [Fact]
    public void Only_ranks_that_were_not_rewarded_yet_are_celebrated_also_after_a_way_down()
    {
        PilotProgress.SetPlayerLevel(4);
        PilotProgress.SetPlayerLevel(5);
        Assert.Equal((true, 1), (PilotProgress.TryShowScreenLevelUp, PilotProgress.RewardedLevel));
        // A rank is due while it lies above the rewarded one: 5 over 4 still asks for the screen,
        // 5 over 5 does not.
        PilotProgress.MarkRewarded(4);
        Assert.Equal((true, 4), (PilotProgress.TryShowScreenLevelUp, PilotProgress.RewardedLevel));
        PilotProgress.MarkRewarded(5);
        Assert.False(PilotProgress.TryShowScreenLevelUp);

        // Going down to 3 pulls the rewarded rank from 5 to 2, one below the new rank, so rank 3
        // is celebrated again.
        PilotProgress.SetPlayerLevel(3);
        Assert.Equal((true, 2), (PilotProgress.TryShowScreenLevelUp, PilotProgress.RewardedLevel));
        // Values below 1 end up as 1.
        PilotProgress.MarkRewarded(-7);
        Assert.Equal((true, 1), (PilotProgress.TryShowScreenLevelUp, PilotProgress.RewardedLevel));
        PilotProgress.SetPlayerLevel(1);
        Assert.False(PilotProgress.TryShowScreenLevelUp);
    }

    [Fact]
    public void Bought_ships_get_dearer_and_better_ships_change_the_offer()
    {
        double price = KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(ShipClass.D));
        KnownShips.IncreaseShipPurchaseCount(ItemId.SHIP_01);
        KnownShips.IncreaseShipPurchaseCount(ItemId.SHIP_01);
        // The raises compound: 1.2 * 1.2 = 1.44.
        Assert.Equal(price * 1.44, KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(ShipClass.D)), 1e-6);

        // Ship 9 opens the lower ones with it, so 7 is known without being named. Unlocking 5
        // afterwards does not lower the best ship.
        KnownShips.Unlock(ItemId.SHIP_09);
        KnownShips.Unlock(ItemId.SHIP_05);
        Assert.True(KnownShips.IsUnlocked(ItemId.SHIP_07));
        Assert.False(KnownShips.IsUnlocked(ItemId.SHIP_10));
        Assert.InRange(KnownShips.GetQuickBuyShip(ShipClass.D).Number, 2, 8);
        _host.Restart();
        Assert.Equal(ItemId.SHIP_09, KnownShips.GetBestShip()!.ItemId);
        Assert.Equal(2, KnownShips.GetShipPurchaseCount(ItemId.SHIP_01));
    }

    [Fact]
    public void Of_two_new_ships_only_the_first_one_waits_to_be_shown()
    {
        KnownShips.Unlock(ItemId.SHIP_02);
        KnownShips.Unlock(ItemId.SHIP_03, isShown: true);
        // Ship 4 does not push out ship 3, which is still waiting. Ship 2 came without isShown and
        // does not wait.
        KnownShips.Unlock(ItemId.SHIP_04, isShown: true);
        Assert.Equal(ItemId.SHIP_03, KnownShips.ShipToReveal!.ItemId);
    }

    [Fact]
    public void Beyond_the_highest_rank_experience_only_gathers()
    {
        int highest = GameData.Instance.LevelData.MaxLevel;
        PilotProgress.SetPlayerLevel(highest);
        PilotProgress.MarkRewarded(highest);
        PilotProgress.AddXp(1_000_000);

        Assert.Equal(
            (highest, 1_000_000, 0),
            (PilotProgress.PlayerLevel, PilotProgress.PlayerXp, PilotProgress.PlayerLevelProgressNormalised)
        );
        Assert.False(PilotProgress.TryShowScreenLevelUp);
        PilotProgress.SetPlayerLevel(highest + 1);
        Assert.Single(
            _host.Errors,
            message => message.Contains($"must be in the range [1, {highest}]", StringComparison.OrdinalIgnoreCase)
        );
    }

    [Fact]
    public void Ranks_beyond_the_table_follow_a_rule_and_features_open_with_the_first_rank_that_lists_them()
    {
        // The first entry is rank 1, so GARAGE, listed in the second and third, opens at rank 2.
        // HOME opens at 1 because the default list goes before the table.
        Level[] preset =
        [
            new(),
            new() { FeaturesToUnlock = [Feature.GARAGE, Feature.HOME] },
            new() { FeaturesToUnlock = [Feature.GARAGE], MaxShipsInPlay = 9 },
        ];
        AssetLibrary.Register(
            "levels",
            () =>
                new LevelData
                {
                    Levels = preset,
                    MaxLevel = 15,
                    UnlockedByDefault = [Feature.HOME],
                }
        );
        var levels = AssetLibrary.Find<LevelData>("levels")!;

        // The 9 ships of the last preset carry on to later ranks, and rank 99, past the MaxLevel
        // of 15, still gets a level.
        Assert.Equal((50, 9, 2, 3, 1, 0), RewardsOf(7));
        Assert.Equal((50, 9, 0, 3, 0, 1), RewardsOf(10));
        Assert.Equal((50, 9, 2, 3, 1, 1), RewardsOf(99));
        Assert.Equal((2, 1), (levels.GetMinPlayerLevelForFeature(Feature.GARAGE), levels.GetMinPlayerLevelForFeature(Feature.HOME)));

        (long, int, int, int, int, int) RewardsOf(int rank)
        {
            var level = levels.GetLevel(rank);
            return (
                level.XP,
                level.MaxShipsInPlay,
                level.GemReward,
                level.PowerCoreReward,
                level.GoldenCrateReward,
                level.UncommonPrinterReward
            );
        }
    }
}
