using System.Numerics;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>
/// Arranges the grid anew in a window of another form, or with another slot. A new slot comes after the others, which stay where they are. If a
/// wide grid has grown so much that it needs another column, they get other places, but not before the player's hands rest. They glide there, and
/// whoever reaches for a ship meanwhile gets the one that is seen there.
/// </summary>
internal sealed class GridShape : Component
{
    private const float GlideSeconds = 1;

    /// <summary>Finds how many columns suit a number of slots, in a wide window or another.</summary>
    public Func<bool, int, int> ColumnsFor = null!;

    /// <summary>Gets whether the window is wide, the number of slots that the player has, and the columns.</summary>
    public Action<bool, int, int> Changed = null!;

    /// <summary>The slots that glide: where they belong, how far they have been from there, and how much larger.</summary>
    private readonly List<(InterfaceRect Slot, Vector2 Place, Vector2 Way, float Scale)> _gliding = [];
    private float _glide;

    private (bool IsWide, int Slots, int Columns) _shown;

    /// <summary>The player has seen the grid. Before that, all slots are there for a moment.</summary>
    private bool _isKnown;

    /// <summary>Off while the slots glide.</summary>
    private GridLayout Layout => Get<GridLayout>()!;

    private int BestColumns => ColumnsFor(_shown.IsWide, _shown.Slots);

    protected override void OnCreated() => HubMoments.Add(HubMoment.GridShape, () => _shown.Columns != BestColumns, Widen);

    protected override void OnEnabled() => Follow();

    protected override void OnDisabled() => Glide(1);

    protected override void OnUpdate()
    {
        Follow();
        if (_gliding.Count > 0)
            Glide(_glide + Clock.UnscaledDelta / GlideSeconds);
    }

    private void Follow()
    {
        var board = MergeBoard.Instance.OrNone();
        bool isWide = Canvas.IsWindowWide;
        int slots = CountSlots();
        bool isNew = !_isKnown || _shown.IsWide != isWide;
        if (!isNew && (_shown.Slots == slots || board is { Dragging: true }))
            return;
        _isKnown = board is { IsAGridLoaded: true };
        Show(isWide, slots, isNew ? ColumnsFor(isWide, slots) : _shown.Columns);
    }

    private void Show(bool isWide, int slots, int columns)
    {
        Glide(1);
        _shown = (isWide, slots, columns);
        Changed(isWide, slots, columns);
    }

    private void Widen()
    {
        var grid = (InterfaceRect)Transform;
        float scale = grid.LocalScale.X;
        Vector2[] before = [.. Enumerable.Range(0, grid.ChildCount).Select(slot => Elements.MiddleOf((InterfaceRect)grid[slot]))];
        Show(_shown.IsWide, _shown.Slots, BestColumns);
        Layouts.Rebuild(grid);
        Layout.IsEnabled = false;
        for (int i = 0; i < before.Length; i++)
            if (grid[i] is InterfaceRect slot && slot.ScreenToLocal(before[i], out var way))
                _gliding.Add((slot, slot.AnchoredPosition, way, scale / grid.LocalScale.X));
        Glide(0);
    }

    /// <param name="time">0 where the slots were, 1 where they belong. They set out slowly, so that a hand that is on its way still hits.</param>
    private void Glide(float time)
    {
        _glide = time;
        float rest = 1 - Scalars.SmoothStep(time * time);
        foreach (var (slot, place, way, scale) in _gliding)
        {
            slot.AnchoredPosition = place + way * rest;
            slot.LocalScale = new Vector3(Scalars.Lerp(1, scale, rest));
        }
        if (time < 1)
            return;
        _gliding.Clear();
        Layout.IsEnabled = true;
    }

    private int CountSlots()
    {
        int slots = 0;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.IsActive)
                slots++;
        return slots;
    }
}
