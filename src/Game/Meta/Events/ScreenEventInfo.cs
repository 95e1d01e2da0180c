/*
 * Draws the rules of the chosen event, again when its time runs out on the open screen, and leads
 * to the standings or back to the race menu.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>Tells what an event is about, who may race, and what there is to win.</summary>
public sealed class ScreenEventInfo : ScreenMenu<ScreenEventInfo>, IFeaturePart
{
    public DrawnElement Rules = null!;

    public Feature Feature => Feature.EVENTS;

    public void OnEnterButton() => Navigate(ScreenEventStandings.Instance);

    protected override void GoBack() => Navigate(ScreenRaceMenu.Instance);

    protected override void Draw()
    {
        // Renew comes first, so that an event that has just begun is the one drawn.
        RaceEvents.Chosen.Renew();
        Rules.Redraw();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsShowing && !IsLeaving && RaceEvents.Chosen.TimeLeft == TimeSpan.Zero)
            Draw();
    }
}
