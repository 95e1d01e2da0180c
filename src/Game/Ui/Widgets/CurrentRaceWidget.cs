/*
 * Mirrors the static choice in ControllerRace into two labels and an icon. It listens only while
 * enabled, so enabling also fills them at once, to catch up with changes made meanwhile.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Names the cup and the race that the player has chosen.</summary>
public sealed class CurrentRaceWidget : Component
{
    public Label? _txtCup;
    public Label? _txtRace;
    public Image? _imgTrackIcon;

    public void UpdateText()
    {
        _txtCup!.Text = ControllerRace._pCup?._pName.ToUpperInvariant() ?? "";
        // Without a race only the two quotation marks remain.
        _txtRace!.Text = $"‘{ControllerRace._pRace?._pName}’";
        _imgTrackIcon!.Sprite = ControllerRace._pCup?._pTrack?._pIcon;
    }

    protected override void OnEnabled()
    {
        ControllerRace._OnCupChanged += UpdateText;
        ControllerRace._OnRaceChanged += UpdateText;
        UpdateText();
    }

    protected override void OnDisabled()
    {
        ControllerRace._OnCupChanged -= UpdateText;
        ControllerRace._OnRaceChanged -= UpdateText;
    }

    /// <summary>
    /// Takes the event's argument but ignores it, because everything is read anew from
    /// ControllerRace.
    /// </summary>
    private void UpdateText<T>(T changed) => UpdateText();
}
