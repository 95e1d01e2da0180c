/*
 * Lays out the page of the chosen event: its title picture with the cup's boss ship, and under it
 * the rules, speeds, prize and tickets. Build sets up the page, the button to enter and one drawn
 * element; its callback reads RaceEvents.Chosen at each drawing, so a redraw follows the choice.
 * Draw places the parts of the rules from top to bottom with a running y, and the prize takes the
 * height that is left above the tickets. In a wide window the title stands beside the rules
 * instead of above them.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>The boss of the cup before his place, and below it the rules and the prize.</summary>
internal static class EventInfoLayout
{
    /// <summary>
    /// Height of the lower part. The upright title leaves just this much free at its bottom, so
    /// both values have to stay the same.
    /// </summary>
    private const float RulesHeight = 600;
    /// <summary>
    /// Measured from the top of the rules. The prize ends 10 above it.
    /// </summary>
    private const float TicketsTop = 432;

    private static readonly ShapeStyle LowerShade = ShapeStyle.Gradient(Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.85f), 0);

    public static void Build(InterfaceRect page, ScreenEventInfo screen)
    {
        (screen.TempFtueTitle, screen.TempFtueBody) = (
            "Events",
            "What an event is, what it costs to race in it, and what the first pilots win."
        );
        page.FillsWindow();
        page.MenuBackground();
        screen.Rules = page.Element<DrawnElement>("Event", Place.Fill(0, KitMenus.TitleTop, 0, KitMenus.NavigationHeight));
        // The lambda is static and takes the event from RaceEvents.Chosen, so nothing about one
        // event is held between drawings.
        screen.Rules.Draw = static room => Draw(room, RaceEvents.Chosen);
        screen.Rules.Rect.WhenWide(Place.Fill(0, 0, 0, KitMenus.NavigationHeight));
        page.SideColumn()
            .Foot()
            .TextButton("Enter", Place.Centre(440, 84), ButtonLook.Primary, "UI.EVENT.ENTER", screen.OnEnterButton, icon: "flag-checkered");
    }

    private static void Draw(InterfaceRect room, RaceEvent competition)
    {
        // In a wide window the title leaves the design width free on the right for the rules. The
        // negative margin takes it down behind the navigation, which the surrounding element stops
        // short of.
        var title = room.Title(Place.Fill(0, 0, 0, RulesHeight), competition)
            .WhenWide(Place.Fill(0, 0, Canvas.DesignSize.X, -KitMenus.NavigationHeight));
        // Title adds the picture, its shade, the name and the time, in this order. Index 2 puts
        // the ship over the first two and under the name. The lower shade then goes to 3, between
        // ship and name, so the ship must be moved first.
        title.Standing("Ship", Place.BottomRight(-30, -20, 430, 430), KitShips.LargePicture(competition.Cup.BossShip)).Rect.SiblingIndex =
            2;
        title.Summary(Place.BottomLeft(24, 78, 660, 34), competition);
        // The shade also lies over the ship, whose nose reaches down to the rules.
        title.Decoration("Lower shade", Place.Bottom(190), LowerShade).SiblingIndex = 3;
        var rules = room.Element("Rules", Place.BottomRight(0, 0, Canvas.DesignSize.X, RulesHeight));
        rules.Text("Description", Place.TopCentre(12, 640, 70), competition.Info.DescriptionNode, TextStyles.Body.Sized(25), align: 0.5f);
        // Top of the next part. With a criterion the speeds start at 170 and the prize at 238,
        // with a height of 184; without one they start at 90 and 158, and the prize is 264 high.
        float y = 90;
        // An open event gets no panel here, and the parts below move up by its 80.
        if (competition.Criterion.Type != RaceCriterion.CriterionType.Open)
        {
            DrawCriterion(rules.Panel("Criterion", Place.TopCentre(y, KitMenus.Width, 68), Styles.Panel), competition);
            y += 80;
        }
        DrawSpeeds(rules.Element("Speeds", Place.TopCentre(y, KitMenus.Width, 54)), competition);
        y += 68;
        DrawPrize(
            rules.Panel(
                "Prize",
                Place.TopCentre(y, KitMenus.Width, TicketsTop - 10 - y),
                Styles.Card(Prize.Box(competition.Info.Reward).Ground, 20)
            ),
            competition
        );
        var tickets = rules.CentredRow("Tickets", Place.TopCentre(TicketsTop, 640, 30), spacing: 10);
        tickets.Icon("Icon", Place.Sized(26, 26), "ticket", Palette.Cyan);
        tickets.Label("Text", Place.Sized(10, 10), competition.Tickets.RenewalText(), TextStyles.Row.Sized(20)).Color = Palette.Body;
    }

    private static void DrawCriterion(InterfaceRect panel, RaceEvent competition)
    {
        panel.Icon("Icon", Place.At(22, 14, 40, 40), "information", Palette.Cyan);
        panel.Label(
            "Text",
            Place.Fill(80, 6, 20, 6),
            new EventRuleText(Prize.Box(competition.Info.Reward).Color.Lighter(0.35f)).Describe(competition.Criterion),
            TextStyles.Row.Sized(24).Wrapping()
        );
    }

    /// <summary>Shows how fast the player's best ship is beside those of the rivals, who may be far ahead in an event that leads anywhere.</summary>
    private static void DrawSpeeds(InterfaceRect strip, RaceEvent competition)
    {
        // Rivals of equal speed are shown as one number, others as a range such as 280–320.
        var (slowest, fastest) = competition.RivalSpeeds;
        Racer("UI.RACE.YOU", $"{competition.PlayersSpeed}", isPlayer: true);
        Racer("UI.EVENT.RIVALS", slowest == fastest ? $"{fastest}" : $"{slowest}–{fastest}", isPlayer: false);
        // Added after both halves so that it covers their seam: each half is 6 wider than half the
        // strip.
        var middle = strip.Panel("Middle", Place.Centre(180, 44), KitRaces.Versus);
        middle.Icon("Icon", Place.Left(30, 14), KitShips.IconOf(ShipStat.SPEED), Palette.Hot);
        middle.Text("Name", Place.Fill(50, 0, 12, 0), KitShips.KeyOf(ShipStat.SPEED), TextStyles.Label, align: 0.5f).Color = Palette.Ink;

        // Draws one half of the strip. The player's name is aligned left and the speed right; for
        // the rivals it is the other way round, so the halves mirror each other.
        void Racer(string key, string speed, bool isPlayer)
        {
            var half = strip.Panel(
                isPlayer ? "Player" : "Rivals",
                Place.Left(strip.Width / 2 + 6).On(isPlayer),
                KitRaces.HalfOfStrip(isPlayer)
            );
            half.Text("Name", Place.Left(90, 20).On(isPlayer), key, TextStyles.Label.Shadowed(), align: isPlayer ? 0 : 1);
            half.Label("Speed", Place.Left(128, 106).On(isPlayer), speed, TextStyles.Number.Sized(30).Shadowed(3), align: isPlayer ? 1 : 0);
        }
    }

    private static void DrawPrize(InterfaceRect card, RaceEvent competition)
    {
        card.RaysInside(Place.At(90, -310, 800, 800), Color.White.WithAlpha(0.28f));
        card.Label("Top", Place.Centre(340, 60, -140, -24), competition.TopText(), TextStyles.Title.Sized(44).Shadowed(4));
        card.Label("Box", Place.Centre(336, 40, -140, 30), competition.BoxText(), TextStyles.Title.Sized(28).InCapitals().Shadowed(3));
        // The width is the card's height less the margins of 8 above and below, which keeps the
        // box square whether the card is 184 or 264 high.
        Prize.Box(competition.Info.Reward).Thing(card.Element("Thing", Place.Right(card.Height - 16, 50, 8, 8)));
    }
}
