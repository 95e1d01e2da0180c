using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>The boss of the cup before his place, and below it the rules and the prize.</summary>
internal static class EventInfoLayout
{
    private const float RulesHeight = 600;

    private static readonly ShapeStyle LowerShade = ShapeStyle.Gradient(Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.85f), 0);

    public static void Build(InterfaceRect page, ScreenEventInfo screen)
    {
        (screen.TempFtueTitle, screen.TempFtueBody) = ("Events", "What an event is, what it costs to race in it, and what the first pilots win.");
        page.FillsWindow();
        page.MenuBackground();
        screen.Rules = page.Element<DrawnElement>("Event", Place.Fill(0, KitMenus.TitleTop, 0, KitMenus.NavigationHeight));
        screen.Rules.Draw = static room => Draw(room, RaceEvents.Chosen);
        screen.Rules.Rect.WhenWide(Place.Fill(0, 0, 0, KitMenus.NavigationHeight));
        page.SideColumn().Foot().TextButton("Enter", Place.Centre(440, 84), ButtonLook.Primary, "UI.EVENT.ENTER", screen.OnBtnEnter, icon: "flag-checkered");
    }

    private static void Draw(InterfaceRect room, RaceEvent competition)
    {
        var title = room.Title(Place.Fill(0, 0, 0, RulesHeight), competition).WhenWide(Place.Fill(0, 0, Canvas.DesignSize.X, -KitMenus.NavigationHeight));
        title.Standing("Ship", Place.BottomRight(-30, -20, 430, 430), KitShips.LargePicture(competition.Cup.BossShip)).Rect.SiblingIndex = 2;
        title.Summary(Place.BottomLeft(24, 78, 660, 34), competition);
        // The shade also lies over the ship, whose nose reaches down to the rules.
        title.Decoration("Lower shade", Place.Bottom(190), LowerShade).SiblingIndex = 3;
        var rules = room.Element("Rules", Place.BottomRight(0, 0, Canvas.DesignSize.X, RulesHeight));
        rules.Text("Description", Place.TopCentre(12, 640, 70), competition.Info.DescriptionNode, TextStyles.Body.Sized(25), align: 0.5f);
        if (competition.Criterion.Type != RaceCriterion.CriterionType.Open)
            DrawCriterion(rules, competition);
        DrawPrize(rules, competition);
        var tickets = rules.CentredRow("Tickets", Place.TopCentre(432, 640, 30), spacing: 10);
        tickets.Icon("Icon", Place.Sized(26, 26), "ticket", Palette.Cyan);
        tickets.Label("Text", Place.Sized(10, 10), competition.Tickets.RenewalText(), TextStyles.Row.Sized(20)).Color = Palette.Body;
    }

    private static void DrawCriterion(InterfaceRect rules, RaceEvent competition)
    {
        var panel = rules.Panel("Criterion", Place.TopCentre(96, KitMenus.Width, 76), Styles.Panel);
        panel.Icon("Icon", Place.At(22, 18, 40, 40), "information", Palette.Cyan);
        panel.Label("Text", Place.Fill(80, 6, 20, 6), new EventRuleText(Prize.Box(competition.Info.Reward).Color.Lighter(0.35f)).Describe(competition.Criterion), TextStyles.Row.Sized(24).Wrapping());
    }

    private static void DrawPrize(InterfaceRect rules, RaceEvent competition)
    {
        var prize = Prize.Box(competition.Info.Reward);
        var card = rules.Panel("Prize", Place.TopCentre(192, KitMenus.Width, 230), Styles.Card(prize.Ground, 20));
        card.RaysInside(Place.At(90, -310, 800, 800), Color.White.WithAlpha(0.28f));
        card.Label("Top", Place.At(30, 56, 340, 60), competition.TopText(), TextStyles.Title.Sized(44).Shadowed(4));
        card.Label("Box", Place.At(32, 120, 340, 40), competition.BoxText(), TextStyles.Title.Sized(28).InCapitals().Shadowed(3));
        prize.Thing(card.Element("Thing", Place.TopRight(50, 12, 206, 206)));
    }
}
