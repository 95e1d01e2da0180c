using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>The table of an event with the player in it, the player's tickets, and the button to the next race.</summary>
public sealed class ScreenEventStandings : ScreenMenu<ScreenEventStandings>, IFeaturePart
{
    private const float TicketSeconds = 0.35f;
    private const float TicketFlight = 70;
    private const float SecondsAfterTicket = 0.25f;
    private const float SecondsUntilRows = 0.15f;
    private const float SecondsAtTop = 2;

    public DrawnElement Event = null!;
    public LeagueTableUI Table = null!;
    public DrawnElement Tickets = null!;
    public Button RaceButton = null!;

    /// <summary>The ticket that the next race costs.</summary>
    [RuntimeState]
    public InterfaceRect? NextTicket;

    private int _ticketsShown;

    /// <summary>The player had no ticket left, and has got today's gift.</summary>
    public bool HasGivenTicket { get; private set; }

    public Feature Feature => Feature.EVENTS;

    /// <summary>The next event may begin on this screen, and not admit the player.</summary>
    private static bool CanRace => RaceEvents.Chosen is { IsPlayerAdmitted: true } chosen && chosen.TimeLeft > TimeSpan.Zero;

    public void OnRaceButton()
    {
        var chosen = RaceEvents.Chosen;
        if (IsInputBlocked || !CanRace)
            return;
        if (chosen.Tickets.Left == 0)
        {
            ShowPopupOverlay(ScreenGetTickets.Instance);
            return;
        }
        BlockInput();
        StartRoutine(GoToShips(chosen));
    }

    protected override void GoBack() => Navigate(ScreenRaceMenu.Instance);

    protected override void OnShowScreen()
    {
        PrepareEvent();
        base.OnShowScreen();
    }

    protected override void Draw()
    {
        Event.Redraw();
        ShowTickets();
        Table.Show(RaceEvents.Chosen.Table, SecondsUntilRows);
        Table.MoveToPlayer(SecondsAtTop);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // If the event ends when the player has turned away, the race menu shows the result.
        if (!IsShowing || IsLeaving)
            return;
        var chosen = RaceEvents.Chosen;
        RaceButton.IsInteractable = CanRace;
        if (chosen.Tickets.Left != _ticketsShown)
            ShowTickets();
        if (chosen.HasResult)
            ScreenEventResults.Show(chosen, onOver: ShowNextEvent);
        else if (chosen.TimeLeft == TimeSpan.Zero)
            ShowNextEvent();
    }

    /// <summary>Shows how the ticket goes, and opens the choice of ships. The ticket is used when the race begins.</summary>
    private IEnumerator GoToShips(RaceEvent chosen)
    {
        if (NextTicket.OrNone() is { } ticket)
        {
            Tweening.TweenLocalPosition(
                ticket,
                ticket.LocalPosition + new Vector3(0, TicketFlight, 0),
                TicketSeconds,
                how: new() { Ease = Easing.EaseType.EaseIn }
            );
            yield return Tweening.Fade(ticket, InOrOut.Out, TicketSeconds);
            yield return Wait.UnscaledSeconds(SecondsAfterTicket);
        }
        // The player may have gone to another menu meanwhile.
        if (IsLeaving)
            yield break;
        if (!CanRace)
        {
            UnblockInput();
            yield break;
        }
        chosen.ChooseRace();
        Navigate(ScreenSelectShips.Instance);
    }

    private void ShowNextEvent()
    {
        PrepareEvent();
        Draw();
    }

    /// <summary>Begins the next event if this one is over, and gives a ticket to a player who has none left.</summary>
    private void PrepareEvent()
    {
        RaceEvents.Chosen.Renew();
        HasGivenTicket = CanRace && RaceEvents.Chosen.Tickets.TryGive();
    }

    private void ShowTickets()
    {
        _ticketsShown = RaceEvents.Chosen.Tickets.Left;
        Tickets.Redraw();
    }
}
