/*
 * Tests how weapons are stocked, fused and priced, in a headless game with the game's content
 * registered. xUnit makes a new object for each test, so each one starts its own host, and Dispose
 * closes it. A test stocks the armoury with AddOwnedWeapons, tries FuseWeapons, and then checks
 * the counts by type and level, the price, the gems left or the events raised.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Merge.Armoury.OwnedWeapons;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class ArmouryTests : IDisposable
{
    private const WeaponType Cannon = WeaponType.CANNON;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Three_alike_make_a_better_one_for_money()
    {
        AddOwnedWeapons(Cannon, 1, 7);
        Assert.True(HasWeaponsReadyToFuse());

        Assert.True(FuseWeapons(Cannon, 1, CurrencyUnit.GEM));
        Assert.True(FuseWeapons(Cannon, 1, CurrencyUnit.GEM));
        // A fuse takes three, so 7 - 3 - 3 leaves one of level 1, and the two of level 2 are one
        // too few as well.
        Assert.False(FuseWeapons(Cannon, 1, CurrencyUnit.GEM));
        Assert.False(FuseWeapons(Cannon, 2, CurrencyUnit.SHARD));
        Assert.Equal([Cannon], GetOwnedWeaponTypes());
        // After the restart the checks below read what was saved, not what was in memory.
        _host.Restart();

        Assert.Equal((1, 2), (GetNumOwnedWeapons(Cannon, 1), GetNumOwnedWeapons(Cannon, 2)));
        Assert.Equal(GameData.Instance.InitialGems - 2 * GameData.Instance.GetWeaponFuseCost(1), Wallet.Gems);
        Assert.False(HasWeaponsReadyToFuse());
    }

    [Fact]
    public void The_best_weapons_and_those_that_cost_too_much_stay_as_they_are()
    {
        AddOwnedWeapons(Cannon, WeaponKind.HighestLevel, 3);
        Assert.False(HasWeaponsReadyToFuse());
        Assert.False(FuseWeapons(Cannon, WeaponKind.HighestLevel, CurrencyUnit.GEM));

        // These could still become better, so here it is the price that stops them. The three of
        // level 5 counted below are the ones added above.
        AddOwnedWeapons(Cannon, 4, 3);
        Assert.False(FuseWeapons(Cannon, 4, CurrencyUnit.GEM));
        Assert.Equal((3, 3), (GetNumOwnedWeapons(Cannon, 4), GetNumOwnedWeapons(Cannon, 5)));
        Assert.Equal(GameData.Instance.InitialGems, Wallet.Gems);
    }

    [Fact]
    public void A_gem_of_a_fuse_is_a_minute_of_all_income_and_without_income_coins_buy_none()
    {
        AddOwnedWeapons(Cannon, 1, 3);
        Assert.False(FuseWeapons(Cannon, 1, CurrencyUnit.CREDIT));

        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_05, MergeSlotState.InPlay);
        MergeGrid.Of(TrackId.QUORMANT)[0] = new(ItemId.SHIP_13, MergeSlotState.InPlay);
        double perSecond = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT) + Earnings.GetEarningsPerSecond(TrackId.QUORMANT);

        // A price of 10 gems, for example, has to be 10 * 60 = 600 seconds of the joint income of
        // both tracks.
        Assert.Equal(GetFusePrice(2, CurrencyUnit.GEM).Amount * 60 * perSecond, GetFusePrice(2, CurrencyUnit.CREDIT).Amount, precision: 3);
    }

    [Fact]
    public void A_fuse_that_is_a_present_counts_as_no_expense()
    {
        int expenses = 0;
        Wallet.Spent += (_, _, _) => expenses++;
        AddOwnedWeapons(Cannon, 1, 3);

        Assert.True(FuseWeapons(Cannon, 1, CurrencyUnit.GEM, isFree: true));

        Assert.Equal((0, 1), (expenses, GetNumOwnedWeapons(Cannon, 2)));
    }

    [Fact]
    public void A_full_armoury_takes_no_more_but_still_fuses()
    {
        int most = GameData.Instance.MaxAllowedWeaponsInInventory;
        int added = 0;
        // An event counts as at least one weapon, so an event for a refused weapon would push the
        // sum above the limit even if it reported zero.
        WeaponsAdded += (_, _, count) => added += Math.Max(1, count);
        AddOwnedWeapons(Cannon, 1, most - 1);
        AddOwnedWeapons(WeaponType.MISSILE, 2, 3);
        Assert.Equal((1, most), (GetNumOwnedWeapons(WeaponType.MISSILE, 2), GetNumOwnedWeapons()));
        AddOwnedWeapons(WeaponType.MISSILE, 2, 1);
        Assert.Equal(most, added);

        Assert.True(FuseWeapons(Cannon, 1, CurrencyUnit.GEM));
        Assert.Equal(1, GetNumOwnedWeapons(Cannon, 2));

        // This takes away more than are left, and the count has to stop at zero.
        AddOwnedWeapons(Cannon, 1, -most);
        Assert.Equal(0, GetNumOwnedWeapons(Cannon, 1));
    }
}
