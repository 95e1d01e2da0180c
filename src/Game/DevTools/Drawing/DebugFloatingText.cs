using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows words at a place of the 3D view for one frame. They face the camera, and have the same size at any distance.</summary>
public sealed class DebugFloatingText : Component, IPooledCopy
{
    /// <summary>How far outside of the picture a text may begin, as a share of it.</summary>
    private const float Border = 0.05f;

    public Label UiText = null!;

    private Camera? _camera;

    /// <param name="cameraSpaceOffset">In the camera's directions: right, up and away from it.</param>
    public static void Draw(string text, Camera? camera, Vector3 position, Vector3 cameraSpaceOffset, Color color)
    {
        var place = position + (camera ? Vector3.TransformNormal(cameraSpaceOffset, camera.Transform.LocalToWorld) : Vector3.Zero);
        if (DebugFloatingTextPool.Instance.InstantiateTyped(place).OrNone() is not { } floating)
            return;
        (floating.UiText.Text, floating.UiText.Color) = (text, color);
        floating._camera = camera;
        floating.FaceCamera();
    }

    /// <summary>The pool outlives the scene with its camera.</summary>
    void IPooledCopy.OnReturned() => _camera = null;

    protected override void OnLateUpdate() => FaceCamera();

    private void FaceCamera()
    {
        if (!_camera)
            return;
        if (!_camera.IsInView(Transform.Position, Border))
        {
            // Nobody can read what begins outside of the picture, so another text may use this object.
            DebugFloatingTextPool.Instance.ReturnToPool(this);
            return;
        }
        var view = _camera.Transform;
        float depth = Vector3.Dot(Transform.Position - view.Position, view.Forward);
        Transform.Rotation = Rotations.Look(view.Forward, view.Up);
        Transform.LocalScale = new Vector3(
            2 * depth * Camera.SlopeOf(_camera.FieldOfView) / (Screen.Height * _camera.ViewArea.Height) * Canvas.WindowScale
        );
    }
}
