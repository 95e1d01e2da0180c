using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.EconomyBalance;

/// <summary>
/// Somebody who plays every day, sensibly but not by calculation, with one hand and in nobody's hurry. The player deals with the
/// rules alone, without track and menus, so that a week passes in seconds. What others see a video for is free.
/// </summary>
internal sealed partial class RegularPlayer(HeadlessHost host, double shareOfRaces)
{
    private const double FrameSeconds = Clock.LongestFrame;

    /// <summary>Seconds that a person needs for each action.</summary>
    private const double Merge = 1.2;
    private const double Purchase = 0.6;
    private const double Throw = 1.5;
    private const double LookAtGarage = 4;
    private const double LookAtNewShip = 5;
    private const double LookAtNewRank = 7;
    private const double GoToNewTrack = 25;
    private const double CollectBox = 8;

    /// <summary>Gems that are kept for the next ship and the next box.</summary>
    private const int GemsInReserve = 20;

    private const string PlainGrid = "Plain grid";
    private const string Elsewhere = "Elsewhere";

    /// <summary>When golden ships and duels come next in this sitting.</summary>
    private readonly Dictionary<Feature, double> _nextEncounter = [];
    private TrackId _track = TrackId.VEXHOLT;
    private bool _hasSeenGarage;
    private double _secondsForRaces;

    public List<CupRace> CupRaces { get; } = [];

    public List<Purchase> Purchases { get; } = [];

    /// <summary>Buys ships in the garage, too.</summary>
    public bool LooksIntoGarage { get; init; } = true;

    private static MergeBoard Board => MergeBoard.Instance!;

    private static ShipClass Class => Board.ShipClassForCurrentGrid;

    private static bool HasLastShip => Newest is { IsBestInClass: true };

    private static Ship? Newest => KnownShips.GetBestShip(Class);

    /// <summary>Registers a scene with the grid alone, and one without it.</summary>
    public static void RegisterScenes()
    {
        Scenes.Register(Elsewhere, static () => { });
        Scenes.Register(
            PlainGrid,
            static () =>
            {
                new SceneObject("Golden crates").Add<GoldenCrates>();
                var grid = new SceneObject("Grid").Add<MergeBoard>();
                grid.MergeSlots =
                [
                    .. Enumerable.Range(1, MergeGrid.NumSlots).Select(i => new SceneObject($"Slot {i}", grid.Transform).Add<MergeSlot>()),
                ];
            }
        );
    }

    /// <summary>Plays for some time, on the track where the player left last time.</summary>
    public void Play(double seconds)
    {
        double end = Clock.RealTime + seconds;
        double secondsOfRaces = PilotProgress.IsFeatureUnlocked(Feature.RACE_AREA) ? seconds * shareOfRaces : 0;
        StartEarning();
        Show(_track);
        _hasSeenGarage = false;
        _nextEncounter.Clear();
        Collect();
        TakeGifts();
        UsePrinters();
        UpgradeShips();
        FuseWeapons();
        Tinker(until: end - seconds / 2 - secondsOfRaces / 2);
        Race(secondsOfRaces);
        Tinker(until: end);
        if (PilotProgress.IsFeatureUnlocked(Feature.PREMIUM_STORE))
            BuyDeals();
    }

    /// <summary>Plays on the hub until a moment.</summary>
    private void Tinker(double until)
    {
        while (Clock.RealTime < until)
        {
            if (!(IsGreedy && Grab()) && !Act())
                Pass(FrameSeconds * 4);
            MeetShips();
        }
    }

    /// <summary>Creates what pays for the ships, as the start of the game does: it has to be there before a grid is shown.</summary>
    private static void StartEarning() => _ = GridIncome.Instance;

    private void Show(TrackId track)
    {
        Scenes.Load(PlainGrid);
        host.Frame(FrameSeconds);
        Board.OnShow(track);
    }

    private void Pass(double seconds)
    {
        for (double end = Clock.RealTime + seconds - FrameSeconds / 2; Clock.RealTime < end; )
            host.Frame(FrameSeconds);
    }

    /// <summary>Does the next thing. False when there is nothing to do but to wait.</summary>
    private bool Act()
    {
        if (PilotProgress.TryShowScreenLevelUp)
            TakeRankRewards();
        else if (KnownShips.ShipToReveal is not null)
            LookAtShip();
        else if (Board.FindDuplicates(notMax: true) is [var one, var other])
            MergeShips(one, other);
        else if (Array.Find(Board.MergeSlots, static slot => slot.Crate is { HasLanded: true }) is { } slot)
            OpenCrate(slot);
        else if (HasLastShip && HasNextTrack())
            VisitNextTrack();
        else
            return BuyShip() || (!_hasSeenGarage && LookIntoGarage()) || ThrowAway();
        return true;
    }

    private void TakeRankRewards()
    {
        int rank = PilotProgress.PlayerLevel;
        var rewards = RankRewards.Between(PilotProgress.RewardedLevel, rank);
        PilotProgress.MarkRewarded(rank);
        GemsAdd(rewards.Gems, CurrencySource.PLAYER_RANK);
        ShardsAdd(rewards.Shards, CurrencySource.PLAYER_RANK);
        GoldenCrates.AddGoldenCrate(rewards.GoldenCrates);
        PrinterKeyAdd(Rarity.UNCOMMON, rewards.PrinterKeys);
        Pass(LookAtNewRank);
    }

    private void LookAtShip()
    {
        KnownShips.ShipToReveal = null;
        Pass(LookAtNewShip);
    }

    private void MergeShips(MergeSlot one, MergeSlot other)
    {
        other.TakeIn(one);
        Pass(Merge);
    }

    private void OpenCrate(MergeSlot slot)
    {
        var better = GameData.Instance.GetFreeShipUpgrade(KnownShips.GetQuickBuyShip(Class));
        slot.OpenCrate(slot.Crate!.Type == CrateType.TIMED ? better : null);
        Pass(FrameSeconds);
    }

    private bool HasNextTrack() => PilotProgress.IsFeatureUnlocked(Feature.TRACK_SELECT) && _track + 1 < TrackId.NUM_TRACKS;

    private void VisitNextTrack()
    {
        Pass(GoToNewTrack);
        Board.OnShow(++_track);
        NewTrackBonus.Take(_track, Vector2.Zero);
    }

    private bool BuyShip() =>
        BuyInGarage() || (Board.IsThereFreeMergeSlot() && Buy(KnownShips.GetQuickBuyShip(Class), CurrencyUnit.CREDIT));

    /// <summary>Buys in the garage when the hub says that prices are better there, and as long as they are.</summary>
    private bool BuyInGarage()
    {
        if (!LooksIntoGarage || !PilotProgress.IsFeatureUnlocked(Feature.GARAGE) || Bargain.WorthTheWay is null)
            return false;
        Pass(LookAtGarage);
        while (Bargain.WorthTheWay is { } best && Buy(best, CurrencyUnit.CREDIT))
            PlayerDeeds.Count<AchievementBuyShipsFromGarage>();
        return true;
    }

    private bool Buy(Ship ship, CurrencyUnit currency)
    {
        double amount = currency == CurrencyUnit.GEM ? ship.BaseGemCost : KnownShips.GetShipPurchaseCost(ship);
        double? dearness = ship == KnownShips.GetQuickBuyShip(Class) ? Bargain.DearnessOf(ship) : null;
        if (!Board.BuyShip(ship, new Price(amount, currency, CurrencySpendReason.PURCHASE_SHIP), CrateType.PURCHASED))
            return false;
        if (currency == CurrencyUnit.CREDIT)
            Purchases.Add(new Purchase(ship, amount / Earnings.GetSumOfEarningsPerSecondForAllGrids(), dearness));
        Pass(Purchase);
        return true;
    }

    /// <summary>Buys a better ship for gems once in a sitting, if one like it waits on the grid.</summary>
    private bool LookIntoGarage()
    {
        if (!PilotProgress.IsFeatureUnlocked(Feature.GARAGE) || !Board.IsThereFreeMergeSlot())
            return false;
        _hasSeenGarage = true;
        Pass(LookAtGarage);
        if (
            Newest is { } newest
            && GameData.Instance.GetShipData(newest.ItemId - 1) is { } better
            && better.Number > newest.Number + GameData.Instance.BestShipForCoinsFromNewest
            && Array.Exists(Board.MergeSlots, slot => slot.MergeableObject == better)
            && Gems >= better.BaseGemCost + GemsInReserve
            && Buy(better, CurrencyUnit.GEM)
        )
            PlayerDeeds.Count<AchievementBuyShipsFromGarage>();
        return true;
    }

    /// <summary>
    /// Throws away the smallest ship when there is no pair and no room. Players with several of the last ship give one of those instead: it
    /// frees room for all the merging that it took.
    /// </summary>
    private bool ThrowAway()
    {
        if (Board.IsThereFreeMergeSlot() || Board.AreThereCratesOnGrid)
            return false;
        var ships = Board.MergeSlots.Where(static slot => slot.IsOccupied).OrderBy(static slot => slot.MergeableObject!.Number).ToArray();
        bool hasSeveralOfLast = HasLastShip && ships[^2].MergeableObject == Newest;
        ships[hasSeveralOfLast ? ^1 : 0].ResetToEmpty();
        Pass(Throw);
        return true;
    }
}
