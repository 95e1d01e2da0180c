using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Points the tutorial hand at the button of a new feature, as soon as nothing else on the hub wants the player's attention.
/// </summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DelayBeforeShowFeatureButtonPrompt = 1;
    private const float DurationToShowFeatureButtonPrompt = 10;

    private Feature? _featureButtonToPromptOnNextShowScreen;
    private Feature? _currentlyPromptingFeatureButton;
    private float _showFeatureButtonPromptCountdown;
    private float _hideFeatureButtonPromptCountdown;

    private static bool IsSomethingElseGoingOn =>
        GameCameraManager.Instance.OrNone() is { IsShipSpawnCam: true }
        || ScreenOfflineEarnings.IsShowingOrWaitingToShow
        || ScreenCharacterPopup.Instance.OrNone() is { IsShowing: true }
        || MergeManager.Instance.OrNone() is { Dragging: true }
        || ControllerProgression.TryShowScreenLevelUp
        || ScreenLevelUp.Instance.OrNone() is { IsShowing: true };

    /// <summary>Replaces an earlier request that still waits.</summary>
    public void Request(Feature feature) => _featureButtonToPromptOnNextShowScreen = feature;

    public void OnHubShown() => _showFeatureButtonPromptCountdown = DelayBeforeShowFeatureButtonPrompt;

    public void OnHubLeft()
    {
        Dismiss();
        _featureButtonToPromptOnNextShowScreen = null;
    }

    public void Update()
    {
        if (_currentlyPromptingFeatureButton is not null)
        {
            _hideFeatureButtonPromptCountdown -= Clock.Delta;
            if (_hideFeatureButtonPromptCountdown <= 0 || Pointer.IsPressed || IsSomethingElseGoingOn)
                Dismiss();
        }
        else if (_featureButtonToPromptOnNextShowScreen is { } feature)
        {
            _showFeatureButtonPromptCountdown -= Clock.Delta;
            if (_showFeatureButtonPromptCountdown > 0 || !ScreenHelper.HudOnTop || IsSomethingElseGoingOn)
                return;
            _featureButtonToPromptOnNextShowScreen = null;
            Prompt(feature);
        }
    }

    /// <summary>Where tutorials run, they introduce the features.</summary>
    private void Prompt(Feature feature)
    {
        if (GameData.Instance.EnableFTUE || ScreenLayerTutorialHand.Instance.OrNone() is not { } hand)
            return;
        if (hub.GetFeatureButton(feature).OrNone()?.Get<Button>() is not { CanBeUsed: true } button)
        {
            Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
            return;
        }
        _currentlyPromptingFeatureButton = feature;
        _hideFeatureButtonPromptCountdown = DurationToShowFeatureButtonPrompt;
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(hand);
        hand.DoTapAnim(button.Transform, tapFrequency: 1, tapSpeed: 0.1f, flipHandBasedOnSideOfScreen: true);
    }

    private void Dismiss()
    {
        if (_currentlyPromptingFeatureButton is null)
            return;
        _currentlyPromptingFeatureButton = null;
        ScreenLayerTutorialHand.Instance.OrNone()?.EndFlow();
    }
}
