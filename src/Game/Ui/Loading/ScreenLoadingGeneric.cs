using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Covers the change from one scene to the next, with something to read.</summary>
public sealed class ScreenLoadingGeneric : ScreenBase<ScreenLoadingGeneric>
{
    private const int TipCount = 6;

    public Label TxtTip = null!;

    public override bool IsPassage => true;

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        TxtTip.Text = Localise($"UI.LOADING_TIP_{SharedRandom.Range(1, TipCount + 1)}");
        // The pictures of what comes next are more urgent than a smooth spinner.
        PicturesFirst.Request(true, this);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PicturesFirst.Request(false, this);
        ScreenLayerHexReveal.DoReveal();
    }
}
