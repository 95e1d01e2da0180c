using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Dims what is behind somebody who speaks of other things, as long as no spotlight does that. It outlasts the speaker for a moment, so that it
/// doesn't get light before the next sentence or spotlight.
/// </summary>
public sealed class ScreenLayerDusk : ScreenBase<ScreenLayerDusk>
{
    /// <summary>How long it takes before somebody speaks whom the player doesn't expect. A touch that is on its way comes in time.</summary>
    public const float LengthOfSign = 1.6f;

    private const float SecondsOfSilence = 0.1f;
    private const float SecondsToChange = 0.2f;

    /// <summary>The dark, which leaves out a view of which somebody speaks.</summary>
    public InterfaceRect Veil = null!;

    /// <summary>Who gives a sign, and within how many seconds it gets dark for it.</summary>
    private readonly Dictionary<object, float> _signs = [];

    private float _silence;

    /// <summary>The player sees that something is about to take the hub.</summary>
    public static bool IsSignGiven => Instance is { _signs.Count: > 0 } && SceneChanges.HudOnTop;

    /// <summary>Lets it get dark until nobody speaks any more.</summary>
    public static void Fall()
    {
        if (
            Instance is not { IsShowing: false } dusk
            || ScreenStack.Instance.MainScreenFlow.CurrentScreen.OrNone() is { StaysBright: true }
        )
            return;
        dusk.Alpha = 0;
        dusk.ShowScreen(screenFlow: null);
    }

    /// <summary>
    /// Lets it get dark on the hub, as a sign that something is about to take it from the player. Everything can still be touched.
    /// </summary>
    /// <param name="seconds">Until it is dark.</param>
    public static void Announce(object herald, float seconds)
    {
        if (Instance is not { } dusk)
            return;
        dusk._signs[herald] = seconds;
        Fall();
    }

    /// <summary>Takes the sign back, or ends it because that has come of which it told.</summary>
    public static void Withdraw(object herald) => Instance?._signs.Remove(herald);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Veil.Cover(Ledge.FindRoomBesideViews(Veil.ParentRect!));
        var speaker = ScreenCharacterPopup.Instance;
        _silence = IsSignGiven || speaker is { IsShowing: true } ? 0 : _silence + Clock.UnscaledDelta;
        bool isSilent = _silence > SecondsOfSilence;
        // It gets light as slowly as the spotlight darkens the rest.
        if (ScreenLayerSpotlight.IsOn)
            Fade(0, ScreenLayerSpotlight.SecondsIn);
        else if (isSilent || speaker is { IsExplaining: true })
            Fade(0, SecondsToChange);
        else if (speaker is { IsSpeaking: true })
            Fade(1, SecondsToChange);
        else if (IsSignGiven)
            Fade(1, _signs.Values.Min());
        // A flow that shows it for developers ends by itself.
        if (isSilent && Alpha == 0 && IsManualShow)
            ExitScreen(isScreenTransition: false);
    }

    private void Fade(float alpha, float seconds) => Alpha = Scalars.MoveTowards(Alpha, alpha, Clock.UnscaledDelta / seconds);
}
