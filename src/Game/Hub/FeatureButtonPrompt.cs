using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Points the tutorial hand at the button of a new feature, until the player touches anything or something else comes.</summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DurationToShowFeatureButtonPrompt = 10;

    private Feature? _requested;
    private float _secondsLeft;

    public bool IsDue => _requested is not null;

    public bool IsShowing { get; private set; }

    /// <summary>Replaces an earlier request that still waits. Where tutorials run, they introduce the features.</summary>
    public void Request(Feature feature)
    {
        if (!GameData.Instance.EnableFTUE)
            _requested = feature;
    }

    public void Show()
    {
        if (_requested is not { } feature || ScreenLayerTutorialHand.Instance.OrNone() is not { } hand)
            return;
        _requested = null;
        if (hub.GetFeatureButton(feature).OrNone()?.Get<Button>() is not { CanBeUsed: true } button)
        {
            Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
            return;
        }
        IsShowing = true;
        _secondsLeft = DurationToShowFeatureButtonPrompt;
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(hand);
        hand.DoTapAnim(button.Transform, tapFrequency: 1, tapSpeed: 0.1f, flipHandBasedOnSideOfScreen: true);
    }

    public void Update()
    {
        if (!IsShowing)
            return;
        _secondsLeft -= Clock.Delta;
        if (_secondsLeft <= 0 || Pointer.IsPressed || HubMoments.IsHubTaken)
            Dismiss();
    }

    public void OnHubLeft()
    {
        Dismiss();
        _requested = null;
    }

    private void Dismiss()
    {
        if (!IsShowing)
            return;
        IsShowing = false;
        if (ScreenLayerTutorialHand.Instance is { IsShowing: true } hand)
            hand.EndFlow();
    }
}
