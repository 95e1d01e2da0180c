using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Looks along its object's forward axis. It draws while it is enabled; cameras with a higher depth draw later.</summary>
public class Camera : Component
{
    /// <summary>Vertical field of view, in degrees.</summary>
    public float FieldOfView = 60;

    public float Near = 0.3f;
    public float Far = 3000;
    public float Depth;

    /// <summary>One bit for each layer that the camera sees.</summary>
    public uint LayerMask = uint.MaxValue;

    /// <summary>The picture that the camera draws into; null for the window.</summary>
    public RenderTexture? Target;

    /// <summary>If set, solid things are drawn as in a comic instead of in the light.</summary>
    public InkStyle? Ink;

    /// <summary>Null shows the sky. Use <see cref="Color.Clear"/> for a picture that lies over something else.</summary>
    public Color? Background;

    /// <summary>A sky and light for this camera alone, instead of those of the place.</summary>
    public Atmosphere? Atmosphere;

    /// <summary>The part of the view that the camera fills, 0 to 1 from the lower left.</summary>
    public Rect ViewArea = new(0, 0, 1, 1);

    /// <summary>False until the renderer has drawn what the camera sees.</summary>
    internal bool HasBeenDrawn { get; set; }

    // The matrices are kept: every element that stands in the world asks for them several times a frame.
    private int _viewStamp = -1;
    private Matrix4x4 _view;
    private Vector4 _lens;
    private Matrix4x4 _projection;

    public float Aspect => PixelWidth / Math.Max(1, PixelHeight);

    public ref readonly Matrix4x4 View
    {
        get
        {
            if (_viewStamp == Transform.MoveStamp)
                return ref _view;
            _viewStamp = Transform.MoveStamp;
            var position = Transform.LocalToWorld.Translation;
            var pose = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            pose.Translation = position;
            Matrix4x4.Invert(pose, out _view);
            return ref _view;
        }
    }

    public ref readonly Matrix4x4 Projection
    {
        get
        {
            var lens = new Vector4(FieldOfView, Aspect, Near, Far);
            if (lens == _lens)
                return ref _projection;
            _lens = lens;
            _projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), lens.Y, Near, Far);
            return ref _projection;
        }
    }

    /// <summary>The part of the window that the camera fills, once the interface has taken its column.</summary>
    public Rect WindowArea
    {
        get
        {
            var room = Screen.ViewArea;
            return new(
                room.X + ViewArea.X * room.Width,
                room.Y + ViewArea.Y * room.Height,
                ViewArea.Width * room.Width,
                ViewArea.Height * room.Height
            );
        }
    }

    /// <summary>Takes a point in the world to its pixel in the window, times its distance along the view, which is w.</summary>
    internal Matrix4x4 WorldToWindow
    {
        get
        {
            var area = WindowArea;
            var window = new Vector2(Screen.Width, Screen.Height);
            var (middle, half) = (area.Centre * window, area.Size / 2 * window);
            ref readonly var lens = ref Projection;
            return View * new Matrix4x4(lens.M11 * half.X, 0, 0, 0, 0, lens.M22 * half.Y, 0, 0, middle.X, middle.Y, 0, 1, 0, 0, 0, 0);
        }
    }

    private float PixelWidth => Target?.Width ?? Screen.Width * WindowArea.Width;

    private float PixelHeight => Target?.Height ?? Screen.Height * WindowArea.Height;

    public bool Sees(int layer) => (LayerMask & 1u << layer) != 0;

    /// <summary>The field of view that shows that much height at that distance.</summary>
    public static float FieldOfViewFor(float height, float distance) => float.RadiansToDegrees(2 * MathF.Atan(height / 2 / distance));

    /// <summary>Half the height that a field of view shows at a distance of 1.</summary>
    public static float SlopeOf(float fieldOfView) => MathF.Tan(fieldOfView * MathF.PI / 360);

    /// <summary>
    /// Position of a world point in the view: x and y are 0 to 1 from the lower left, z is the distance along the view, negative behind the
    /// camera.
    /// </summary>
    public virtual Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        ref readonly var lens = ref Projection;
        float size = 0.5f / (seen.Z == 0 ? 1e-5f : seen.Z);
        return new Vector3(seen.X * lens.M11 * size + 0.5f, seen.Y * lens.M22 * size + 0.5f, seen.Z);
    }

    /// <summary>Position of a world point in pixels, with z as in <see cref="WorldToViewport"/>.</summary>
    public virtual Vector3 WorldToScreen(Vector3 point) => PixelAt(Vector4.Transform(point, WorldToWindow));

    /// <summary>The pixel at which something shows, from its position after <see cref="WorldToWindow"/>.</summary>
    internal static Vector3 PixelAt(Vector4 position)
    {
        float distance = position.W == 0 ? 1e-5f : position.W;
        return new Vector3(position.X / distance, position.Y / distance, position.W);
    }

    public Ray ViewportRay(Vector2 point)
    {
        float slope = SlopeOf(FieldOfView);
        var direction = new Vector3((point.X * 2 - 1) * slope * Aspect, (point.Y * 2 - 1) * slope, 1);
        return new Ray(Transform.Position, Vectors.Normalise(Transform.ToWorldDirection(direction)));
    }

    protected override void OnEnabled() => RenderList.Add(this);

    protected override void OnDisabled() => RenderList.Remove(this);
}
