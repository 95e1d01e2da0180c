using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Statics;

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
    private static int _lastTip;

    public Label TipText = null!;

    static ScreenLoadingGeneric() => StaticState.OnReset(static () => _lastTip = 0);

    public override bool IsPassage => true;

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _lastTip = ChooseTips().GetRandomExcept(_lastTip);
        TipText.Text = Localise($"UI.LOADING_TIP_{_lastTip}");
        // The pictures of what comes next are more urgent than a smooth spinner.
        PicturesFirst.Request(true, this);
    }

    private static int[] ChooseTips()
    {
        if (_tipsSeen.Value >= TipsToLearn)
            return [.. Enumerable.Range(TipCount + 1, RemarkCount)];
        _tipsSeen.Value++;
        return [.. Enumerable.Range(1, TipCount)];
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PicturesFirst.Request(false, this);
        ScreenLayerHexReveal.DoReveal();
    }
}
