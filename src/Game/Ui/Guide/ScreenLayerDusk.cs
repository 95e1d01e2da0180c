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

    private float _silence;
    private bool _isSignGiven;

    /// <summary>The player sees that somebody is about to speak.</summary>
    public static bool IsSignGiven => Instance is { _isSignGiven: true };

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

    /// <summary>Lets it get dark slowly, as a sign that somebody is about to speak. Everything can still be touched.</summary>
    /// <param name="isGiven">False: the sign is taken back, or that has come of which it told.</param>
    public static void GiveSign(bool isGiven)
    {
        if (Instance is not { } dusk)
            return;
        dusk._isSignGiven = isGiven;
        if (isGiven)
            Fall();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Veil.Cover(Ledge.FindRoomBesideViews(Veil.ParentRect!));
        var speaker = ScreenCharacterPopup.Instance;
        _silence = _isSignGiven || speaker is { IsShowing: true } ? 0 : _silence + Clock.UnscaledDelta;
        bool isSilent = _silence > SecondsOfSilence;
        // It gets light as slowly as the spotlight darkens the rest.
        if (ScreenLayerSpotlight.IsOn)
            Fade(0, ScreenLayerSpotlight.SecondsIn);
        else if (isSilent || speaker is { IsExplaining: true })
            Fade(0, SecondsToChange);
        else if (speaker is { IsSpeaking: true })
            Fade(1, SecondsToChange);
        else if (_isSignGiven)
            Fade(1, LengthOfSign);
        // A flow that shows it for developers ends by itself.
        if (isSilent && Alpha == 0 && IsManualShow)
            ExitScreen(isScreenTransition: false);
    }

    private void Fade(float alpha, float seconds) => Alpha = Scalars.MoveTowards(Alpha, alpha, Clock.UnscaledDelta / seconds);
}
