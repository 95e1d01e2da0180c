using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>One text on two layers that differ in place and colour.</summary>
public sealed class UIChromaticText : Component
{
    public Label? TxtTopLayer;
    public Label? TxtBottomLayer;

    public void SetText(string txt)
    {
        if (TxtTopLayer)
            TxtTopLayer.Text = txt;
        if (TxtBottomLayer)
            TxtBottomLayer.Text = txt;
    }
}
