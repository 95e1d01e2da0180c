using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Players;

namespace Quennarvolt.RandomPlay;

/// <summary>
/// Looks in each frame whether a ship, a weapon or money is gone or there twice, or keys have come by themselves to what swaps or replaces things.
/// What it finds goes to the log as an error.
/// </summary>
internal sealed class Auditor : Component
{
    private static readonly Key[] Arrows = [Key.Up, Key.Down, Key.Left, Key.Right];

    private readonly MergeSlotContent[][] _grids = [.. GameData.Instance.TrackData.Tracks.Select(static track => Copy(track.Id))];
    private double _weapons = WorthOfWeapons();

    /// <summary>What keys would use.</summary>
    private Control? _focus;

    /// <summary>Where the ring was last. What is drawn anew there, as the shop's deals at midnight, is the same thing.</summary>
    private string _place = "";

    public static void Begin() => new SceneObject(nameof(Auditor)).Add<Auditor>().Object.KeepAcrossScenes();

    protected override void OnLateUpdate()
    {
        CheckMoney();
        CheckWeapons();
        CheckFocus();
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
            CheckShips(track);
    }

    private static void CheckMoney()
    {
        if (
            !(
                Wallet.Coins >= 0
                && Wallet.Gems >= 0
                && Wallet.Shards >= 0
                && Enum.GetValues<Rarity>().All(static key => Wallet.GetNumPrinterKeys(key) >= 0)
            )
        )
            throw new InvalidOperationException($"The player has debts: {string.Join(", ", Belongings.Money())}");
    }

    /// <summary>Fusing makes one weapon of several that are worth as much together. Nothing else takes weapons.</summary>
    private void CheckWeapons()
    {
        double before = _weapons;
        _weapons = WorthOfWeapons();
        if (_weapons < before)
            throw new InvalidOperationException($"Weapons are gone: of {before} are left {_weapons}");
    }

    private void CheckFocus()
    {
        var before = _focus.OrNone();
        _focus = Focus.Current;
        if (_focus is null || _focus == before)
            return;
        string last = _place;
        _place = _focus.Object.Path;
        // Whoever holds an arrow while the ring is nowhere goes on in the very frame in which it finds its place.
        if (before is null && Array.Exists(Arrows, Keys.IsHeld))
            return;
        if (_focus.OnlyFrom is { } part && _place != last && before?.Rect.IsBelowOrSame(part) != true)
            throw new InvalidOperationException($"Keys have come from {last} to {_place}");
    }

    /// <summary>Two equal ships make one that is worth as much as both. New ones come in crates, and only the trash takes any.</summary>
    private void CheckShips(TrackId track)
    {
        var (before, now) = (_grids[(int)track], Copy(track));
        _grids[(int)track] = now;
        if (before.AsSpan().SequenceEqual(now))
            return;
        Int128 change = 0;
        for (int slot = 0; slot < now.Length; slot++)
            if (before[slot].State != MergeSlotState.Crate)
                change += (now[slot].State == MergeSlotState.Crate ? 0 : WorthOf(now[slot])) - WorthOf(before[slot]);
        bool isThrownAway = ScreenLayerNavigationPanel.Instance.OrNone()?.ShipDelete.IsActive ?? false;
        bool isPresent = change == Int128.One << (int)NewTrackBonus.GetShip(track).ItemId && !NewTrackBonus.IsWaitingAt(track);
        if (change < 0 ? !isThrownAway : change > 0 && !isPresent)
            throw new InvalidOperationException(
                $"Ships on {track} are {(change < 0 ? "gone" : "there twice")}:\n{Text(before)}\n{Text(now)}"
            );

        static string Text(MergeSlotContent[] slots) => string.Join(' ', slots.Select(static slot => $"{slot.State}:{(int)slot.Item + 1}"));
    }

    private static MergeSlotContent[] Copy(TrackId track) =>
        [.. Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => MergeGrid.Of(track)[slot])];

    private static Int128 WorthOf(MergeSlotContent slot) => slot.Item == ItemId.UNDEFINED ? 0 : Int128.One << (int)slot.Item;

    private static double WorthOfWeapons() =>
        OwnedWeapon.All().Sum(static weapon => Math.Pow(GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse, weapon.Level));
}
