/*
 * Keeps Value and hands it to Write, which subclasses direct to one property of the image. While
 * disabled it holds no image, so a new Value is only stored until OnEnabled applies it.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Gives one number to the shader of its object's image.</summary>
public abstract class UISetVertUVs : Component
{
    private Image? _image;

    public float Value
    {
        get;
        set
        {
            field = value;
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
        // Value itself stays, so enabling brings it back.
        if (_image)
            Write(_image, 0);
        _image = null;
    }

    private void Apply()
    {
        if (_image)
            Write(_image, Value);
    }
}
