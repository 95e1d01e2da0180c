using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>The parts that an event has wherever it shows.</summary>
internal static class EventTitle
{
    /// <summary>How far the picture is moved up: the road says more than the sky.</summary>
    private const float Shift = 40;

    private static readonly ShapeStyle UsedTicket = ShapeStyle
        .Gradient(Palette.Ink3, Palette.Ink, 8, 2, Color.White.WithAlpha(0.25f))
        .Leaning(Styles.Lean);
    private static readonly ShapeStyle Shade = ShapeStyle.Gradient(Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.92f), 0);

    /// <summary>The event's track, with name and time.</summary>
    public static InterfaceRect Title(this InterfaceRect parent, Place place, RaceEvent competition)
    {
        var view = parent.Element<Mask>("Title", place).Rect;
        var picture = view.Element("Picture", Place.Fill(0, -2 * Shift, 0, 0))
            .Image("Track", Place.Fill(), competition.Cup.Track!.MergeTrackSelectSprite);
        picture.Object.Add<AspectFitter>().Mode = AspectMode.Covers;
        view.Decoration("Shade", Place.Bottom(190), Shade);
        view.Text(
            "Name",
            Place.BottomLeft(22, 16, 676, 62),
            competition.Info.TitleNode,
            TextStyles.Title.Sized(54).InCapitals().Shadowed(5)
        );
        view.TimeLeft(Place.TopRight(20, 14, 226, 44), "").CountDown(competition);
        return view;
    }

    /// <summary>Whom the event admits, and how many pilots race in it.</summary>
    public static void Summary(this InterfaceRect parent, Place place, RaceEvent competition, float align = 0)
    {
        string text = $"{competition.Criterion} · {competition.Info.Rivals + 1} {LocalisedTexts.Of("UI.EVENT.PLAYERS")}";
        parent.Label("Summary", place, text, TextStyles.Label.Sized(25).Shadowed().InCapitals(), align).Color = competition
            .Info.Reward.GetColor()
            .Lighter(0.5f);
    }

    /// <summary>The player's tickets side by side. Used ones are dark.</summary>
    /// <returns>The last ticket that isn't used; null if all are.</returns>
    public static InterfaceRect? Tickets(this InterfaceRect room, RaceEvent competition, float height)
    {
        var color = competition.Info.Reward.GetColor();
        var style = ShapeStyle.Gradient(color, color.Darker(0.3f), height * 0.22f, 2, Color.White).Leaning(Styles.Lean);
        var (width, icon) = (height * 1.5f, height * 0.72f);
        int left = competition.Tickets.Left;
        InterfaceRect? last = null;
        for (int i = 0; i < competition.Tickets.Count; i++)
        {
            bool isLeft = i < left;
            var ticket = room.Decoration(
                isLeft ? "Ticket" : "Used ticket",
                Place.At(i * width * 1.15f, 0, width, height),
                isLeft ? style : UsedTicket
            );
            ticket.Icon("Icon", Place.Centre(icon, icon), "ticket", isLeft ? Color.White : Color.White.WithAlpha(0.25f));
            last = isLeft ? ticket : last;
        }
        return last;
    }

    public static void CountDown(this Label label, RaceEvent competition) =>
        label.Object.Add<TimeLeftText>().TimeLeft = () => competition.TimeLeft;

    /// <summary>Tells that a ticket isn't gone for good.</summary>
    public static string RenewalText(this EventTickets tickets) =>
        KitTexts.Filled("UI.EVENT.TICKET_RENEWS", tickets.RenewTime.ToStringDHMS());

    /// <summary>How many pilots win, such as "Top 10 win".</summary>
    public static string TopText(this RaceEvent competition) =>
        KitTexts.Filled(competition.Info.TopPlaces == 1 ? "TEXT_TOP_1_REWARD" : "TEXT_TOP_X_REWARD", competition.Info.TopPlaces);

    /// <summary>The prize, such as "Epic box".</summary>
    public static string BoxText(this RaceEvent competition) => KitTexts.Filled("TEXT_PACK", competition.Info.Reward.ToStringPretty());
}
