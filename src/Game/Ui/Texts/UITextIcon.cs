using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>A text that may have an icon beside it.</summary>
public sealed class UITextIcon : Component
{
    public Label Text = null!;
    public Image Image = null!;

    /// <summary>Holds the icon.</summary>
    public SceneObject? IconHolder;

    /// <summary>Without a sprite the icon is hidden.</summary>
    public void SetTextImage(string text, Sprite? sprt)
    {
        SetText(text);
        if (sprt is not null)
            Image.Sprite = sprt;
        Image.Object.SetActiveIfChanged(sprt is not null);
        IconHolder.OrNone()?.SetActiveIfChanged(sprt is not null);
    }

    public void SetText(string text) => Text.Text = text;

    public void ShowElement() => Object.SetActiveIfChanged(true);

    public void HideElement() => Object.SetActiveIfChanged(false);
}
