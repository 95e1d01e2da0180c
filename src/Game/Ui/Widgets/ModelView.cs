using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>The light and background in which a <see cref="ModelDrawer"/> shows its model.</summary>
public sealed record ModelView(Atmosphere Light)
{
    /// <summary>Vertical angle in degrees.</summary>
    public float FieldOfView { get; init; } = 60;

    /// <summary>Null shows the sky of the light.</summary>
    public Color? Background { get; init; } = Color.Clear;

    /// <summary>Draws the model with ink lines, as in a comic.</summary>
    public InkStyle? Ink { get; init; }

    /// <summary>Moves or turns the model before the drawer does.</summary>
    public Matrix4x4 Pose { get; init; } = Matrix4x4.Identity;
}
