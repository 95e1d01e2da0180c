namespace Quennarvolt.Game.Ui.Shell;

/// <summary>What is new in this version.</summary>
public sealed class ScreenUpdateLog : ScreenClosablePopup<ScreenUpdateLog>
{
    public override void OnBtnBack()
    {
        if (!_exiting)
            PlayGuiSound(Screens.eGuiSounds.GUI_BACK);
        base.OnBtnBack();
    }
}
