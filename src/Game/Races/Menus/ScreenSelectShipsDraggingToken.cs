using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>The ship or weapon in the player's hand.</summary>
public sealed class ScreenSelectShipsDraggingToken : DrawnElement
{
    private const float LiftSeconds = 0.2f;
    private const float FadeSeconds = 0.25f;
    private const float LiftFromScale = 0.5f;

    public ScreenSelectShips Screen = null!;

    private readonly AnimationHelper.CancellationToken _fade = new();

    /// <summary>By the row's number of the thing, in the phase that the screen is in.</summary>
    public int Option { get; private set; }

    internal void Take(int option, PointerEvent pointer)
    {
        _fade.Cancel();
        Option = option;
        Object.SetActive(true);
        this.SetAlpha(1);
        Redraw();
        Follow(pointer);
        AnimationHelper.TweenLocalScale(this, Vector3.One, LiftSeconds, new Vector3(LiftFromScale), Easing.EaseType.EaseOutBack);
    }

    internal void Follow(PointerEvent pointer)
    {
        if (Rect.ParentRect!.ScreenToLocal(pointer.Position, out var finger))
            Rect.LocalPosition = new Vector3(finger, 0);
    }

    internal void Hide() => Object.SetActive(false);

    internal void FadeOut() => AnimationHelper.Fade(Object, InOrOut.Out, FadeSeconds, onComplete: Hide, cancellationToken: _fade);
}
