using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Shows the interface elements below it. The outermost one fits itself to the window: it is a column of 720 design units
/// in its middle, at least 1280 high. A window wider than 4 to 3 shows everything larger: it has room for two such columns
/// side by side, at least 960 high. The elements' world positions are window pixels. A canvas inside another draws with its
/// surroundings unless it overrides the sorting.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 DesignSize = new(720, 1280);

    private static readonly Vector2 WideDesignSize = new(DesignSize.X * 2, 960);

    /// <summary>
    /// Looks at the elements: an <see cref="InterfaceCamera"/>, or the scene's camera for those in the world.
    /// None when they simply lie over the window; those in the world are then seen by the main camera.
    /// </summary>
    public Camera? Camera;

    /// <summary>Number of a layer of <see cref="SortingLayers"/>.</summary>
    public int SortingLayer
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Canvases with a higher number lie in front within their layer.</summary>
    public int SortingOrder
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A canvas inside another one leaves its place in the drawing order and takes the one of its own layer and order.</summary>
    public bool OverridesSorting
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>
    /// The canvas stands in the 3D scene, with its elements measured in the scene's units, and is drawn behind the rest of the interface.
    /// Cameras that leave out its layer don't show it.
    /// </summary>
    public bool IsInWorld
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>In a wide window the canvas is as wide as the window, and not only the column in its middle.</summary>
    public bool FillsWideWindow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The canvas is as large as the window, whatever the window's shape is.</summary>
    public bool FillsWindow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Window pixels per design unit of an outermost canvas. 0: as many as fit the window, see <see cref="WindowScale"/>.</summary>
    public float ScaleFactor
    {
        get;
        set => Set(ref field, value);
    }

    public static bool IsWindowWide => IsWide(Screen.Width, Screen.Height);

    /// <summary>There is no other canvas around this one.</summary>
    public bool IsOutermost => Transform.Parent?.GetInParents<Canvas>(includeInactive: true) is null;

    /// <summary>Window pixels per design unit.</summary>
    public static float WindowScale
    {
        get
        {
            var least = IsWindowWide ? WideDesignSize : DesignSize;
            return Math.Min(Screen.Width / least.X, Screen.Height / least.Y);
        }
    }

    /// <summary>The canvas is drawn by itself, not as a part of the canvas around it.</summary>
    internal bool IsSortedAlone { get; private set; }

    /// <summary>
    /// Distance from the camera when the drawing order was last worked out. It is the same for all canvases that don't stand in the world.
    /// </summary>
    internal float Distance { get; private set; }

    /// <summary>
    /// For a canvas in the world, <see cref="Camera.WorldToWindow"/> of the camera that sees it, when the drawing order was last worked out.
    /// </summary>
    internal Matrix4x4 WorldToWindow { get; private set; }

    private Camera? SceneCamera => Camera.OrNone() ?? RenderList.MainCamera;

    protected override void OnCreated()
    {
        if (Transform is InterfaceRect rect)
            rect.Parts.Canvas = this;
        Refresh();
    }

    protected override void OnEnabled()
    {
        Refresh();
        InterfaceSystem.Add(this);
    }

    protected override void OnDisabled() => InterfaceSystem.Remove(this);

    protected override void OnDestroyed()
    {
        if (Transform is InterfaceRect rect)
            rect.Parts.Canvas = null;
    }

    /// <summary>Whether a window of that size is wider than 4 to 3.</summary>
    public static bool IsWide(int width, int height) => width * 3 > height * 4;

    /// <summary>The window pixel, from the lower left, at which a world position shows. Its z is above 0 in front of the camera.</summary>
    internal Vector3 ToScreen(Vector3 world) =>
        !IsInWorld ? world with { Z = 1 }
        : SceneCamera is { } camera ? camera.WorldToScreen(world)
        : Vector3.Zero;

    /// <summary>All world positions that show at a window pixel.</summary>
    internal Ray RayThrough(Vector2 screen) =>
        IsInWorld && SceneCamera is { } camera
            ? camera.ViewportRay((screen / new Vector2(Screen.Width, Screen.Height) - camera.WindowArea.Min) / camera.WindowArea.Size)
            : RayInto(screen);

    /// <summary>The ray through a window pixel of a screen canvas. It starts in front of everything that lies there.</summary>
    internal static Ray RayInto(Vector2 screen) => new(new Vector3(screen, -100_000), Vector3.UnitZ);

    /// <summary>Gives the outermost canvas the window's shape.</summary>
    internal void Refresh()
    {
        bool isOutermost = IsOutermost;
        IsSortedAlone = isOutermost || OverridesSorting;
        WorldToWindow = IsInWorld && SceneCamera is { } camera && camera.Sees(Object.Layer) ? camera.WorldToWindow : default;
        Distance = IsInWorld ? Vector4.Transform(Transform.Position, WorldToWindow).W : 1;
        if (!isOutermost || IsInWorld || Transform is not InterfaceRect rect)
            return;
        float scale = ScaleFactor > 0 ? ScaleFactor : WindowScale;
        rect.SetAnchors(Vector2.Zero, Vector2.Zero);
        rect.SizeDelta = new Vector2(
            FillsWindow || (FillsWideWindow && IsWindowWide) ? Screen.Width / scale : DesignSize.X,
            Screen.Height / scale
        );
        rect.LocalScale = new Vector3(scale, scale, scale);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        rect.Position = new Vector3(middle + (rect.Pivot - new Vector2(0.5f)) * rect.Size * scale, 0);
    }

    private void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        if (IsCreated)
            Refresh();
        InterfaceSystem.MarkOrderChanged();
    }
}
