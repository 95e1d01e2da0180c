using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Localisation;

/// <summary>Fills the label of its object with the text of a key, in the player's language. An unknown key shows itself.</summary>
public sealed class OrvikTextLocalize : Component
{
    public string key = "";

    private Label? _text;

    public Label _pText => _text ??= Get<Label>()!;

    public void AssignTextFromKey()
    {
        if (key.Length == 0)
            return;
        string text = LocalisationFacade.Instance.GetString(key);
        _pText.Text = text.Length > 0 ? text : key;
    }

    protected override void OnEnabled()
    {
        AssignTextFromKey();
        LocalisationFacade._pOnTextRefresh += AssignTextFromKey;
    }

    protected override void OnDisabled() => LocalisationFacade._pOnTextRefresh -= AssignTextFromKey;
}
