using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui;

/// <summary>A text that may have an icon.</summary>
public sealed class UITextIcon : Component
{
    public Label? _text;
    public Image? _image;

    /// <summary>Around the icon.</summary>
    public SceneObject? _gameObjIconHolder;

    public Label? _pText => _text;

    public Image? _pImage => _image;

    /// <summary>Without a sprite there is no icon.</summary>
    public void SetTextImage(string text, Sprite? sprt)
    {
        SetText(text);
        if (_image && sprt is not null)
            _image.Sprite = sprt;
        _image.OrNone()?.Object.SetActiveIfChanged(sprt is not null);
        _gameObjIconHolder.OrNone()?.SetActiveIfChanged(sprt is not null);
    }

    public void SetText(string text)
    {
        if (_text)
            _text.Text = text;
    }

    public void ShowElement() => Object.SetActiveIfChanged(true);

    public void HideElement() => Object.SetActiveIfChanged(false);
}
