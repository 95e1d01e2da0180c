/*
 * Setting the number switches between a count and an exclamation mark, and either of the two
 * elements may be missing.
 */
using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>A badge that asks for attention, with a count if there is one.</summary>
public sealed class GoldenTrailPip : Component
{
    public Label? NumberText;
    public SceneObject? ExclamationMark;

    public int? Number
    {
        get;
        set
        {
            // Only null brings up the mark: 0 is a count like 5, and shows as "0".
            field = value;
            if (ExclamationMark)
                ExclamationMark.SetActive(value is null);
            if (!NumberText)
                return;
            NumberText.Object.SetActive(value is not null);
            if (value is not null)
                NumberText.Text = value.Value.ToString(CultureInfo.InvariantCulture);
        }
    }
}
