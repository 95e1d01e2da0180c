using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows how a key becomes a box of rewards. It skips what the printer has already done.</summary>
internal sealed class PrinterLesson() : FeatureLesson(LessonId.Printer, Feature.PRINTER_ROOM)
{
    /// <summary>Weapons that the first box always holds.</summary>
    private static readonly WeaponType[] _firstWeapons = [WeaponType.CANNON, WeaponType.MINES, WeaponType.MISSILE];

    private static readonly (ComicCharacter, string) _firstLine = (YSOLT_POSE_04, "FTUE_MSG_3DPRINT_2");
    private static readonly (ComicCharacter Pose, string Text) _lineOfKeys = (YSOLT_POSE_01, "FTUE_MSG_3DPRINT_3");

    /// <summary>Seconds without touches after the hub has gone.</summary>
    private const float SecondsOnTheWay = 1;

    private static readonly Saved<bool> _hasKey = Saved.Bool("FTUE_PRINTER_KEY");

    private static ScreenPrinterRoom Room => ScreenPrinterRoom.Instance!;

    private static PrinterPhase Phase => PlayersPrinters.Printers[0].Phase;

    /// <summary>The player has left the lesson with its key, and has opened the box alone.</summary>
    private static bool HasUsedKey => _hasKey.Value && Phase == PrinterPhase.AwaitingKey && Wallet.GetNumPrinterKeys(Rarity.UNCOMMON) == 0;

    /// <summary>Below zero once the trainer's key is in the printer.</summary>
    private static int PlaceOfKey => Room.FirstPlaceOf(Rarity.UNCOMMON);

    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.PRINTER_ROOM, (YSOLT_ROUND_NEUTRAL, "FTUE_MSG_3DPRINT_1"), restOnTheWay: SecondsOnTheWay);
        StayOn(Room, ScreenPrinterBoxReward.Instance);
        PrinterRoom.Focused = 0;
        yield return HasUsedKey ? Say(_firstLine) : Print();
        // Whoever leaves now finds the box in the printer. It is an ordinary one then, and no other comes for nothing.
        MarkAsCompleted();
        if (Phase == PrinterPhase.PrintComplete)
        {
            var key = PlayersPrinters.Printers[0].Key!.Value;
            yield return While(static isOn => Room.Present = isOn ? FindFirstWeapons() : null, Collect());
            // Her present came in place of what the player's own key had made, which therefore isn't spent.
            if (key != Rarity.UNCOMMON || !_hasKey.Value)
                Wallet.PrinterKeyAdd(key, 1);
            yield return Arrival(ScreenPrinterBoxReward.Instance!);
            yield return Arrival(Room);
            yield return Say((YSOLT_POSE_02, "FTUE_MSG_3DPRINT_5"));
        }
        yield return SayLast(Room, (YSOLT_POSE_02, "FTUE_MSG_3DPRINT_6"));
        Reminders.AreOn = true;
        Notices.RequestAuthorization();
        yield return LeadBack(Room);
    }

    private IEnumerator Print()
    {
        if (Phase == PrinterPhase.AwaitingKey)
        {
            GiveKey();
            RevealKey();
            // The player can take the key as soon as it is there. She finds a place beside the way from it to the printer.
            ShowSpotlight(FindKey, static () => Room.DragSpot, Tight);
            yield return While(static isOn => Room.OnlyKey = isOn ? Rarity.UNCOMMON : null, InsertKey());
        }
        else
        {
            yield return Say(_firstLine, _lineOfKeys);
        }
        if (Phase == PrinterPhase.Printing)
            yield return While(static isOn => Room.IsSpeedUpFree = isOn, SpeedUp());
    }

    private IEnumerator InsertKey()
    {
        yield return Say(_firstLine);
        // Who has taken the key already needs no more words.
        yield return Wait.While(static () => PlayerOnHub.AreHandsFull || Room.KeyCarousel.Held is not null);
        if (Phase == PrinterPhase.AwaitingKey)
            yield return SayAt(
                _lineOfKeys.Pose,
                _lineOfKeys.Text,
                ShowDrag(static () => (FindKey(), Room.DragSpot), static () => Phase != PrinterPhase.AwaitingKey)
            );
        else
            CloseSpotlight();
    }

    /// <summary>Gives the player a key, but only once, even if the lesson begins anew.</summary>
    private static void GiveKey()
    {
        if (_hasKey.Value)
            return;
        Wallet.PrinterKeyAdd(Rarity.UNCOMMON, 1);
        _hasKey.Value = true;
        SaveData.Save();
        Room.ShowKeys();
    }

    /// <summary>Behind many keys of the player's own it may lie out of sight.</summary>
    private static void RevealKey()
    {
        var keys = Room.KeyCarousel.List;
        keys.Content!.AnchoredPosition = keys.Content.AnchoredPosition with { X = -keys.GetScrollToCentre(PlaceOfKey) };
    }

    private static PremiumStoreItem[] FindFirstWeapons() =>
        [.. _firstWeapons.Select(static type => GameData.Instance.PremiumStoreData.FindWeapon(type, Rarity.COMMON)!)];

    private static Component? FindKey() => FindElement(Room.KeyCarousel.List, PlaceOfKey);

    private static Button? FindSpeedUp() => FindButton(Room, "Speed up");

    private IEnumerator SpeedUp()
    {
        // The button comes when the camera stands still. She then finds a place beside it.
        yield return Wait.For(static () => FindSpeedUp() || Phase != PrinterPhase.Printing);
        ShowSpotlight(FindSpeedUp);
        yield return SayAt(YSOLT_POSE_01, "FTUE_MSG_3DPRINT_4", PointAt(FindSpeedUp, static () => Phase != PrinterPhase.Printing));
    }

    private IEnumerator Collect()
    {
        yield return WithoutTouches(Wait.For(static () => FindButton(Room, "Collect") || Phase == PrinterPhase.AwaitingKey));
        yield return PointAt(static () => FindButton(Room, "Collect"), static () => Phase == PrinterPhase.AwaitingKey);
    }
}
