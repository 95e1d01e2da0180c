using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>The number on the way to a feature that tells how much waits there. It goes when the player is at the feature.</summary>
public sealed class FeatureBadge : Component
{
    public Feature Feature;
    public GoldenTrailPip Pip = null!;

    /// <summary>False for a badge that only says that something waits.</summary>
    public bool IsCounted = true;

    protected override void OnUpdate()
    {
        bool isThere = ScreenLayerNavigationPanel.Instance?.ActiveTab == Feature;
        int news = !isThere && Features.IsOpen(Feature) ? Features.CountNews(Feature) : 0;
        Pip.Object.SetActive(news > 0);
        if (IsCounted && news != Pip.Number)
            Pip.Number = news;
    }
}
