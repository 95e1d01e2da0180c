using System.Numerics;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>
/// Notices when the grid has to be arranged anew: in a window of another form, or with another slot. A wide grid that has grown gives its slots
/// other places, but not while the player carries a ship to one of them. The ships glide there as soon as the player can see it.
/// </summary>
internal sealed class GridShape : Component
{
    private const float GlideDelay = 0.1f;
    private const float GlideSeconds = 0.9f;

    /// <summary>Gets whether the window is wide, and the number of slots that the player has.</summary>
    public Action<bool, int> Changed = null!;

    /// <summary>Where in the window the slots lay before, until their ships have come after them.</summary>
    private readonly Dictionary<MergeSlotLook, Vector2> _left = [];
    private float _secondsOfGlide;

    private (bool IsWide, int Slots) _shown;

    protected override void OnEnabled() => Follow();

    protected override void OnUpdate()
    {
        Follow();
        if (_left.Count > 0)
            Glide();
    }

    private void Follow()
    {
        var now = (Canvas.IsWindowWide, Slots: CountSlots());
        if (_shown == now || (_shown.Slots > 0 && _shown.IsWide == now.IsWindowWide && MergeBoard.Instance.OrNone() is { Dragging: true }))
            return;
        if (_shown is { IsWide: true, Slots: > 0 } && Canvas.IsWindowWide)
            LeavePlaces();
        _shown = now;
        Changed(_shown.IsWide, _shown.Slots);
    }

    private void LeavePlaces()
    {
        _secondsOfGlide = 0;
        foreach (var slot in Object.GetAllInChildren<MergeSlotLook>())
            _left[slot] = Elements.MiddleOf(slot.Rect);
    }

    private void Glide()
    {
        if (_secondsOfGlide > 0 || Elements.CanReach(_left.Keys.First().Rect))
            _secondsOfGlide += Clock.UnscaledDelta;
        float rest = 1 - Scalars.SmoothStep((_secondsOfGlide - GlideDelay) / GlideSeconds);
        foreach (var (slot, place) in _left)
            slot.WayToCome = slot.Rect.ScreenToLocal(place, out var from) ? from * rest : Vector2.Zero;
        if (rest <= 0)
            _left.Clear();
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
