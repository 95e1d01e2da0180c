using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>The card of an event on the race menu, which leads to the event. When that is over the card shows how it went.</summary>
public sealed class ScreenRaceMenuEventButton : DrawnElement
{
    private const float SecondsBeforeResult = 1;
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

    private float _calmSeconds;
    private int? _ticketsShown;

    public RaceEvent Event => RaceEvents.All[Index];

    public void OnClicked()
    {
        if (!Event.IsPlayerAdmitted)
        {
            PingRefusal();
            return;
        }
        RaceEvents.Chosen = Event;
        ScreenBase next = Event.IsEntered ? ScreenEventStandings.Instance! : ScreenEventInfo.Instance!;
        Facades<ScreenFacade>.Instance.ShowScreen(next);
    }

    private void PingRefusal()
    {
        if (Refusal.OrNone() is not { } refusal || Rule.OrNone() is not { } rule)
            return;
        AnimationHelper.PingScale(refusal, PingScale, PingSeconds);
        AnimationHelper.PingScale(rule, PingScale, PingSeconds, SecondsToRule);
    }

    protected override void OnEnabled() => (_calmSeconds, _ticketsShown) = (0, null);

    protected override void OnUpdate()
    {
        if (!Features.IsOpen(Feature.EVENTS))
            return;
        if (Event.TimeLeft > TimeSpan.Zero)
        {
            ShowTickets();
            return;
        }
        if (!Event.HasResult)
        {
            Event.Renew();
            Redraw();
            return;
        }
        bool isCalm = ScreenRaceMenu.Instance is { IsTweening: false } menu && Facades<ScreenFacade>.Instance.IsScreenOnTop(menu);
        _calmSeconds = isCalm ? _calmSeconds + Clock.UnscaledDelta : 0;
        if (_calmSeconds > SecondsBeforeResult)
            ScreenEventResults.ShowFor(Event, onOver: Redraw);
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
