using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>
/// A row of things at the player's thumb. A pull sideways moves the row. A thing that is pulled up follows the finger until it is
/// dropped on a <see cref="DropTarget"/>.
/// </summary>
public sealed class Shelf : Component, ScrollingPooledListBase.IOwner
{
    /// <summary>The list of <see cref="ShelfThing"/>s.</summary>
    public HorizontalScrollingPooledList List = null!;
    public HeldThing InHand = null!;
    public DropTarget[] DropTargets = [];

    /// <summary>Gets the index of the thing, counted from the left, and the place where it was dropped.</summary>
    public event Action<int, DropTarget>? Dropped;

    public event Action<int>? Tapped;

    /// <summary>Says which things the player may take.</summary>
    public Func<int, bool> CanTake { get; set; } = static _ => true;

    /// <summary>Finds the place for a thing that is taken by keys. By default that is the first one.</summary>
    public Func<int, DropTarget?> FindPlace { get; set; }

    public Shelf() => FindPlace = _ => Array.Find(DropTargets, static place => place.Object.IsActiveInHierarchy);

    public int ElementCount { get; private set; }

    /// <summary>Index of the thing that the player holds, or null.</summary>
    public int? Held { get; private set; }

    /// <summary>Shows so many things. All of them are drawn anew.</summary>
    public void Show(int count)
    {
        bool isNewCount = ElementCount != count;
        ElementCount = count;
        if (isNewCount)
            List.FullReset();
        else
            Refresh();
    }

    public void Refresh() => List.ForEachActiveElement(static (thing, _) => thing.Get<ShelfThing>()!.Redraw());

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) => elementUI.Get<ShelfThing>()!.Show(elementIdx, "Thing");

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }

    internal void Tap(int thing) => Tapped.Raise(thing);

    internal bool Take(int thing, PointerEvent pointer)
    {
        if (Held is not null || !CanTake(thing))
            return false;
        Held = thing;
        pointer.Aim = FindPlace(thing);
        InHand.Take(pointer);
        Refresh();
        return true;
    }

    internal void Drag(PointerEvent pointer)
    {
        if (Held is null)
            return;
        InHand.Follow(pointer);
        foreach (var place in DropTargets)
            place.IsHovered = place.IsUnder(pointer.Position);
    }

    /// <summary>The thing returns to the shelf, unless it was dropped on one of the places just before.</summary>
    internal void EndDrag()
    {
        foreach (var place in DropTargets)
            place.IsHovered = false;
        if (Held is null)
            return;
        Held = null;
        Sounds.Play(SoundGroups.SfxGuiBack);
        InHand.FadeOut();
        Refresh();
    }

    internal void DropOn(DropTarget place)
    {
        if (Held is not { } thing)
            return;
        Held = null;
        InHand.Hide();
        // The place may have no use for the thing, which then lies on the shelf as before.
        Refresh();
        Dropped.Raise(thing, place);
    }

    protected override void OnDisabled()
    {
        Held = null;
        InHand.Hide();
    }
}
