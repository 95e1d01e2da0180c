using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The ways to the features around the hub.</summary>
public sealed partial class ScreenMainUI
{
    public FeatureButton[] FeatureButtons = [];

    /// <summary>To the store, too, as long as there is something to remove.</summary>
    public FeatureButton BtnRemoveAds = null!;

    /// <summary>Here or on the bar below; none for a feature that has no button.</summary>
    public Transform? GetFeatureButton(Feature feature)
    {
        var shown = Features.ButtonOf(feature);
        return ScreenLayerNavigationPanel.Instance.OrNone()?.FindTab(shown).OrNone()?.Transform
            ?? Array.Find(FeatureButtons, button => button.Feature == shown).OrNone()?.Transform;
    }

    public void RefreshLockedButtons()
    {
        foreach (var button in FeatureButtons)
            button.Refresh();
        BtnRemoveAds.Refresh();
        if (ProjectAdFacade.HaveAdsBeenRemoved)
            BtnRemoveAds.Object.SetActive(false);
    }
}
