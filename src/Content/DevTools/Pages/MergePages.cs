/*
 * Builds the developer pages for the merge side of the game: one for ships, one for printers, plus
 * a key check that holds the merge grid still. Each page is handed its groups as a function, and
 * its rows carry actions and state texts as closures, so that these read the live game instead of
 * a copy. Ship actions go through Deliver, which unlocks first and then tries to place the ship on
 * the loaded board. The board can be missing or have no grid loaded, so code that touches it tests
 * IsAGridLoaded first.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Whatever lies on the merge grids and in the printers.</summary>
internal static class MergePages
{
    /// <summary>Lets the merge grid stand still as long as P is held.</summary>
    public static void ReadKey() => MergeBoard.IsHeldStill = Keys.IsHeld(GameKeys.StopGrid) && !Focus.IsTyping;

    /// <summary>
    /// The single rows come from ShipData, filtered to the ships marked as used in the game, while
    /// the rows for beginning anew run over the track ids from 0 up to, but not including,
    /// NUM_TRACKS.
    /// </summary>
    public static DeveloperPage Ships() =>
        new(
            "rocket-launch",
            "Ships",
            static () =>
                [
                    new(
                        "Put onto the merge grid",
                        [.. GameData.Instance.ShipData.Ships.Where(static ship => ship.UsedInGame).Select(ShipRow)]
                    ),
                    new(
                        "All ships",
                        new ActionRow("Take their upgrades", ShipUpgrades.Reset),
                        new ActionRow("Give them their own colours", ShipHues.Reset)
                    ),
                    new("The best one", new ActionRow("Show it without its page", ShowBest) { LeavesMenu = true }),
                    new("Begin anew", [.. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static track => BeginRow((TrackId)track))]),
                ]
        )
        {
            State = static () => $"{KnownShips.GetNumShipsUnlocked()} unlocked",
        };

    /// <summary>
    /// One group per printer, in the order of PlayersPrinters.Printers. The position is passed on
    /// to RowsOf because the first printer gets no lock row.
    /// </summary>
    public static DeveloperPage Printers() =>
        new(
            "printer-3d-nozzle",
            "Printers",
            static () =>
                PlayersPrinters
                    .Printers.Select(static (printer, i) => new DeveloperGroup(printer.Name, [.. RowsOf(printer, i)]))
                    .Append(new("Open a box to look at", [.. Enum.GetValues<Rarity>().Select(BoxRow)]))
        )
        {
            State = static () => $"{PlayersPrinters.CountNews()} wait",
        };

    private static IEnumerable<DeveloperRow> RowsOf(PrinterData printer, int index)
    {
        // The text is put together on each call, so it follows the printer through its phases
        // while the page is open.
        yield return new FactRow("Now", () => $"{printer.Phase} {printer.Key}");
        // The first printer has been the player's from the beginning, so it can't be locked.
        if (index > 0)
            yield return ActionRow.Switch("Locked", () => printer.Phase == PrinterPhase.Locked, () => SwitchLock(printer));
        foreach (var key in Enum.GetValues<Rarity>())
            yield return new ActionRow($"Print {key}", () => printer.InsertKey(key, isFree: true));
        // Takes away exactly what is left at the moment of the press, which brings the remaining
        // time to zero.
        yield return new ActionRow("Finish", () => printer.ReduceTimeRemaining(printer.TimeRemaining));
        // A negative reduction lengthens the print: taking away minus one hour adds one.
        yield return new ActionRow("An hour longer", () => printer.ReduceTimeRemaining(TimeSpan.FromHours(-1)));
        yield return new ActionRow("Empty it", printer.Reset);
    }

    /// <summary>Opens a box as the player would, who gets nothing out of it.</summary>
    private static ActionRow BoxRow(Rarity rarity) =>
        new($"{rarity} box", () => Travel.ToBox(PrinterBox.Open(rarity, source: null), rarity)) { LeavesMenu = true };

    /// <summary>
    /// Decides by the phase at the time of the press, as the row's switch does, so the two agree
    /// even if the printer has changed since the page was built.
    /// </summary>
    private static void SwitchLock(PrinterData printer)
    {
        if (printer.Phase == PrinterPhase.Locked)
            printer.Unlock(isFree: true);
        else
            printer.Lock();
    }

    /// <summary>
    /// The state tests the strongest case first: a ship in play is also unlocked, since Deliver
    /// unlocks before placing, and would otherwise never read "flies".
    /// </summary>
    private static ActionRow ShipRow(Ship ship) =>
        new($"{ship.Number}  {ship.TeamAndModel}", () => Deliver(ship))
        {
            State = () =>
                MergeBoard.Instance is { IsAGridLoaded: true } board && board.IsShipInPlay(ship.ItemId) ? "flies"
                : KnownShips.IsUnlocked(ship.ItemId) ? "unlocked"
                : "",
        };

    /// <summary>Unlocks a ship and sends it from the start of the lap to the merge grid.</summary>
    private static void Deliver(Ship ship)
    {
        // Comes before the placing, so the ship stays unlocked even when no grid takes it; the
        // warning below relies on that.
        KnownShips.Unlock(ship.ItemId);
        // Distance 0 is the start of the lap. Without a road the default position is used.
        var start = TrackRoads.Road.OrNone()?.EvaluatePositionAtUnit(0, TrackPathBase.PositionUnits.Distance) ?? default;
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board || !board.CreateItem(ship, start))
            Log.Warning($"Ship {ship.Number} is unlocked, but no merge grid has room for it");
    }

    private static void ShowBest()
    {
        // There may be no best ship, and then nothing is revealed.
        if (KnownShips.GetBestShip() is { } ship)
            ShipReveal.Instance.StartReveal(ship, skipShipRevealScreen: true);
    }

    /// <summary>Begins a track anew, with four slots and the first ship.</summary>
    private static ActionRow BeginRow(TrackId track) =>
        new(
            $"{track}",
            () =>
            {
                var grid = MergeGrid.Of(track);
                // The visible slots are emptied only if the board shows this very track. Otherwise
                // beginning another track anew would clear the ships of the one on screen.
                if (MergeBoard.Instance is { IsAGridLoaded: true } shown && shown.CurrentlyLoadedGrid == track)
                    Array.ForEach(shown.MergeSlots, static slot => slot.ResetToEmpty());
                // Deleting comes first, so that the first ship is ensured on the new grid and not
                // removed along with the old one.
                grid.Delete();
                grid.EnsureFirstShip();
            }
        );
}
