using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The ways to the features around the hub.</summary>
public sealed partial class ScreenMainUI
{
    /// <summary>The second track has a lesson of its own.</summary>
    private const int TracksWithLesson = 2;

    /// <summary>Tracks to which the player has been shown the way.</summary>
    private static readonly Saved<int> _tracksShown = Saved.Int("HUB_TRACKS_SHOWN", 1);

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
        DailyGoalsDrawer.Object.SetActive(ControllerProgression.IsFeatureUnlocked(Feature.ACHIEVEMENTS));
        if (ProjectAdFacade.HaveAdsBeenRemoved)
            BtnRemoveAds.Object.SetActive(false);
    }

    /// <summary>Once for each track that has opened.</summary>
    private void ShowWayToNewTrack()
    {
        int open = ControllerProgression.GetNumOpenTracks();
        if (open <= _tracksShown.Value || !Features.IsOpen(Feature.TRACK_SELECT))
            return;
        _tracksShown.Value = open;
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupVoNewTestTrackAvailable);
        _prompt.Request(Feature.TRACK_SELECT, hasLesson: open == TracksWithLesson);
    }
}
