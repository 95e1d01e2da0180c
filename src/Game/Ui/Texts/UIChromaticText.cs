using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>One text on two layers that differ in place and colour.</summary>
public sealed class UIChromaticText : Component
{
    public Label TopLayerText = null!;
    public Label BottomLayerText = null!;

    public void SetText(string txt) => TopLayerText.Text = BottomLayerText.Text = txt;
}
