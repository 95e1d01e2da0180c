/*
 * Offers the base class's Value as Hue0to1 and writes it unclamped to the image's hue; disabling
 * writes 0.
 */
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Turns the colours of its image.</summary>
public sealed class UISetHue : UISetVertUVs
{
    public float Hue0to1
    {
        get => Value;
        set => Value = value;
    }

    protected override void Write(Image image, float value) => image.Hue = value;
}
