using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>Lets a merge be felt around its slot: the neighbours give way, and the first ship of its kind lights up the whole grid.</summary>
internal sealed class MergeWaves : Component
{
    private const float Push = 6;
    private const float PushSeconds = 0.25f;

    /// <summary>Distance up to which slots give way: it covers those that touch the merged one, also at its corners.</summary>
    private const float Reach = 190;

    private const float LightSeconds = 0.75f;
    private const float LightScale = 14;

    /// <summary>Width over which the light fades at the edges of the grid's panel.</summary>
    private const float LightEdge = 40;

    public MergeSlot[] Slots = [];
    public Shape Light = null!;

    private MergeSlot? _merged;
    private float _time;
    private double _unlockedAt = -1;
    private bool _isFirst;

    public static void AddTo(InterfaceRect panel, MergeSlot[] slots)
    {
        var window = panel.Element<Mask>("Waves", Place.Fill());
        window.Softness = new Vector2(LightEdge);
        var waves = window.Object.Add<MergeWaves>();
        waves.Slots = slots;
        waves.Light = window.Rect.Decoration("Light", Place.Centre(130, 130), Styles.ShockWave).Get<Shape>()!;
        waves.Light.Alpha = 0;
    }

    protected override void OnEnabled()
    {
        MergeSlot.Merged += OnMerged;
        KnownShips.ShipUnlocked += OnShipUnlocked;
    }

    protected override void OnDisabled()
    {
        MergeSlot.Merged -= OnMerged;
        KnownShips.ShipUnlocked -= OnShipUnlocked;
        Show(LightSeconds);
    }

    protected override void OnUpdate()
    {
        if (_merged == null)
            return;
        _time += Clock.UnscaledDelta;
        Show(_time);
        if (_time >= LightSeconds)
            _merged = null;
    }

    private void OnShipUnlocked(Ship ship) => _unlockedAt = Clock.RealTime;

    /// <summary>
    /// Begins the wave. A ship that was unlocked at the same moment came out of this merge, and is the first of its kind.
    /// </summary>
    private void OnMerged(MergeSlot slot)
    {
        // Ends the wave of the merge before.
        Show(LightSeconds);
        (_merged, _time, _isFirst) = (slot, 0, _unlockedAt == Clock.RealTime);
        if (Light.Rect.ParentRect!.ScreenToLocal(Elements.MiddleOf(slot.Rect), out var place))
            Light.Rect.AnchoredPosition = place;
    }

    private void Show(float time)
    {
        if (_merged == null)
            return;
        float away = Push * (1 - Motion.OutBack(time / PushSeconds));
        foreach (var slot in Slots)
        {
            var way = slot.Rect.AnchoredPosition - _merged.Rect.AnchoredPosition;
            // Locked slots have no place of their own yet, and may lie where the merged one is.
            var offset = way.Length() is 0 or > Reach ? Vector2.Zero : Vector2.Normalize(way) * away;
            foreach (var part in slot.Get<MergeSlotLook>()!.Ground)
                part.AnchoredPosition = offset;
        }
        float light = Scalars.Clamp01(time / LightSeconds);
        Light.Alpha = _isFirst ? 0.6f * (1 - light) : 0;
        Light.Rect.LocalScale = new Vector3(1 + (LightScale - 1) * Motion.OutCubic(light));
    }
}
