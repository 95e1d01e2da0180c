/*
 * Shows a can that is open during a drag and closed otherwise, and that grows under the pointer.
 * The picture is chosen anew on each update from the merge manager's state, while the size follows
 * the pointer events. A drop is passed on to the navigation panel; nothing is removed here.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Game.Hub;

/// <summary>Opens for a dragged ship, moves when one hovers over it, and shuts when it has got one.</summary>
public sealed class TrashCanSlot : Component, IPointerEnter, IPointerExit, IDrop
{
    private const float EagerScale = 1.3f;
    private const float EagerSeconds = 0.12f;

    public ScreenLayerNavigationPanel Panel = null!;
    public IconMark ImgTrashcanIcon = null!;
    public Icon Closed = null!;
    public Icon Open = null!;

    public void OnPointerEnter(PointerEvent pointer) => ScaleIcon(EagerScale);

    public void OnPointerExit(PointerEvent pointer) => ScaleIcon(1);

    public void OnDrop(PointerEvent pointer) => Panel.OnTrashCanDrop();

    protected override void OnEnabled() => ImgTrashcanIcon.Rect.LocalScale = Vector3.One;

    /// <summary>
    /// Without a merge manager the pattern fails and the can stays closed. The end of a drag shuts
    /// it wherever the ship was let go.
    /// </summary>
    protected override void OnUpdate() =>
        ImgTrashcanIcon.Icon = MergeManager.Instance.OrNone() is { Dragging: true } ? Open : Closed;

    private void ScaleIcon(float scale) =>
        AnimationHelper.TweenLocalScale(ImgTrashcanIcon.Object, new Vector3(scale), EagerSeconds, how: new() { Ease = Easing.EaseType.EaseOutBack });
}
