using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Points the tutorial hand at the button of a new feature, until the player touches anything. When something more urgent
/// comes, the hand makes room and points again afterwards.
/// </summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DurationToShowFeatureButtonPrompt = 10;

    private Feature? _requested;
    private Feature? _shown;
    private float _secondsLeft;

    public bool IsDue => _requested is not null;

    private bool IsShowing => _shown is not null;

    /// <summary>Replaces an earlier request that still waits.</summary>
    /// <param name="hasLesson">Where lessons are given, one of them leads there.</param>
    public void Request(Feature feature, bool hasLesson)
    {
        if (!hasLesson || !Guidance.IsOn)
            _requested = feature;
    }

    /// <summary>The player has found the way.</summary>
    public void OnOpened(Feature feature)
    {
        if (IsSameWay(_requested))
            _requested = null;
        if (IsSameWay(_shown))
            Dismiss();

        bool IsSameWay(Feature? other) => other is { } one && Features.ButtonOf(one) == Features.ButtonOf(feature);
    }

    public void Show()
    {
        if (_requested is not { } feature)
            return;
        _requested = null;
        if (hub.GetFeatureButton(feature).OrNone()?.Get<Button>() is not { CanBeUsed: true } button)
        {
            Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
            return;
        }
        _shown = feature;
        _secondsLeft = DurationToShowFeatureButtonPrompt;
        ScreenLayerTutorialHand.DoTapAnim(button.Transform);
    }

    public void Update()
    {
        if (!IsShowing)
            return;
        _secondsLeft -= Clock.Delta;
        if (_secondsLeft <= 0 || Pointer.IsPressed)
            Dismiss();
        else if (HubMoments.HasToMakeRoom(HubMoment.NewFeature))
            MakeRoom();
    }

    public void OnHubLeft() => MakeRoom();

    private void MakeRoom()
    {
        _requested ??= _shown;
        Dismiss();
    }

    private void Dismiss()
    {
        if (!IsShowing)
            return;
        _shown = null;
        ScreenLayerTutorialHand.CloseScreen();
    }
}
