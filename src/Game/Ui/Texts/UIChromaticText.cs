using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>One text on two layers that differ in place and colour.</summary>
public sealed class UI_Chromatic_Text : Component
{
    public Label? _txtTopLayer;
    public Label? _txtBottomLayer;

    public void SetText(string txt)
    {
        if (_txtTopLayer)
            _txtTopLayer.Text = txt;
        if (_txtBottomLayer)
            _txtBottomLayer.Text = txt;
    }
}
