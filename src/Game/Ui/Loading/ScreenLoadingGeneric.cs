using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Covers the change from one scene to the next, with something to read.</summary>
public sealed class ScreenLoadingGeneric : ScreenBase<ScreenLoadingGeneric>
{
    private const int TipCount = 6;

    /// <summary>Number of remarks that come after the tips, for players who know those by heart.</summary>
    private const int RemarkCount = 6;

    /// <summary>How often the page has to be seen for that.</summary>
    private const int TipsToLearn = 40;

    private static readonly Saved<int> _tipsSeen = Saved.Int("LOADING_TIPS_SEEN");

    public Label TipText = null!;

    public override bool IsPassage => true;

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        TipText.Text = Localise($"UI.LOADING_TIP_{ChooseTip()}");
        // The pictures of what comes next are more urgent than a smooth spinner.
        PicturesFirst.Request(true, this);
    }

    private static int ChooseTip()
    {
        if (_tipsSeen.Value >= TipsToLearn)
            return SharedRandom.Range(TipCount + 1, TipCount + RemarkCount + 1);
        _tipsSeen.Value++;
        return SharedRandom.Range(1, TipCount + 1);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PicturesFirst.Request(false, this);
        ScreenLayerHexReveal.DoReveal();
    }
}
