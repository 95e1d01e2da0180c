using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A text.</summary>
public sealed class Label : Graphic
{
    [Designer]
    private string _text = "";

    public string Text
    {
        get => _text;
        set
        {
            if (Set(ref _text, value))
                MarkContentChanged();
        }
    }

    public float TextWidth => 0;

    protected internal override void Paint(Painter painter) { }
}
