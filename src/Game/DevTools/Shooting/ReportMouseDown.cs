/*
 * Raises MouseDown when the pointer is pressed and the nearest collider under it, seen from the
 * main camera, belongs to this object or to one below it in the hierarchy.
 */
using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Tells others that the player has pressed its object in the 3D view.</summary>
public sealed class ReportMouseDown : Component
{
    private readonly List<RayHit> _hits = [];

    [field: Designer]
    public event Action? MouseDown;

    protected override void OnUpdate()
    {
        if (!Pointer.IsPressed || InterfaceEvents.Hovered || RenderList.MainCamera is not { } camera)
            return;
        var ray = camera.ViewportRay(Pointer.Position / new Vector2(Screen.Width, Screen.Height));
        _hits.Clear();
        PhysicsWorld.RayCastAll(ray, camera.Far, camera.LayerMask, _hits);
        // Only the hit nearest to the camera counts, so anything in front shields this object. The
        // count comes first because an empty list has no nearest hit to read.
        if (
            _hits.Count > 0
            && _hits.MinBy(hit => Vector3.Distance(hit.Point, camera.Transform.Position)).Collider.Transform.IsBelowOrSame(Transform)
        )
            MouseDown.Raise();
    }
}
