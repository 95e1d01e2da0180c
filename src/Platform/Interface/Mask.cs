using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Hides what lies outside its rectangle, for everything below it. Canvases that override the sorting stay visible.</summary>
public sealed class Mask : Component
{
    /// <summary>Design units over which the edges fade, per axis; 0 for a hard edge.</summary>
    public Vector2 Softness
    {
        get;
        set
        {
            field = value;
            InterfaceSystem.MarkChanged();
        }
    }

    protected override void OnEnabled() => Show(this);

    protected override void OnDisabled() => Show(null);

    private void Show(Mask? mask)
    {
        if (Transform is InterfaceRect rect)
            rect.Parts.Mask = mask;
        InterfaceSystem.MarkChanged();
    }
}
