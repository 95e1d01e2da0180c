/*
 * Builds the update log as a popup of width 600, with clips under the names that the screen itself
 * defines; the popup has to contain a child named Close, whose button effects are silenced here.
 */
using Quennarvolt.Game.Ui;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class UpdateLogLayout
{
    public static void Build(InterfaceRect page, ScreenUpdateLog screen)
    {
        screen._animation = page.PopupClips(ScreenUpdateLog.CLIP_IN, ScreenUpdateLog.CLIP_OUT);
        var popup = page.FittedPopup("UI.UPDATE_LOG.TITLE", 600, screen.OnBtnBack);
        // The screen plays the sound itself, also for the back button.
        popup.Find("Close")!.Get<ButtonEffects>()!._sound = ButtonEffects.eSound.NONE;
        popup.Text("Text", Place.Sized(0, 0), "UI.UPDATE_LOG.BODY", KitPopups.Reading with { Size = 24 });
    }
}
