using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.EconomyBalance;

/// <summary>What the player does beside buying and merging ships.</summary>
internal sealed partial class RegularPlayer
{
    /// <summary>Collects what was earned while the player was away.</summary>
    private void Collect()
    {
        var earnings = GridIncome.Instance;
        if (earnings.OfflineEarnings > 0)
            earnings.Multiplier = GameData.Instance.OfflineEarningsBonusMultiplierRewardVid;
        CoinsAdd(earnings.TakeOfflineEarnings(), CurrencySource.OFFLINE_EARNINGS);
    }

    /// <summary>Flies races. Those that are too hard for the player's ships wait for better ones.</summary>
    private void Race(double seconds)
    {
        Scenes.Load(Elsewhere);
        _secondsForRaces += seconds;
        while (_secondsForRaces >= RegularRacer.SecondsOfQuickRace)
        {
            bool isCupRace = RegularRacer.CanWinNextRace;
            var running = isCupRace ? null : RegularRacer.FindEvent();
            double duration = isCupRace || running is not null ? RegularRacer.SecondsOfRace : RegularRacer.SecondsOfQuickRace;
            _secondsForRaces -= duration;
            Pass(duration);
            if (isCupRace)
                CupRaces.Add(RegularRacer.WinNextRace());
            else if (running is not null)
                RegularRacer.RaceIn(running);
            else
                RegularRacer.WinQuickRace();
        }
        Show(_track);
        Collect();
    }

    private void UsePrinters()
    {
        if (!PilotProgress.IsFeatureUnlocked(Feature.PRINTER_ROOM))
            return;
        foreach (var printer in PlayersPrinters.Printers)
        {
            if (printer.Phase == PrinterPhase.Locked && PlayersPrinters.PriceToUnlockNextPrinter.IsAffordable)
                printer.Unlock();
            if (printer.Phase == PrinterPhase.PrintComplete && printer.Claim().Count > 0)
                Pass(CollectBox);
            for (var rarity = Rarity.LEGENDARY; rarity >= Rarity.COMMON && printer.Phase == PrinterPhase.AwaitingKey; rarity--)
                if (Wallet.GetNumPrinterKeys(rarity) > 0)
                    printer.InsertKey(rarity);
        }
    }

    /// <summary>Upgrades the ships that race. When the shards don't suffice for any of them, the best other ship is upgraded.</summary>
    private static void UpgradeShips()
    {
        if (PilotProgress.IsFeatureUnlocked(Feature.UPGRADES) && RegularRacer.Fleet.Count(Upgrade) == 0)
            _ = RegularRacer.Admitted.Any(Upgrade);

        static bool Upgrade(Ship ship)
        {
            if (!ShipUpgrades.Upgrade(ship))
                return false;
            PlayerDeeds.Count<AchievementUpgradeShipsInGarage>();
            return true;
        }
    }

    private static void FuseWeapons()
    {
        if (!PilotProgress.IsFeatureUnlocked(Feature.WEAPON_RESEARCH_LAB))
            return;
        foreach (var weapon in OwnedWeapon.All().Reverse().ToArray())
            if (
                OwnedWeapons.CanFuse(weapon.Type, weapon.Level) && OwnedWeapons.GetFusePrice(weapon.Level, CurrencyUnit.CREDIT).IsAffordable
            )
                OwnedWeapons.FuseWeapons(weapon.Type, weapon.Level, CurrencyUnit.CREDIT);
    }

    /// <summary>
    /// Seconds between golden ships, and between duels. Only the time counts in which neither the other nor any screen is in the way.
    /// </summary>
    private const double SecondsBetweenGoldenShips = 110;
    private const double SecondsBetweenDuels = 75;

    /// <summary>Meets golden ships and duels, which come over the track now and then. The player fires well.</summary>
    private void MeetShips()
    {
        if (IsDue(Feature.SPY_SHIP, SecondsBetweenGoldenShips))
        {
            GoldenShipPrize.Take(GoldenShipPrize.Choose(_track), Vector2.Zero);
            PlayerDeeds.Count<AchievementGoldenShip>();
        }
        if (IsDue(Feature.QTE, SecondsBetweenDuels))
        {
            CoinsAdd(Earnings.GetEarningsPerSecond(_track) * GameData.Instance.QteRewardSecondsOfEarningsGreat, CurrencySource.QUICK_TIME);
            PlayerDeeds.Count<AchievementQTE>();
        }
    }

    private bool IsDue(Feature encounter, double interval)
    {
        if (!PilotProgress.IsFeatureUnlocked(encounter))
            return false;
        bool isDue = _nextEncounter.TryGetValue(encounter, out double next) && Clock.RealTime >= next;
        if (isDue || next == 0)
            _nextEncounter[encounter] = Clock.RealTime + interval;
        return isDue;
    }
}
