using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>The table of an event with the player in it, his tickets, and the way to the next race.</summary>
public sealed class ScreenEventStandings : ScreenMenu<ScreenEventStandings>, IFeaturePart
{
    public DrawnElement Event = null!;
    public LeagueTableUI Table = null!;
    public DrawnElement Tickets = null!;

    private int _ticketsShown;

    public Feature Feature => Feature.EVENTS;

    protected override string Title => Localise("UI.RACE.EVENT");

    public void OnBtnRace()
    {
        var chosen = RaceEvents.Chosen;
        if (IsInputBlocked || chosen.TimeLeft == TimeSpan.Zero)
            return;
        if (chosen.Tickets.Left == 0)
        {
            ShowPopupOverlay(ScreenGetTickets.Instance);
            return;
        }
        chosen.ChooseRace();
        Navigate(ScreenSelectShips.Instance);
    }

    protected override void GoBack() => Navigate(ScreenRaceMenu.Instance);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ShowEvent();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var chosen = RaceEvents.Chosen;
        if (chosen.Tickets.Left != _ticketsShown)
            ShowTickets();
        if (chosen.HasResult)
            ScreenEventResults.ShowFor(chosen, onOver: ShowEvent);
        else if (chosen.TimeLeft == TimeSpan.Zero)
            ShowEvent();
    }

    private void ShowEvent()
    {
        RaceEvents.Chosen.Renew();
        Event.Redraw();
        ShowTickets();
        Table.Show(RaceEvents.Chosen.Table);
    }

    private void ShowTickets()
    {
        _ticketsShown = RaceEvents.Chosen.Tickets.Left;
        Tickets.Redraw();
    }
}
