using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Whether the player can use a screen, and what the device's back button does there.</summary>
public abstract partial class ScreenBase
{
    /// <summary>
    /// The screen's own controls and the back button do nothing, while the bars around it go on. That is so on the way out, and from
    /// <see cref="BlockInput"/> until the screen is shown again or unblocked.
    /// </summary>
    public bool IsInputBlocked
    {
        get => !Object.GetOrAdd<FadeGroup>().IsInteractable;
        private set => Object.GetOrAdd<FadeGroup>().IsInteractable = !value;
    }

    /// <summary>What the back button does on this screen: the same as the screen's own way out. Null leaves it to the layers.</summary>
    protected virtual Action? BackAction => null;

    public void BlockInput() => IsInputBlocked = true;

    public void UnblockInput() => IsInputBlocked = false;

    public void NotifyDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled)
            return;
        OnDeviceBackButtonPressed(ref isHandled);
        for (int i = 0; i < _layers.Count && !isHandled; i++)
            if (_layers[i] && _layers[i].IsShowing)
                _layers[i].OnDeviceBackButtonPressed(ref isHandled);
    }

    /// <summary>A screen that uses the back button sets the flag.</summary>
    protected virtual void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled || BackAction is not { } goBack)
            return;
        isHandled = true;
        if (IsInputBlocked)
        {
            Log.Info(LogTag + "Back does nothing now, as the input is blocked");
            return;
        }
        PlayGuiSound(GuiSounds.GUI_BACK);
        goBack();
    }
}
