using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>A text that may have an icon.</summary>
public sealed class UITextIcon : Component
{
    /// <summary>Around the icon.</summary>
    public SceneObject? GameObjIconHolder;

    public Label? Text { get; set; }

    public Image? Image { get; set; }

    /// <summary>Without a sprite there is no icon.</summary>
    public void SetTextImage(string text, Sprite? sprt)
    {
        SetText(text);
        if (Image && sprt is not null)
            Image.Sprite = sprt;
        Image.OrNone()?.Object.SetActiveIfChanged(sprt is not null);
        GameObjIconHolder.OrNone()?.SetActiveIfChanged(sprt is not null);
    }

    public void SetText(string text)
    {
        if (Text)
            Text.Text = text;
    }
}
