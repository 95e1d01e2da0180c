using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// The card of an event on the race menu, which leads to the event. When that is over the card fades away, shows how the event went, and
/// comes back with the next one.
/// </summary>
public sealed class ScreenRaceMenuEventButton : DrawnElement
{
    /// <summary>From the end of the event, or from when the menu opens after that.</summary>
    private const float SecondsBeforeResult = 1;
    private const float FadeSeconds = 1;
    private const float PingScale = 1.5f;
    private const float PingSeconds = 0.35f;

    /// <summary>Seconds from the sign that the player isn't admitted to the reason for it.</summary>
    private const float SecondsToRule = 0.25f;

    /// <summary>Place of the event in its table.</summary>
    public int Index;

    /// <summary>Says whom the event admits.</summary>
    [RuntimeState]
    public Label? Rule;

    /// <summary>Shown if the player doesn't meet the event's rule.</summary>
    [RuntimeState]
    public InterfaceRect? Refusal;

    private float _secondsOver;

    /// <summary>How much of the card can be seen. That is nothing if the event was over before the player came.</summary>
    private float _shown;
    private int? _ticketsShown;

    public RaceEvent Event => RaceEvents.All[Index];

    public void OnClicked()
    {
        if (Event.TimeLeft == TimeSpan.Zero)
            return;
        if (!Event.IsPlayerAdmitted)
        {
            PingRefusal();
            return;
        }
        RaceEvents.Chosen = Event;
        ScreenBase next = Event.IsEntered ? ScreenEventStandings.Instance! : ScreenEventInfo.Instance!;
        ScreenStack.Instance.ShowScreen(next);
    }

    private void PingRefusal()
    {
        if (Refusal.OrNone() is not { } refusal || Rule.OrNone() is not { } rule)
            return;
        Tweening.PingScale(refusal, PingScale, PingSeconds);
        Tweening.PingScale(rule, PingScale, PingSeconds, SecondsToRule);
    }

    protected override void OnEnabled() => (_secondsOver, _ticketsShown, _shown) = (0, null, Event.TimeLeft > TimeSpan.Zero ? 1 : 0);

    protected override void OnUpdate()
    {
        if (!Features.IsOpen(Feature.EVENTS))
            return;
        if (Event.TimeLeft > TimeSpan.Zero)
        {
            ShowTickets();
            return;
        }
        _secondsOver += Clock.UnscaledDelta;
        _shown = MathF.Max(0, _shown - Clock.UnscaledDelta / FadeSeconds);
        // The whole card fades in with the menu, whatever it shows.
        Content.OrNone()?.SetAlpha(_shown);
        if (_shown > 0)
            return;
        if (!Event.HasResult)
        {
            Event.Renew();
            ShowNext();
            return;
        }
        // If several events have ended, each result follows the one before at once.
        bool isMenuInFront = ScreenRaceMenu.Instance is { IsTweening: false } menu && ScreenStack.Instance.IsUncovered(menu);
        if (isMenuInFront && _secondsOver >= SecondsBeforeResult && RaceEvents.NextWithResult == Event)
            ScreenEventResults.Show(Event, onOver: ShowNext);
    }

    private void ShowNext()
    {
        (_secondsOver, _shown) = (0, 1);
        Redraw();
    }

    /// <summary>A ticket may come back while the player looks.</summary>
    private void ShowTickets()
    {
        int left = Event.Tickets.Left;
        if (_ticketsShown is { } shown && shown != left)
            Redraw();
        _ticketsShown = left;
    }
}
