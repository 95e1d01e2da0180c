using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>In which light and before what a <see cref="ModelDrawer"/> shows its model.</summary>
public sealed record ModelView(Atmosphere Light)
{
    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; init; } = 60;

    /// <summary>None shows the sky of the light.</summary>
    public Color? Background { get; init; } = Color.Clear;

    /// <summary>As in a comic.</summary>
    public InkStyle? Ink { get; init; }

    /// <summary>Moves or turns the model before the drawer does.</summary>
    public Matrix4x4 Pose { get; init; } = Matrix4x4.Identity;
}
