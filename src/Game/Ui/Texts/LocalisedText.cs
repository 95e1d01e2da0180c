using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>
/// Fills the label of its object with the text of a key, in the player's language. If the key is unknown, the key itself is
/// shown.
/// </summary>
public sealed class LocalisedText : Component
{
    public string Key = "";

    private Label? _text;

    public Label Text => _text ??= Get<Label>()!;

    public void AssignTextFromKey()
    {
        if (Key.Length == 0)
            return;
        string text = LocalisedTexts.Instance.GetString(Key);
        Text.Text = text.Length > 0 ? text : Key;
    }

    protected override void OnEnabled()
    {
        AssignTextFromKey();
        LocalisedTexts.TextsChanged += AssignTextFromKey;
    }

    protected override void OnDisabled() => LocalisedTexts.TextsChanged -= AssignTextFromKey;
}
