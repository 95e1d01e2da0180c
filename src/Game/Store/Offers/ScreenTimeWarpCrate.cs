using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>A printer whose print a time warp brings on.</summary>
public sealed class ScreenTimeWarpCrate : DrawnElement
{
    public ProgressBar Progress = null!;
    public Label TxtTimeRemaining = null!;
    public SceneObject Complete = null!;

    public WarpedPrint Print { get; private set; }

    internal void Show(WarpedPrint print)
    {
        Print = print;
        Redraw();
        Progress.Object.SetActive(print.Key is not null);
        Complete.SetActive(false);
        ShowAfter(TimeSpan.Zero);
    }

    internal void ShowAfter(TimeSpan elapsed)
    {
        if (Print.Key is null)
            return;
        var left = Print.GetLeftAfter(elapsed);
        bool isComplete = left == TimeSpan.Zero;
        Progress.Value = Print.GetProgressAfter(elapsed);
        TxtTimeRemaining.Text = isComplete ? ScreenBase.Localise("TEXT_COMPLETE") : left.ToStringDHMS();
        if (isComplete && !Complete.IsActive && elapsed > TimeSpan.Zero)
            SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupGuiShipSelectTokenPlace);
        Complete.SetActive(isComplete);
    }
}
