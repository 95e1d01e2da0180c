/*
 * Simulates sittings of a player by calling the rules directly and letting host frames pass for
 * the time a person would need. RegisterScenes has to run first, since Play loads both scenes by
 * name. A sitting collects what has piled up, then spends its time in Tinker, with races in the
 * middle. Tinker repeats Act, which does the most urgent thing there is, and MeetShips, which
 * handles timed encounters. The track, the count of video offers and unused race time carry over
 * from one sitting to the next.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Economy.ControllerCurrency;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// Somebody who plays every day, sensibly but not by calculation, with one hand and in nobody's hurry. The player deals with the
/// rules alone, without track and menus, so that a week passes in seconds.
/// </summary>
internal sealed class RegularPlayer(HeadlessHost host)
{
    private const double FrameSeconds = Clock.LongestFrame;

    /// <summary>What things take a person, in seconds.</summary>
    private const double Merge = 1.2;
    private const double Purchase = 0.6;
    private const double Throw = 1.5;
    private const double LookAtGarage = 4;
    private const double LookAtNewShip = 5;
    private const double LookAtNewRank = 7;
    private const double GoToNewTrack = 25;
    private const double CollectBox = 8;

    /// <summary>
    /// Counts attempts, so a purchase that fails uses one up as well.
    /// </summary>
    private const int ShipsFromGarageAtOnce = 3;

    /// <summary>Kept for the next ship and the next box.</summary>
    private const int GemsInReserve = 20;

    /// <summary>
    /// Of a sitting of 600 seconds, 240 go to races, with 180 on the hub before and 180 after.
    /// </summary>
    private const double ShareOfRaces = 0.4;
    private const string PlainGrid = "Plain grid";
    private const string Elsewhere = "Elsewhere";

    /// <summary>
    /// Clock times from which the next encounter is due. IsDue moves them on, also while the
    /// feature is still locked.
    /// </summary>
    private readonly Dictionary<Feature, double> _nextEncounter = new() { [Feature.SPY_SHIP] = 0, [Feature.QTE] = 0 };
    private TrackId _track = TrackId.VEXHOLT;
    private bool _hasSeenGarage;
    /// <summary>
    /// Reading WantsVideo raises this, and the counts 0, 2, 4 mean yes. Ask it last in a condition,
    /// or offers that were not made will shift the turns.
    /// </summary>
    private int _offers;
    /// <summary>
    /// What is left after the last race of a sitting. It is kept, so short sittings add up to a
    /// race.
    /// </summary>
    private double _secondsForRaces;

    /// <summary>
    /// Looked up at each use, because loading the plain grid builds a new manager.
    /// </summary>
    private static MergeManager Grid => MergeManager.Instance!;

    private static ShipClass Class => Grid.ShipClassForCurrentGrid;

    private static int First => GameData.Instance.ShipData.GetLowestShipLevelInClass(Class);

    private static int Newest => ControllerProgression.GetHighestUnlockedShipLevel(Class);

    /// <summary>Of two videos the player watches one.</summary>
    private bool WantsVideo => _offers++ % 2 == 0;

    /// <summary>The grid without anything around it, and a place without grid.</summary>
    public static void RegisterScenes()
    {
        Scenes.Register(Elsewhere, static () => { });
        Scenes.Register(
            PlainGrid,
            static () =>
            {
                var page = (InterfaceRect)Building.NewCanvas("Page").Transform;
                var manager = page.Object.Add<MergeManager>();
                manager.RectTransMergeGrid = page;
                manager.MergeSlots = [.. Enumerable.Range(1, GlobalDefines.NumMergeSlots).Select(i => page.Element($"Slot {i}", Place.Fill()).Object.Add<MergeSlot>())];
            }
        );
    }

    /// <summary>Where the player left last time.</summary>
    public void Play(double seconds)
    {
        // Fixed before anything else happens, so the time spent on printer boxes comes out of the
        // sitting and does not lengthen it.
        double end = Clock.RealTime + seconds;
        double secondsOfRaces = ControllerProgression.IsFeatureUnlocked(Feature.RACE_AREA) ? seconds * ShareOfRaces : 0;
        Show(_track);
        _hasSeenGarage = false;
        Collect();
        UsePrinters();
        UpgradeShips();
        FuseWeapons();
        // Leaves half of the hub time for after the races. If the races take more or less than
        // planned, the second Tinker absorbs the difference, since it runs to the fixed end.
        Tinker(until: end - seconds / 2 - secondsOfRaces / 2);
        Race(secondsOfRaces);
        Tinker(until: end);
    }

    /// <summary>On the hub.</summary>
    private void Tinker(double until)
    {
        // The time is checked between actions only, so a long one such as going to a new track can
        // run past the limit.
        while (Clock.RealTime < until)
        {
            if (!Act())
                Pass(FrameSeconds * 4);
            MeetShips();
        }
    }

    private void Show(TrackId track)
    {
        // The new scene gets one frame before its manager is told which track to show.
        Scenes.Load(PlainGrid);
        host.Frame(FrameSeconds);
        Grid.OnShow(track);
    }

    private void Pass(double seconds)
    {
        // Stopping half a frame early keeps rounding errors from adding a frame: for four frames
        // the limit lies at 3.5, so the loop runs at 0, 1, 2 and 3.
        for (double end = Clock.RealTime + seconds - FrameSeconds / 2; Clock.RealTime < end; )
            host.Frame(FrameSeconds);
    }

    /// <summary>What was earned while the player was away.</summary>
    private void Collect()
    {
        // The multiplier has to be set before the earnings are taken, or the video would bring
        // nothing.
        var earnings = ControllerOfflineEarnings.Instance;
        if (earnings.OfflineEarnings > 0 && WantsVideo)
            earnings.Multiplier = GameData.Instance.OfflineEarningsBonusMultiplierRewardVid;
        CoinsAdd(earnings.TakeOfflineEarnings(), CurrencySource.OFFLINE_EARNINGS);
    }

    /// <summary>False when there is nothing to do but to wait.</summary>
    private bool Act()
    {
        // The order is the player's priority. Rewards and new ships go before the grid, pairs
        // before crates and purchases because merging makes room, and throwing a ship away comes
        // last. One call does one thing, so the next one judges the changed grid afresh.
        if (ControllerProgression.TryShowScreenLevelUp)
            TakeRankRewards();
        else if (ControllerProgression.ShipToReveal > 0)
            LookAtShip();
        else if (Grid.FindDuplicates(notMax: true) is [var one, var other])
            MergeShips(one, other);
        else if (Array.Find(Grid.MergeSlots, static slot => slot.Crate is { HasLanded: true }) is { } slot)
            OpenCrate(slot);
        else if (Newest == GameData.Instance.ShipData.GetHighestShipLevelInClass(Class) && HasNextTrack())
            VisitNextTrack();
        else
            return BuyShip() || (!_hasSeenGarage && LookIntoGarage()) || ThrowAway();
        return true;
    }

    private void TakeRankRewards()
    {
        int rank = ControllerProgression.PlayerLevel;
        // Has to be worked out before MarkRewarded moves the lower end of the span up to the
        // current rank. Several ranks gained at once are paid together and looked at once.
        var rewards = RankRewards.Between(ControllerProgression.RewardedLevel, rank);
        ControllerProgression.MarkRewarded(rank);
        GemsAdd(rewards.Gems, CurrencySource.PLAYER_RANK);
        ShardsAdd(rewards.Shards, CurrencySource.PLAYER_RANK);
        GoldenCrates.AddGoldenCrate(rewards.GoldenCrates);
        PrinterKeyAdd(Rarity.UNCOMMON, rewards.PrinterKeys);
        Pass(LookAtNewRank);
    }

    private void LookAtShip()
    {
        // Without this reset Act would come back here at each call and get to nothing below it.
        ControllerProgression.ShipToReveal = 0;
        Pass(LookAtNewShip);
    }

    private void MergeShips(MergeSlot one, MergeSlot other)
    {
        // One event goes through the whole drag, and the drop comes before the end of the drag.
        var finger = new PointerEvent();
        one.OnBeginDrag(finger);
        other.OnDrop(finger);
        one.OnEndDrag(finger);
        Pass(Merge);
    }

    private void OpenCrate(MergeSlot slot)
    {
        int better = GameData.Instance.GetFreeShipUpgradeLevel(Class, ControllerProgression.GetShipLevelQuickBuy(Class));
        // Null leaves the crate its own ship. Only a timed crate offers the better one, and only
        // when the player watches the video.
        slot.OpenCrate(slot.Crate!.Type == CrateType.TIMED && WantsVideo ? GameData.Instance.GetShipData(better) : null);
        Pass(FrameSeconds);
    }

    /// <summary>
    /// NUM_TRACKS is the end marker of the enum, so the track just below it has no next one.
    /// </summary>
    private bool HasNextTrack() =>
        ControllerProgression.IsFeatureUnlocked(Feature.TRACK_SELECT) && _track + 1 < TrackId.NUM_TRACKS;

    private void VisitNextTrack()
    {
        Pass(GoToNewTrack);
        // The increment comes first, so the grid and the bonus both belong to the new track.
        Grid.OnShow(++_track);
        NewTrackBonus.Take(_track, Vector2.Zero);
    }

    private bool BuyShip()
    {
        int level = ControllerProgression.GetShipLevelQuickBuy(Class);
        return Grid.IsThereFreeMergeSlot() && Buy(level, CurrencyUnit.CREDIT);
    }

    private bool Buy(int level, CurrencyUnit currency)
    {
        double amount = currency == CurrencyUnit.GEM ? GameData.Instance.GetShipData(level)!.BaseGemCost : ControllerProgression.GetShipPurchaseCost(level);
        // A refused purchase takes no time and reports false, so that Act can try something else.
        if (!Grid.BuyShip(level, new Price(amount, currency, CurrencySpendReason.PURCHASE_SHIP), CrateType.PURCHASED))
            return false;
        Pass(Purchase);
        return true;
    }

    /// <summary>Once in a sitting: the best bargains for coins, and a better ship for gems if one like it waits on the grid.</summary>
    private bool LookIntoGarage()
    {
        // Leaving here does not count as a visit, so the player tries again in the same sitting
        // once there is room.
        if (!ControllerProgression.IsFeatureUnlocked(Feature.GARAGE) || !Grid.IsThereFreeMergeSlot())
            return false;
        _hasSeenGarage = true;
        Pass(LookAtGarage);
        // The highest level looked at for coins. When it falls below First, the loop is skipped,
        // as there would be no ship to choose from.
        int dearest = Newest + GameData.Instance.StoreLevelFromHighestDiscoveredForGems;
        // Two ships merge into one of the next level, so a ship of level n stands for 2^n units.
        // At 700 coins, level 3 costs 87.5 per unit and beats level 1 at 200 coins, which costs
        // 100. The choice is made anew after each purchase.
        for (int i = 0; i < ShipsFromGarageAtOnce && dearest >= First; i++)
            Buy(Enumerable.Range(First, dearest - First + 1).MinBy(static level => ControllerProgression.GetShipPurchaseCost(level) / Math.Pow(2, level)), CurrencyUnit.CREDIT);
        int better = Newest - 1;
        // Gems are spent only above the coin range, with the reserve left over, and when a ship of
        // the same level is there to merge with.
        if (better > dearest && Gems >= GameData.Instance.GetShipData(Math.Max(better, 1))!.BaseGemCost + GemsInReserve && Array.Exists(Grid.MergeSlots, slot => slot.MergeableObject?.ItemLevel == better))
            Buy(better, CurrencyUnit.GEM);
        return true;
    }

    /// <summary>The smallest ship, when there is no pair and no room.</summary>
    private bool ThrowAway()
    {
        // With a crate on the grid there is still something to wait for, so no ship is given up.
        if (Grid.IsThereFreeMergeSlot() || Grid.AreThereCratesOnGrid)
            return false;
        Grid.MergeSlots.Where(static slot => slot.IsOccupied).MinBy(static slot => slot.MergeableObject!.ItemLevel)!.ResetToEmpty();
        Pass(Throw);
        return true;
    }

    /// <summary>What is too hard for the player's ships waits for better ones.</summary>
    private void Race(double seconds)
    {
        Scenes.Load(Elsewhere);
        // The time left here is below one quick race when the loop ends. A cup race longer than
        // the rest takes it below zero, and the next sitting makes up for it.
        _secondsForRaces += seconds;
        while (_secondsForRaces >= RegularRacer.SecondsOfQuickRace)
        {
            // Asked before each race, as the last win may have changed the answer.
            bool isCupRace = RegularRacer.CanWinNextRace;
            double duration = isCupRace ? RegularRacer.SecondsOfRace : RegularRacer.SecondsOfQuickRace;
            _secondsForRaces -= duration;
            Pass(duration);
            if (isCupRace)
                RegularRacer.WinNextRace();
            else
                RegularRacer.WinQuickRace();
        }
        Show(_track);
        // The grid was gone during the races, so what was earned meanwhile is collected as after
        // an absence.
        Collect();
    }

    private void UsePrinters()
    {
        if (!ControllerProgression.IsFeatureUnlocked(Feature.PRINTER_ROOM))
            return;
        foreach (var printer in ControllerPrinterData.Printers)
        {
            printer.Unlock();
            if (printer.Claim().Count > 0)
                Pass(CollectBox);
            // Tries the rarest key first, after the finished box has been claimed.
            for (var rarity = Rarity.LEGENDARY; rarity >= Rarity.COMMON; rarity--)
                printer.InsertKey(rarity);
        }
    }

    /// <summary>Those that race. When the shards don't do for any of them, the best other one.</summary>
    private static void UpgradeShips()
    {
        // Count is used for its effect: it tries to upgrade the whole fleet. Only if none
        // succeeded does Any go through the unlocked ships from the end of the table, stopping at
        // the first success.
        if (ControllerProgression.IsFeatureUnlocked(Feature.UPGRADES) && RegularRacer.Fleet.Count(ControllerShipUpgrades.Upgrade) == 0)
            _ = GameData.Instance.ShipData.Ships.Reverse().Any(static ship => ControllerProgression.GetShipUnlocked(ship.ItemLevel) && ControllerShipUpgrades.Upgrade(ship));
    }

    private static void FuseWeapons()
    {
        if (!ControllerProgression.IsFeatureUnlocked(Feature.WEAPON_RESEARCH_LAB))
            return;
        // The array is complete before the first fusion, so the loop does not walk over an
        // inventory that it changes.
        foreach (var weapon in OwnedWeapon.All().Reverse().ToArray())
            ControllerWeaponInventory.FuseWeapons(weapon.Type, weapon.Level, CurrencyUnit.CREDIT);
    }

    /// <summary>Golden ships and duels come over the track now and then. The player gets every other prize, and fires well.</summary>
    private void MeetShips()
    {
        // IsDue comes first and starts the next wait, even if the player then declines the video.
        if (IsDue(Feature.SPY_SHIP, GameData.Instance.GoldenShipSpawnTime) && WantsVideo)
            GoldenShipPrize.Choose(_track).Take(Vector2.Zero);
        if (IsDue(Feature.QTE, GameData.Instance.QteStartTime))
            CoinsAdd(Earnings.GetEarningsPerSecond(_track) * GameData.Instance.QteRewardSecondsOfEarningsGreat, CurrencySource.QUICK_TIME);
    }

    private bool IsDue(Feature encounter, double interval)
    {
        // While the feature is locked the time keeps moving ahead, so the first encounter comes
        // one interval after unlocking and not at once.
        if (!ControllerProgression.IsFeatureUnlocked(encounter))
            _nextEncounter[encounter] = Clock.RealTime + interval;
        if (Clock.RealTime < _nextEncounter[encounter])
            return false;
        // Counts from now and not from the time that was due, so a long absence brings one
        // encounter instead of a whole series.
        _nextEncounter[encounter] = Clock.RealTime + interval;
        return true;
    }
}
