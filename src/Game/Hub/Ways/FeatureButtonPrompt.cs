using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>
/// Points the tutorial hand at the button of a new feature for a while, if no lesson leads the player there. Anything that comes
/// in between ends it for good.
/// </summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DelayBeforeShowFeatureButtonPrompt = 1;
    private const float DurationToShowFeatureButtonPrompt = 10;

    private Feature? _requested;
    private bool _isShowing;

    /// <summary>Seconds until a request may be shown. They only pass while there is one.</summary>
    private float _secondsToWait;
    private float _secondsLeft;

    public bool IsDue => _requested is not null && _secondsToWait <= 0;

    public void OnHubShown() => _secondsToWait = DelayBeforeShowFeatureButtonPrompt;

    /// <summary>Replaces an earlier request that still waits.</summary>
    public void Request(Feature feature)
    {
        if (!Guidance.IsOn)
            _requested = feature;
    }

    public void Show()
    {
        var feature = _requested!.Value;
        _requested = null;
        if (hub.GetFeatureButton(feature).OrNone() is not { } button)
        {
            Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
            return;
        }
        (_isShowing, _secondsLeft) = (true, DurationToShowFeatureButtonPrompt);
        ScreenLayerTutorialHand.DoTapAnim(this, button, flipHandBasedOnSideOfScreen: true);
    }

    public void Update()
    {
        if (!_isShowing)
        {
            if (_requested is not null)
                _secondsToWait -= Clock.Delta;
            return;
        }
        _secondsLeft -= Clock.Delta;
        if (_secondsLeft <= 0 || Pointer.IsPressed || !HubMoments.MayCome(HubMoment.NewFeature))
            Dismiss();
    }

    public void OnHubLeft()
    {
        _requested = null;
        Dismiss();
    }

    private void Dismiss()
    {
        if (!_isShowing)
            return;
        _isShowing = false;
        ScreenLayerTutorialHand.Withdraw(this);
    }
}
