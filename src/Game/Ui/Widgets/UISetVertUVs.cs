using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Gives one number to the shader of its object's image.</summary>
public abstract class UISetVertUVs : Component
{
    public float __pValue;

    private Image? _image;

    public float _pValue
    {
        get => __pValue;
        set
        {
            __pValue = value;
            Apply();
        }
    }

    protected abstract void Write(Image image, float value);

    protected override void OnEnabled()
    {
        _image = Get<Image>();
        Apply();
    }

    protected override void OnDisabled()
    {
        if (_image)
            Write(_image, 0);
        _image = null;
    }

    private void Apply()
    {
        if (_image)
            Write(_image, __pValue);
    }
}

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
