/*
 * Adds event cards to the race menu and draws them according to the player's standing. AddEvents
 * creates the cards, and each card's draw callback chooses between the full card, the locked one
 * and nothing. Draw puts the same parts on every open card, then one of three things on the right:
 * the player's place, a refusal or a button to enter. Cards are lower in a wide window, so
 * positions are scaled by the height at the time of drawing, and a change to the wide form has to
 * draw them again.
 */
using Quennarvolt.Content.Races.Menus;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>Events on the race menu: what there is to win, how long, and how the player stands.</summary>
internal static class EventCardLayout
{
    /// <summary>
    /// Height of a card in an upright window, and the measure against which Draw scales its
    /// positions.
    /// </summary>
    private const float Height = 172;

    /// <summary>Height of a card in a wide window, where two of them have room above the quick race.</summary>
    private const float WideHeight = 138;

    /// <summary>Adds a card for each event that has none yet. As long as all are locked there is a single card, which says so.</summary>
    public static void AddEvents(this InterfaceRect list, List<DrawnElement> cards)
    {
        // Starts at the number of cards already there, so a repeated call adds only what is
        // missing. This needs the cards to be in the order of RaceEvents.Infos, with none left
        // out.
        for (int i = cards.Count; i < RaceEvents.Infos.Count; i++)
            cards.Add(list.AddEvent(i));
    }

    private static ScreenRaceMenuEventButton AddEvent(this InterfaceRect list, int index)
    {
        var card = list.Element<ScreenRaceMenuEventButton>($"Event {index + 1}", Place.Sized(KitMenus.Width, Height));
        card.Index = index;
        card.Draw = room =>
        {
            // Asked at each drawing, not when the card is made, so a card drawn again after events
            // open shows its event. While they are locked, cards after the first stay empty.
            if (Features.IsOpen(Feature.EVENTS))
                Draw(room, card);
            else if (index == 0)
                DrawLocked(room);
        };
        card.Rect.PopIn(order: index + 1);
        // Draw reads the height only once, so the new size alone would leave the parts where the
        // upright card had them.
        card.Rect.WhenWide(Place.Sized(KitMenus.Width, WideHeight)).WhenWide(_ => card.Redraw());
        return card;
    }

    private static void Draw(InterfaceRect room, ScreenRaceMenuEventButton card)
    {
        var competition = card.Event;
        var color = competition.Info.Reward.GetColor();
        var style = ShapeStyle.Gradient(color.Darker(0.25f), color.Darker(0.68f), 16, 3, color.Lighter(0.4f)).WithShadow(9, 0.4f, 5);
        var tile = room.Button("Open", Place.Fill(), style, card.OnClicked).WithSound().GivesWay().Rect;
        tile.Light(Place.At(24, 24, 120, 90), Color.White.WithAlpha(0.4f), 30);
        // 1 for an upright card, 138 / 172 = 0.8 for a wide one.
        float share = tile.Height / Height;
        // The box is 150 or about 120 large. Half of it is taken from 83 below, so its middle
        // stays above the middle of the reward's label, 12 + 142 / 2 = 83.
        float boxSize = 150 * share;
        Prize.Box(competition.Info.Reward).Thing(tile.Element("Box", Place.At(83 - boxSize / 2, 2, boxSize, boxSize)));
        tile.Label(
            "Reward",
            Place.BottomLeft(12, 8, 142, 26),
            competition.BoxText(),
            TextStyles.Label.Sized(18).Shadowed(3).InCapitals(),
            align: 0.5f
        );
        tile.Text(
            "Name",
            Place.At(172, 14 * share, 318, 40),
            competition.Info.TitleNode,
            TextStyles.Title.Sized(33).InCapitals().Shadowed(3)
        );
        card.Rule = tile.Label(
            "Rule",
            Place.At(172, 56 * share, 316, 26),
            $"{competition.Criterion}",
            TextStyles.Label.Sized(19).Shadowed(2).InCapitals()
        );
        card.Rule.Color = color.Lighter(0.65f);
        // With the pivot at the left edge, scaling the rule lets it grow to the right and keeps
        // its start in line with the name.
        card.Rule.Rect.Pivot = new(0, 0.5f);
        Note(tile, 172, 96 * share, "podium-gold", competition.TopText());
        // The text is left empty because CountDown adds the component that gets the time left.
        Note(tile, 172, 128 * share, "clock-outline", "").CountDown(competition);
        // Top of the small tickets, and also the lower limit of the refusal, so the two can't
        // overlap: 133 in an upright card, about 108 in a wide one.
        float ticketsTop = 128 * share + 5;
        tile.Element("Tickets", Place.At(384, ticketsTop, 160, 18)).Tickets(competition, height: 18);
        // Entry is checked first: a player who has entered sees the place even if the event would
        // not admit them now. The button to enter does the same as a click on the card.
        if (competition.IsEntered)
            DrawPlace(tile.Middle(), competition.Table.PlayersPlace);
        else if (!competition.IsPlayerAdmitted)
            card.Refusal = DrawRefusal(tile.Element("Above tickets", Place.TopRight(20, 0, 160, ticketsTop)));
        else
            tile.TextButton("Enter", Place.TopRight(20, (tile.Height - 66) / 2, 160, 66), ButtonLook.Buy, "UI.EVENT.ENTER", card.OnClicked);
    }

    /// <summary>A part as high as an upright window's card, for everything that stands in the middle of the height.</summary>
    private static InterfaceRect Middle(this InterfaceRect card) => card.Element("Middle", Place.Centre(card.Width, Height));

    /// <summary>
    /// Expects a part of the upright height, as Middle gives. In a card 138 high that part reaches
    /// 17 beyond the top and bottom, and the texts, from 36 to 134, still fall inside the card.
    /// </summary>
    private static void DrawPlace(InterfaceRect side, int place)
    {
        side.Text("Your place", Place.TopRight(20, 36, 160, 24), "UI.EVENT.POSITION", TextStyles.Label.Sized(17), align: 0.5f).Color =
            Palette.Body;
        side.Label(
            "Place",
            Place.TopRight(20, 60, 160, 74),
            place.ToStringOrdinal(),
            TextStyles.Number.Sized(68).Shadowed(5),
            align: 0.5f
        ).Color = Palette.Coin;
    }

    /// <summary>
    /// Returns the lock and text without the glass behind them, so what the card does with its
    /// Refusal leaves the glass as it is.
    /// </summary>
    private static InterfaceRect DrawRefusal(InterfaceRect side)
    {
        var sign = side.Decoration("Refusal", Place.Centre(160, 88), Styles.Glass);
        var reason = sign.Element("Reason", Place.Fill());
        reason.Icon("Lock", Place.TopCentre(6, 30, 30), "lock", Palette.Coin);
        reason.Text("Text", Place.Fill(8, 37, 8, 5), "UI.EVENT.NOT_ALLOWED", TextStyles.Label.Sized(18).Wrapping(), align: 0.5f);
        return reason;
    }

    /// <summary>
    /// The icon's name becomes part of the names of both elements, so notes on one tile are told
    /// apart by their icons. The returned label lets the caller attach a countdown.
    /// </summary>
    private static Label Note(InterfaceRect tile, float x, float y, string icon, string text)
    {
        tile.Icon($"Icon {icon}", Place.At(x, y + 1, 26, 26), icon, Color.White.WithAlpha(0.85f));
        return tile.Label($"Note {icon}", Place.At(x + 34, y, 160, 28), text, TextStyles.Label.Sized(20));
    }

    /// <summary>Draws the card without colour, and what opens it.</summary>
    private static void DrawLocked(InterfaceRect room)
    {
        var card = room.Decoration("Locked", Place.Fill(), KitRewards.LockedTile).Middle();
        card.Icon("Lock", Place.At(42, 44, 84, 84), "lock", Palette.Body, shadow: 3);
        card.Text("Title", Place.At(172, 24, 480, 46), "UI.RACE.EVENT", TextStyles.Title.Sized(40)).Color = Palette.Body;
        card.Text("Text", Place.At(172, 72, 480, 26), "UI.RACE.EVENT_NOTE", TextStyles.Row.Sized(20)).Color = Palette.Body;
        card.NeededRank(Place.At(172, 106, 480, 34), Feature.EVENTS);
    }
}
