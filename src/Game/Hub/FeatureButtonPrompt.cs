using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Where no lessons lead the player there, the tutorial hand points at the button of a new feature for a while. Whatever comes
/// between ends it for good.
/// </summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DurationToShowFeatureButtonPrompt = 10;

    private Feature? _requested;
    private bool _isShowing;
    private float _secondsLeft;

    public bool IsDue => _requested is not null;

    /// <summary>In place of an earlier one that still waits.</summary>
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
        ScreenLayerTutorialHand.DoTapAnim(this, button);
    }

    public void Update()
    {
        if (!_isShowing)
            return;
        _secondsLeft -= Clock.Delta;
        if (_secondsLeft <= 0 || Pointer.IsPressed || HubMoments.HasToMakeRoom(HubMoment.NewFeature))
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
