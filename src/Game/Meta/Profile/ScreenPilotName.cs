using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>Asks the player for a name.</summary>
public sealed class ScreenPilotName : ScreenClosablePopup<ScreenPilotName>
{
    /// <summary>Nobody has read the old name and confirms it in less time. That press was one too many.</summary>
    private const double SecondsToRead = 0.6;

    public TextField InputField = null!;
    public Button ConfirmButton = null!;

    private double _shownSince;

    public void OnTextInputChanged(string text) => ConfirmButton.IsInteractable = PlayersProfile.IsName(text);

    /// <summary>The confirm key does the same as the button. Where that is off, the player goes on typing.</summary>
    public void OnTextInputEnded(string text)
    {
        if (!Keys.IsPressed(Key.Confirm))
            return;
        if (ConfirmButton.IsInteractable && Clock.RealTime - _shownSince > SecondsToRead)
            OnConfirmPressed();
        else
            InputField.EditAll();
    }

    public void OnConfirmPressed()
    {
        if (IsInputBlocked)
            return;
        PlayGuiSound(GuiSounds.GUI_CONFIRM);
        PlayersProfile.Name = InputField.Text;
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _shownSince = Clock.RealTime;
        InputField.MaxLength = PlayersProfile.LongestName;
        InputField.IsWholePage = true;
        InputField.Text = PlayersProfile.Name;
        InputField.EditAll();
    }
}
