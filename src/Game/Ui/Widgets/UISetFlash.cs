/*
 * Writes Value, here called Flash, to the image's flash; the base class decides when, and writes 0
 * on disabling.
 */
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Flashes its image towards white.</summary>
public sealed class UISetFlash : UISetVertUVs
{
    public float Flash
    {
        get => Value;
        set => Value = value;
    }

    protected override void Write(Image image, float value) => image.Flash = value;
}
