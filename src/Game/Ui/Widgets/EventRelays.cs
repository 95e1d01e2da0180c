using System.Numerics;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui;

/// <summary>Tells others of presses and releases on its element.</summary>
public sealed class PointerDownUpHandler : Component, IPointerDown, IPointerUp
{
    [field: Designer]
    public event Action? _OnPointerDown;

    [field: Designer]
    public event Action? _OnPointerUp;

    public void OnPointerDown(PointerEvent pointer) => _OnPointerDown.Raise();

    public void OnPointerUp(PointerEvent pointer) => _OnPointerUp.Raise();
}

/// <summary>Tells others that its element was pressed, and which one it is.</summary>
public sealed class UIEventEventReceiver : Component, IPointerDown
{
    [field: Designer]
    public event Action<UIEventEventReceiver>? _OnPointerDown;

    public void OnPointerDown(PointerEvent pointer) => _OnPointerDown.Raise(this);
}

/// <summary>Tells others that the player pressed its object in the 3D view.</summary>
public sealed class ReportMouseDown : Component
{
    [field: Designer]
    public event Action? _OnMouseDown;

    protected override void OnUpdate()
    {
        if (!Pointer.IsPressed || InterfaceEvents.Hovered || RenderList.MainCamera.OrNone() is not { } camera)
            return;
        var ray = camera.ViewportRay(Pointer.Position / new Vector2(Screen.Width, Screen.Height));
        if (PhysicsWorld.RayCast(ray, camera.Far, camera.LayerMask, out var hit) && hit.Collider.Object == Object)
            _OnMouseDown.Raise();
    }
}

/// <summary>Turns the event "OnComplete" of a clip on its object into one for others.</summary>
public sealed class AnimationEventReceiver : Component, IClipEventListener
{
    [field: Designer]
    public event Action<AnimationEventReceiver>? _OnComplete;

    public void OnClipEvent(string name)
    {
        if (name == nameof(OnComplete))
            OnComplete();
    }

    public void OnComplete() => _OnComplete.Raise(this);

    public void RemoveAllEventCallbacks() => _OnComplete = null;
}

/// <summary>Switches its object off when a clip on it says "DisableSelf".</summary>
public sealed class UIOneShotEffect : Component, IClipEventListener
{
    public void OnClipEvent(string name)
    {
        if (name == nameof(DisableSelf))
            DisableSelf();
    }

    public void DisableSelf() => Object.SetActive(false);
}
