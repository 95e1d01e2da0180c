/*
 * Fills the labels and the track icon from the current choice in RaceSession, and does so again
 * whenever the cup, the race or the texts change while the widget is enabled.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Names the cup and the race that the player has chosen.</summary>
public sealed class CurrentRaceWidget : Component
{
    public Label CupText = null!;
    public Label RaceText = null!;

    /// <summary>Tells a quick race and an event from the race of the cup whose track they use.</summary>
    public Label ModeText = null!;
    public Image TrackIconPicture = null!;

    /// <summary>
    /// Reads everything anew, so it doesn't matter which event calls it or in what order; without a
    /// choice, cup and mode become empty and the icon null.
    /// </summary>
    public void UpdateText()
    {
        var chosen = RaceSession.Current;
        CupText.Text = chosen?.Cup.Name.ToUpperInvariant() ?? "";
        RaceText.Text = LocalisedTexts.Instance.Quote(chosen?.Race.Name ?? "");
        ModeText.Text = chosen?.Mode switch
        {
            GameModes.GameMode.QuickRace => LocalisedTexts.Instance.GetString("UI.RACE.QUICK") ?? "",
            GameModes.GameMode.Event => LocalisedTexts.Instance.GetString("UI.RACE.EVENT") ?? "",
            _ => "",
        };
        TrackIconPicture.Sprite = chosen?.Cup.Track?.Icon;
    }

    /// <summary>
    /// Changes made while the widget was disabled went unheard, hence the update at the end.
    /// </summary>
    protected override void OnEnabled()
    {
        RaceSession.CupChanged += UpdateText;
        RaceSession.RaceChanged.Add(UpdateText);
        LocalisedTexts.TextsChanged += UpdateText;
        UpdateText();
    }

    protected override void OnDisabled()
    {
        RaceSession.CupChanged -= UpdateText;
        RaceSession.RaceChanged.Remove(UpdateText);
        LocalisedTexts.TextsChanged -= UpdateText;
    }

    /// <summary>
    /// Lets handlers fit events that pass a value, which is ignored.
    /// </summary>
    private void UpdateText<T>(T changed) => UpdateText();
}
