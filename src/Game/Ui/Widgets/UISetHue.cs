using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui;

/// <summary>Turns the colours of its image.</summary>
public sealed class UISetHue : UISetVertUVs
{
    public float _pHue0to1
    {
        get => _pValue;
        set => _pValue = value;
    }

    protected override void Write(Image image, float value) => image.Hue = value;
}
