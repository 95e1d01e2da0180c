using Quennarvolt.Content.Store;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Services.Ads;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>A made-up player, so that screens have something to show. A screen may ask for one of its own with <c>with</c>.</summary>
public sealed record SamplePlayer
{
    /// <summary>A player in the middle of the game.</summary>
    public static readonly SamplePlayer Racer = new();

    /// <summary>A player who has just begun: nearly everything is locked.</summary>
    public static readonly SamplePlayer Newcomer = new()
    {
        Rank = 1,
        BestShip = ItemId.SHIP_01,
        Coins = 150,
        Gems = 0,
        Shards = 0,
    };

    /// <summary>A player who has everything.</summary>
    public static readonly SamplePlayer Champion = new()
    {
        Rank = 60,
        BestShip = ItemId.SHIP_60,
        Coins = 8.25e20,
        Gems = 98_400,
        Shards = 76_500,
        HasOffers = true,
    };

    /// <summary>A player who is offered videos.</summary>
    public static readonly SamplePlayer Viewer = new() { HasAds = true };

    public int Rank { get; init; } = 11;

    public ItemId BestShip { get; init; } = ItemId.SHIP_09;

    public double Coins { get; init; } = 12_350_000;

    public double Gems { get; init; } = 1240;

    public int Shards { get; init; } = 480;

    public bool HasAds { get; init; }

    /// <summary>The offers that only last for a few days have begun.</summary>
    public bool HasOffers { get; init; }

    /// <summary>
    /// Gives the game this player. To be called before the track is loaded. If somebody plays already, everything stays as it is.
    /// </summary>
    public void Create()
    {
        if (HasAds)
            AdSystems.Connect(new AdNetwork(new TestAds()));
        if (DataConsent.HasGivenConsent)
            return;
        DataConsent.GiveConsent();
        PilotProgress.SetPlayerLevel(Rank);
        PilotProgress.MarkRewarded(Rank);
        for (var ship = ItemId.SHIP_01; ship <= BestShip; ship++)
            KnownShips.Unlock(ship);
        FillGrid();
        DailyGifts.Collect(OnceADay.Today, default);
        CurrencyAdd(Coins, CurrencyUnit.CREDIT, CurrencySource.DEBUG);
        CurrencyAdd(Gems, CurrencyUnit.GEM, CurrencySource.DEBUG);
        CurrencyAdd(Shards, CurrencyUnit.SHARD, CurrencySource.DEBUG);
        if (HasOffers)
            SampleShop.BeginOffers();
    }

    /// <summary>Lets the player come back after some hours, in which coins were earned.</summary>
    internal static void ComeBackAfterHours() => GridIncome.Instance.ComeBackAfter(TrackId.VEXHOLT, TimeSpan.FromHours(5));

    /// <summary>Fills the grid with the best ships, every other one on the track. The first slot stays free.</summary>
    private void FillGrid()
    {
        int count = Math.Min((int)BestShip + 1, MergeGrid.NumSlots - 1);
        for (int slot = 1; slot <= count; slot++)
            MergeGrid.Of(TrackId.VEXHOLT)[slot] = new(BestShip - count + slot, slot % 2 == 0 ? MergeSlotState.Full : MergeSlotState.InPlay);
    }
}
