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
/// Points the tutorial hand at the buttons of new features, until the player touches anything. When something more urgent
/// comes, the hand makes room and points again afterwards.
/// </summary>
internal sealed class FeatureButtonPrompt(ScreenMainUI hub)
{
    private const float DurationToShowFeatureButtonPrompt = 10;

    private readonly List<Feature> _requested = [];
    private readonly List<Feature> _shown = [];
    private float _secondsLeft;

    public bool IsDue => _requested.Count > 0;

    private bool IsShowing => _shown.Count > 0;

    /// <param name="hasLesson">Where lessons are given, one of them leads there.</param>
    public void Request(Feature feature, bool hasLesson)
    {
        if ((!hasLesson || !Guidance.IsOn) && !_requested.Exists(other => IsSameWay(other, feature)))
            _requested.Add(feature);
    }

    /// <summary>The player has found the way.</summary>
    public void OnOpened(Feature feature)
    {
        if (_shown.Exists(other => IsSameWay(other, feature)))
            MakeRoom();
        _requested.RemoveAll(other => IsSameWay(other, feature));
    }

    public void Show()
    {
        var ways = new List<Transform>();
        foreach (var feature in _requested)
            if (hub.GetFeatureButton(feature).OrNone()?.Get<Button>() is { CanBeUsed: true } button)
            {
                _shown.Add(feature);
                ways.Add(button.Transform);
            }
            else
                Log.Warning($"{nameof(ScreenMainUI)}.PromptFeatureButton() - Couldn't get feature button for {feature}");
        _requested.Clear();
        if (!IsShowing)
            return;
        _secondsLeft = DurationToShowFeatureButtonPrompt;
        ScreenLayerTutorialHand.DoTapAnim(this, [.. ways]);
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
        _requested.AddRange(_shown);
        Dismiss();
    }

    private void Dismiss()
    {
        if (!IsShowing)
            return;
        _shown.Clear();
        ScreenLayerTutorialHand.Withdraw(this);
    }

    private static bool IsSameWay(Feature one, Feature other) => Features.ButtonOf(one) == Features.ButtonOf(other);
}
