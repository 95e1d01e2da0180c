using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// The camera of the interface: the world positions of elements on screen canvases are already pixels.
/// It draws nothing of the scene.
/// </summary>
public sealed class InterfaceCamera : Camera
{
    public override Vector3 WorldToViewport(Vector3 point) => new(point.X / Screen.Width, point.Y / Screen.Height, point.Z);

    public override Vector3 WorldToScreen(Vector3 point) => point;

    protected override void OnEnabled() { }

    protected override void OnDisabled() { }
}
