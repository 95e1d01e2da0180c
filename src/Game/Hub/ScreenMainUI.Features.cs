using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The buttons of the features around the hub.</summary>
public sealed partial class ScreenMainUI
{
    private static readonly Saved<bool> _hasPromptedTrackSelect = Saved.Bool("has_prompted_track_select");

    public FeatureButton[] FeatureButtons = [];

    /// <summary>Leads to the store while there are ads to remove.</summary>
    public FeatureButton RemoveAdsButton = null!;

    /// <summary>The button that leads to a feature, on the hub or on the bar below it. Null for a feature without one.</summary>
    public Transform? GetFeatureButton(Feature feature) =>
        feature switch
        {
            Feature.HOME => null,
            Feature.ACHIEVEMENTS => DailyGoalsDrawer.TabButton,
            Feature.CHAMPIONSHIP => GetFeatureButton(Feature.RACE_AREA),
            _ => ScreenLayerNavigationPanel.Instance?.FindTab(feature).OrNone()?.Transform
                ?? Array.Find(FeatureButtons, button => button.Feature == feature).OrNone()?.Transform,
        };

    public void RefreshLockedButtons()
    {
        foreach (var button in FeatureButtons)
            button.Refresh();
        RemoveAdsButton.Refresh();
        DailyGoalsDrawer.Object.SetActive(PilotProgress.IsFeatureUnlocked(Feature.ACHIEVEMENTS));
        if (!ScreenPremiumStore.IsForSale(StoreGoal.NoAds))
            RemoveAdsButton.Object.SetActive(false);
    }

    /// <summary>Shows once that there are more tracks, to a player who has won the first cup and is still on the first one.</summary>
    private void ShowWayToTracks()
    {
        bool isDue =
            !_hasPromptedTrackSelect.Value
            && Track.GetTrackFromCurrentlyLoadedScene() is { Id: TrackId.VEXHOLT }
            && CupProgress.HasBeatenBoss(CupId.VEXHOLT_1)
            && Features.IsOpen(Feature.TRACK_SELECT);
        if (!isDue)
            return;
        _hasPromptedTrackSelect.Value = true;
        _prompt.Request(Feature.TRACK_SELECT);
    }
}
