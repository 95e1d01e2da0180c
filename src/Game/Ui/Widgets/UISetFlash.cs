using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui;

/// <summary>Flashes its image towards white.</summary>
public sealed class UISetFlash : UISetVertUVs
{
    public float _pFlash
    {
        get => _pValue;
        set => _pValue = value;
    }

    protected override void Write(Image image, float value) => image.Flash = value;
}
