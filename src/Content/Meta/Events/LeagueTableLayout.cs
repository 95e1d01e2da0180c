/*
 * Draws an event's league table as a scrolling list with a line between the places that win and
 * the rest. LeagueTable sets up the list once and gives its rows a draw callback; Draw then sizes
 * the list, adds a row for each entrant through Pilot and puts the line into the gap. Entrants
 * come from the LeagueTableUI, the number of winning places from the event function, so both must
 * mean the same event. The order of entrants is taken as the ranking.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>A row for each pilot; those above the line win.</summary>
internal static class LeagueTableLayout
{
    /// <summary>
    /// Without the spacing: rows begin RowHeight + Spacing = 92 apart.
    /// </summary>
    public const float RowHeight = 82;

    private const float Spacing = 10;
    /// <summary>
    /// Extra room kept after the last winning row, by which all later rows move down.
    /// </summary>
    private const float LineHeight = 40;

    /// <summary>Colours of the first three places.</summary>
    private static readonly Color[] Podium = [Color.Hex(0xFDD76C), Color.Hex(0xB1C5D6), Color.Hex(0xFFB089)];

    private static readonly ShapeStyle WinningRow = ShapeStyle.Gradient(Palette.CardTop, Palette.Ink3, 14, 2.5f, Palette.Amber);
    private static readonly ShapeStyle OtherRow = ShapeStyle.Gradient(
        Palette.PanelTop,
        Color.Hex(0x18234A),
        14,
        2,
        Palette.PanelLine.WithAlpha(0.5f)
    );

    /// <param name="competition">Gives the event whose table is drawn.</param>
    public static LeagueTableUI LeagueTable(this InterfaceRect parent, Place place, Func<RaceEvent> competition)
    {
        var scroll = parent.ScrollList("Table", place, padding: new Padding(KitMenus.Margin, KitMenus.Margin, 14, 20));
        var table = scroll.Object.Add<LeagueTableUI>();
        table.Scroll = scroll;
        table.Rows = scroll.Content!.Element<DrawnElement>("Rows", Place.Sized(KitMenus.Width, RowHeight));
        // The event is asked for at each drawing, so the same list can show another one later.
        table.Rows.Draw = room => Draw(room, table, competition());
        return table;
    }

    private static void Draw(InterfaceRect room, LeagueTableUI table, RaceEvent competition)
    {
        int top = competition.Info.TopPlaces;
        var entrants = table.Table.Entrants;
        // The rows were made one row high; the scroll list needs the full height. Twenty entrants
        // take 20 * 92 + 40 = 1880.
        table.Rows.Rect.Height = entrants.Count * (RowHeight + Spacing) + LineHeight;
        for (int i = 0; i < entrants.Count; i++)
        {
            // With 10 winning places the tenth row ends at 910 and the eleventh begins at 920 + 40
            // = 960.
            float y = i * (RowHeight + Spacing) + (i < top ? 0 : LineHeight);
            table.AddRow(room.Pilot(y, i + 1, entrants[i], isWinning: i < top));
        }
        // Half a spacing is taken off to centre the line in the gap: in the same example it
        // reaches from 915 to 955, 5 away from both rows.
        DrawLine(room.Element("Prize line", Place.Top(LineHeight, top * (RowHeight + Spacing) - Spacing / 2)), competition.TopText());
    }

    /// <summary>The row of a pilot.</summary>
    public static InterfaceRect Pilot(this InterfaceRect room, float y, int place, Entrant entrant, bool isWinning)
    {
        // The player's own style goes before the winning one, so a winning player's row looks the
        // same as a losing one's.
        var style =
            entrant.IsPlayer ? Styles.PlayerRow
            : isWinning ? WinningRow
            : OtherRow;
        var row = room.Decoration($"Place {place}", Place.At(0, y, KitMenus.Width, RowHeight), style);
        // Places count from 1, and 0 would read outside the array. From the fourth on the colour
        // is white; it is used for the place's sign and the frame of the face.
        var color = place <= Podium.Length ? Podium[place - 1] : Color.White;
        row.Decoration("Position", Place.At(6, 22, 70, 38), ShapeStyle.Plain(color, 9).Leaning(Styles.Lean))
            .Label("Number", Place.Fill(), place.ToStringOrdinal(), TextStyles.Number.Sized(26), align: 0.5f)
            .Color = Palette.Ink;
        var frame = row.Decoration(
            "Frame",
            Place.At(82, 8, 66, 66),
            ShapeStyle.Gradient(entrant.Ground, entrant.Ground, 11, entrant.IsPlayer ? 6 : 3, color)
        );
        frame.Image("Face", Place.Fill(3), entrant.Avatar);
        if (entrant.IsPlayer)
            row.Tag("You", Place.At(78, 56, 74, 24), "UI.RACE.YOU", Palette.PlayerTop);
        row.Label("Name", Place.At(162, 0, 290, RowHeight), entrant.Name, TextStyles.Title.Sized(30));
        // Wins and losses are measured from the right edge, with the trophy to the left of its
        // number, so they line up from row to row whatever the length of the name.
        row.Icon("Wins icon", Place.TopRight(182, 25, 32, 32), "trophy", Palette.Coin, shadow: 1);
        row.Label("Wins", Place.TopRight(112, 0, 64, RowHeight), $"{entrant.Wins}", TextStyles.Number.Sized(36));
        var lossesColor = entrant.IsPlayer ? Color.White : Palette.Body;
        row.Label("Losses", Place.TopRight(10, 14, 96, 32), $"{entrant.Losses}", TextStyles.Number.Sized(28), align: 0.5f).Color =
            lossesColor;
        row.Text(
            "Lost",
            Place.TopRight(10, 48, 96, 20),
            KitTexts.ForCount(entrant.Losses, "UI.EVENT.LOSS", "UI.EVENT.LOSSES"),
            TextStyles.Caption.Sized(16),
            align: 0.5f
        ).Color = lossesColor;
        return row;
    }

    /// <summary>
    /// The two strokes lie at the middle of the 40 high part and leave the space between them to
    /// the text.
    /// </summary>
    private static void DrawLine(InterfaceRect line, string text)
    {
        line.Decoration("Left", Place.At(0, 18, 220, 3), ShapeStyle.Plain(Palette.Amber));
        line.Decoration("Right", Place.TopRight(0, 18, 220, 3), ShapeStyle.Plain(Palette.Amber));
        line.Label("Text", Place.Fill(), text, TextStyles.Label, align: 0.5f).Color = Palette.Amber;
    }
}
