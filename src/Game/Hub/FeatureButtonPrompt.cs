using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Tutorials.Pointing;
using Quennarvolt.Game.Tutorials.Popups;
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
    private const float DELAY_BEFORE_SHOW_FEATURE_BUTTON_PROMPT = 1;
    private const float DURATION_TO_SHOW_FEATURE_BUTTON_PROMPT = 10;

    private eFeature? _featureButtonToPromptOnNextShowScreen;
    private eFeature? _currentlyPromptingFeatureButton;
    private float _showFeatureButtonPromptCountdown;
    private float _hideFeatureButtonPromptCountdown;

    private static bool IsSomethingElseGoingOn =>
        GameCameraManager._pInstance.OrNone() is { _pIsShipSpawnCam: true }
        || ScreenOfflineEarnings._pIsShowingOrWaitingToShow
        || ScreenCharacterPopup._pInstance.OrNone() is { _pIsShowing: true }
        || MergeManager._pInstance.OrNone() is { _pDragging: true }
        || ControllerProgression._pTryShowScreenLevelUp
        || ScreenLevelUp._pInstance.OrNone() is { _pIsShowing: true };

    /// <summary>Replaces an earlier request that still waits.</summary>
    public void Request(eFeature feature) => _featureButtonToPromptOnNextShowScreen = feature;

    public void OnHubShown() => _showFeatureButtonPromptCountdown = DELAY_BEFORE_SHOW_FEATURE_BUTTON_PROMPT;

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
            if (_showFeatureButtonPromptCountdown > 0 || !ScreenHelper._pHudOnTop || IsSomethingElseGoingOn)
                return;
            _featureButtonToPromptOnNextShowScreen = null;
            Prompt(feature);
        }
    }

    /// <summary>Where tutorials run, they introduce the features.</summary>
    private void Prompt(eFeature feature)
    {
        if (GameData._pInstance._pEnableFTUE || ScreenLayerTutorialHand._pInstance.OrNone() is not { } hand)
            return;
        if (hub.GetFeatureButton(feature).OrNone()?.Get<Button>() is not { CanBeUsed: true } button)
        {
            Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
            return;
        }
        _currentlyPromptingFeatureButton = feature;
        _hideFeatureButtonPromptCountdown = DURATION_TO_SHOW_FEATURE_BUTTON_PROMPT;
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(hand);
        hand.DoTapAnim(button.Transform, tapFrequency: 1, tapSpeed: 0.1f, flipHandBasedOnSideOfScreen: true);
    }

    private void Dismiss()
    {
        if (_currentlyPromptingFeatureButton is null)
            return;
        _currentlyPromptingFeatureButton = null;
        ScreenLayerTutorialHand._pInstance.OrNone()?.EndFlow();
    }
}
