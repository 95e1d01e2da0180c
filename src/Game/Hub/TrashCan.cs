/*
 * Swells an icon while the pointer is over it and hands a drop to the navigation panel, which
 * decides what becomes of the ship. The scaling is a short tween that overshoots a little before
 * it settles.
 */
using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>Takes the ship that is dropped on it, and looks forward to one that hovers over it.</summary>
public sealed class TrashCan : Component, IPointerEnter, IPointerExit, IDrop
{
    private const float EagerScale = 1.3f;
    private const float EagerSeconds = 0.12f;

    public ScreenLayerNavigationPanel Panel = null!;
    public InterfaceRect Icon = null!;

    public void OnPointerEnter(PointerEvent pointer) => ScaleIcon(EagerScale);

    public void OnPointerExit(PointerEvent pointer) => ScaleIcon(1);

    public void OnDrop(PointerEvent pointer) => Panel.OnTrashCanDrop();

    /// <summary>
    /// Set at once, without a tween, so that an icon disabled while enlarged doesn't come back at
    /// 1.3.
    /// </summary>
    protected override void OnEnabled() => Icon.LocalScale = Vector3.One;

    private void ScaleIcon(float scale) =>
        AnimationHelper.TweenLocalScale(Icon.Object, new Vector3(scale), EagerSeconds, easeType: Easing.EaseType.EaseOutBack);
}
