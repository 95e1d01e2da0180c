using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Shows an element with everything below it as a flat thing in space, turned around its middle and seen by an eye before the
/// window. Touches still meet it where it would lie untouched.
/// </summary>
public sealed class Perspective : Component
{
    private Vector2 _angles;

    /// <summary>Degrees by which the upper and the right edge go away from the eye.</summary>
    public Vector2 Angles
    {
        get => _angles;
        set
        {
            if (_angles == value)
                return;
            _angles = value;
            InterfaceSystem.MarkChanged();
        }
    }

    /// <summary>Height above the turned plane, in design units: gives one side of a thick thing, or the other.</summary>
    public float Height { get; set; }

    protected override void OnEnabled() => Show(this);

    protected override void OnDisabled() => Show(null);

    internal PerspectiveView ViewOf(InterfaceRect rect, in Matrix3x2 place) =>
        new(Vector2.Transform(rect.Area.Centre, place), MathF.Sqrt(MathF.Abs(place.GetDeterminant())), rect.Height, Height, _angles);

    private void Show(Perspective? perspective)
    {
        if (Transform is InterfaceRect rect)
            rect.Parts.Perspective = perspective;
        InterfaceSystem.MarkChanged();
    }
}
