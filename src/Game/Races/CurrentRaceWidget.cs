using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Names the cup and the race that the player has chosen.</summary>
public sealed class CurrentRaceWidget : Component
{
    public Label TxtCup = null!;
    public Label TxtRace = null!;

    /// <summary>Tells a quick race and an event from the race of the cup whose track they use.</summary>
    public Label TxtMode = null!;
    public Image ImgTrackIcon = null!;

    public void UpdateText()
    {
        var chosen = RaceSession.Current;
        TxtCup.Text = chosen?.Cup.Name.ToUpperInvariant() ?? "";
        TxtRace.Text = LocalisedTexts.Instance.Quote(chosen?.Race.Name ?? "");
        TxtMode.Text = chosen?.Mode switch
        {
            GameModes.GameMode.QuickRace => LocalisedTexts.Instance.GetString("UI.RACE.QUICK") ?? "",
            GameModes.GameMode.Event => LocalisedTexts.Instance.GetString("UI.RACE.EVENT") ?? "",
            _ => "",
        };
        ImgTrackIcon.Sprite = chosen?.Cup.Track?.Icon;
    }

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

    private void UpdateText<T>(T changed) => UpdateText();
}
