using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// Checks the grid and the purse after every frame, knowing only the prices. Every ship that comes or goes needs a reason, and so
/// does every coin. Two ships of a kind are worth one of the next.
/// </summary>
internal sealed class Bookkeeper : Component
{
    private const double PriceGrowth = 1.2;
    private const double SecondsBetweenGifts = 9.9;

    /// <summary>All moments so far. A killed game may have saved any of them.</summary>
    private readonly List<Page> _pages = [Page.Now(new Totals(), [])];

    public Page Last
    {
        get => _pages[^1];
        set => _pages[^1] = value;
    }

    /// <summary>Begins with what an earlier run of the game has left.</summary>
    public static Bookkeeper Begin(Page page)
    {
        var keeper = new SceneObject(nameof(Bookkeeper)).Add<Bookkeeper>();
        keeper.Object.KeepAcrossScenes();
        keeper.Last = page;
        return keeper;
    }

    /// <summary>The moment whose state a killed game has saved.</summary>
    public Page? FindMoment(Page kept) => _pages.FindLast(page => page.IsLike(kept));

    protected override void OnLateUpdate()
    {
        var now = Page.Now(Last.Totals, Last.Purchases);
        var totals = now.Totals with
        {
            Seconds = now.Totals.Seconds + Clock.UnscaledDelta,
            Earned = now.Totals.Earned + Clock.UnscaledDelta * now.EarningsPerSecond,
            Merges = now.Totals.Merges + (now.CountShips() < Last.CountShips() && now.Worth >= Last.Worth ? 1 : 0),
        };
        now = now with { Totals = Array.Exists(now.Slots, HasShip) ? totals : totals with { LastGift = -SecondsBetweenGifts } };
        _pages.Add(ExplainCoins(now, ExplainShips(now)));
    }

    /// <summary>Returns the ships that have come in crates.</summary>
    private List<Ship> ExplainShips(Page now)
    {
        List<Ship> arrivals = [];
        double expected = Last.Worth;
        for (int i = 0; i < now.Slots.Length; i++)
        {
            var (before, after) = (Last.Slots[i], now.Slots[i]);
            bool isEmpty = after.State is MergeSlotState.Empty or MergeSlotState.Locked;
            Assert.True(isEmpty == (after.Item == ItemId.UNDEFINED), $"{after}");
            Assert.True(after.State != MergeSlotState.Locked || before.State == MergeSlotState.Locked, "A slot was locked again");
            if (after.State == MergeSlotState.Crate && before.State != MergeSlotState.Crate)
            {
                arrivals.Add(after.Ship!);
                expected += Page.WorthOf(after);
            }
            else if (before.State == MergeSlotState.Crate && after != before && (isEmpty || after.Item != before.Item))
            {
                bool wasOffer = isEmpty || ScreenFreeShipUpgrade.Instance!.IsLeaving;
                Assert.True(wasOffer, $"{before} became {after}");
                expected += Page.WorthOf(after) - Page.WorthOf(before);
            }
        }
        // The ship goes at once, or after the question whether the player really wants it.
        bool isTrash =
            now.Worth < expected && InterfaceEvents.Hovered is { } place && (place.Path.Contains("Trash") || place.Name == "Yes");
        Assert.True(isTrash || now.Worth == expected, $"Ships are worth {now.Worth}, not {expected}:\n{Last}\n{now}");
        return arrivals;
    }

    private Page ExplainCoins(Page now, List<Ship> arrivals)
    {
        double gain = now.Coins - Last.Coins;
        if (arrivals.Find(ship => KnownShips.GetShipPurchaseCount(ship.ItemId) > now.CountPurchases(ship)) is { } bought)
        {
            double price = bought.BaseCost * Math.Pow(PriceGrowth, now.CountPurchases(bought));
            arrivals.Remove(bought);
            gain += price;
            now = now with { Purchases = [.. now.Purchases, bought.Number] };
        }
        Assert.True(gain >= -1e-6 * now.Coins, $"{-gain} coins are gone");
        now = now with { Totals = now.Totals with { Income = now.Totals.Income + gain } };
        return arrivals.Count > 0 && !IsRankReward() ? ExplainGift(now) : now;
    }

    private static Page ExplainGift(Page now)
    {
        double since = now.Totals.Seconds - now.Totals.LastGift;
        Assert.True(since > SecondsBetweenGifts, $"A gift came after {since} seconds");
        return now with { Totals = now.Totals with { LastGift = now.Totals.Seconds } };
    }

    private static bool IsRankReward() =>
        Array.Exists(MergeBoard.Instance!.MergeSlots, slot => slot.Crate is { Type: CrateType.GOLD, HasLanded: false });

    /// <summary>A player without any ship gets a gift at once.</summary>
    private static bool HasShip(MergeSlotContent slot) => slot.State is MergeSlotState.Full or MergeSlotState.InPlay;
}

/// <summary>What can't be read from the game itself.</summary>
/// <param name="Earned">Coins that the ships in play should have earned.</param>
/// <param name="EarnedAway">Coins that the ships may have earned while the player was away.</param>
internal readonly record struct Totals(double Seconds, double LastGift, double Earned, double EarnedAway, double Income, int Merges);

/// <summary>Everything that the player has at one moment.</summary>
/// <param name="Purchases">The number of each ship that was bought.</param>
internal sealed record Page(MergeSlotContent[] Slots, double Coins, double Gems, Totals Totals, int[] Purchases)
{
    public double Worth => Slots.Sum(WorthOf);

    /// <summary>Income by the table of ships.</summary>
    public double EarningsPerSecond => Slots.Sum(slot => slot.State == MergeSlotState.InPlay ? slot.Ship!.GoldPerSecond : 0);

    public static Page Now(Totals totals, int[] purchases) =>
        new(
            [.. Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => MergeGrid.Of(TrackId.VEXHOLT)[slot])],
            Wallet.Coins,
            Wallet.Gems,
            totals,
            purchases
        );

    public static double WorthOf(MergeSlotContent slot) => slot.Item == ItemId.UNDEFINED ? 0 : Math.Pow(2, (int)slot.Item);

    public int CountShips() => Slots.Count(static slot => slot.Item != ItemId.UNDEFINED);

    public int CountPurchases(Ship ship) => Purchases.Count(number => number == ship.Number);

    public bool IsLike(Page other) => Coins == other.Coins && Gems == other.Gems && Slots.SequenceEqual(other.Slots);

    /// <summary>Adds time without the player. The ships earn less then, and only up to a limit.</summary>
    public Page After(TimeSpan away)
    {
        double seconds = Math.Clamp(away.TotalHours, 0, GameData.Instance.OfflineEarningCapHours) * 3600;
        double earnings = seconds * EarningsPerSecond * GameData.Instance.OfflineEarningsMultiplier;
        return this with { Totals = Totals with { EarnedAway = Totals.EarnedAway + earnings } };
    }

    public override string ToString() =>
        $"{Coins} coins, {Gems} gems, {string.Join(' ', Slots.Select(slot => $"{slot.State}:{(int)slot.Item + 1}"))}";
}
