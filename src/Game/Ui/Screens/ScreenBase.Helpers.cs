using Quennarvolt.Game.Data.Localisation;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Small things that many screens need.</summary>
public abstract partial class ScreenBase
{
    /// <summary>The text in the player's language, or the key itself.</summary>
    public static string Localise(string key)
    {
        string text = LocalisationFacade.Instance.GetString(key);
        return text.Length > 0 ? text : key;
    }
}
