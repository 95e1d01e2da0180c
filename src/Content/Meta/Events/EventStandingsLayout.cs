/*
 * Lays out the page with the standings of the chosen event: title, league table, and a foot with
 * the tickets and the race button. Title, table and tickets each draw from RaceEvents.Chosen when
 * they are drawn, so a redraw picks up a new choice. Drawing the tickets also renews
 * screen.NextTicket, which is null when none is left. The heights of title and foot set the space
 * of the table, so they have to change together.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>The table between the event's title and the player's tickets. In a wide window the title stands beside both.</summary>
internal static class EventStandingsLayout
{
    private const float TitleHeight = 238;
    /// <summary>
    /// The 176 of the foot's contents, and below them the room that the navigation covers.
    /// </summary>
    private const float TicketsHeight = KitMenus.NavigationHeight + 176;

    public static void Build(InterfaceRect page, ScreenEventStandings screen)
    {
        page.FillsWindow();
        page.MenuBackground();
        var column = page.SideColumn();
        screen.Table = column.LeagueTable(Place.Fill(0, KitMenus.TitleTop + TitleHeight, 0, TicketsHeight), static () => RaceEvents.Chosen);
        // The title no longer stands above the table here, so the table begins right under the
        // header.
        screen.Table.Rect.WhenWide(Place.Fill(0, KitMenus.HeaderHeight, 0, TicketsHeight));
        screen.Event = page.Element<DrawnElement>("Event", Place.Top(TitleHeight, KitMenus.TitleTop));
        screen.Event.Rect.WhenWide(Place.Fill(0, 0, Canvas.DesignSize.X, 0));
        screen.Event.Draw = static room => DrawTitle(room, RaceEvents.Chosen);
        // The shelf is 30 higher than the room kept for it and begins 30 below the edge, so its
        // top still meets the end of the table.
        var foot = column
            .Panel("Foot", Place.Bottom(TicketsHeight + 30, -30, -6, -6), Styles.Shelf)
            .Element("Middle", Place.TopCentre(0, KitMenus.Width, 176));
        screen.Tickets = foot.Element<DrawnElement>("Tickets", Place.Top(36, 14));
        screen.Tickets.Draw = room => screen.NextTicket = DrawTickets(room, screen, RaceEvents.Chosen);
        // The action goes to WavesFlag and not to TextButton, which is why the button is made
        // without one.
        screen.RaceButton = foot.TextButton("Race", Place.TopCentre(62, 440, 90), ButtonLook.Primary, "BTN_RACE", icon: "flag-checkered")
            .WavesFlag(screen.OnRaceButton);
    }

    private static void DrawTitle(InterfaceRect room, RaceEvent competition)
    {
        // The lines stack upwards from the name, which ends at 16 + 62 = 78: the road at 78, whom
        // to beat at 106, the rule at 136. They end at 170, within the title's shade of 190.
        var title = room.Title(Place.Fill(), competition);
        title
            .Label(
                "Rule",
                Place.BottomLeft(24, 136, 660, 34),
                $"{competition.Criterion}",
                TextStyles.Label.Sized(25).Shadowed().InCapitals()
            )
            .Color = Palette.Cyan;
        // Whom one races, and what for: the table holds results, and the cup's own pilots are on the road.
        var words = TextStyles.Label.Sized(21).Shadowed();
        title.Text("To beat", Place.BottomLeft(24, 106, 680, 28), "UI.EVENT.TO_BEAT", words);
        title.Label("On the road", Place.BottomLeft(24, 78, 680, 28), KitTexts.Filled("UI.EVENT.ON_THE_ROAD", competition.Cup.Name), words);
    }

    /// <returns>The last ticket that isn't used; null if all are.</returns>
    private static InterfaceRect? DrawTickets(InterfaceRect room, ScreenEventStandings screen, RaceEvent competition)
    {
        var tickets = competition.Tickets;
        // Tickets 36 high are 54 wide and stand 62.1 apart, hence the 62 for each in the label's
        // position below. Three tickets put the count at 198.
        var last = room.Tickets(competition, height: 36);
        string left = $"<color={competition.Info.Reward.GetColor().Lighter(0.35f).ToRGBHash()}>{tickets.Left}</color>";
        room.Label(
            "Count",
            Place.At(62 * tickets.Count + 12, 0, 140, 36),
            KitTexts.Filled("TEXT_TICKETS_COUNT", left),
            TextStyles.Label.Sized(19)
        ).Color = Palette.Body;
        // A full set comes first, since then no ticket is due and the text tells about renewal
        // instead. A ticket just given goes before the countdown to the next one.
        if (tickets.Left == tickets.Count)
        {
            room.Note("Renewal", Place.TopRight(0, 0, 556 - 62 * tickets.Count, 36), tickets.RenewalText());
            return last;
        }
        if (screen.HasGivenTicket)
        {
            room.Text("Gift", Place.TopRight(0, 0, 330, 36), "UI.TICKETS.GIFT", TextStyles.Label.Sized(19), align: 1);
            return last;
        }
        // The placeholder is filled with itself, so the finished format still has {0} for the
        // time. The time is a function, so it can be asked for anew.
        var next = room.Note("Next", Place.TopRight(0, 0, 330, 36), "").Object.Add<TimeLeftText>();
        (next.TimeLeft, next.Format) = (() => tickets.TimeUntilNext, KitTexts.Filled("TEXT_NEW_TICKET_IN", "{0}"));
        return last;
    }
}
