using Quennarvolt.Content.Store;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Career;

/// <summary>All that was left on the road of a season, however much it is. The tiles are as large as their number allows.</summary>
internal static class SeasonParcelLayout
{
    private const float Width = 664;
    private const float WidthOfTiles = 576;
    private const float Gap = 12;

    /// <summary>Height of a tile by its width.</summary>
    private const float Shape = 1.08f;

    private const float SecondsBetweenTiles = 0.04f;

    public static void Build(InterfaceRect page, ScreenSeasonParcel screen)
    {
        page.StaysBelowCounters();
        var popup = page.FittedPopup("", Width);
        screen.TxtTitle = popup.Ribbon("");
        popup.Text("Body", Place.Sized(0, 60), "UI.PARCEL.BODY", KitPopups.Reading.Wrapping(), align: 0.5f);
        screen.Content = popup.Element<DrawnElement>("Content", Place.Sized(0, 0));
        var size = screen.Content.Object.Add<LayoutItem>();
        screen.Content.Draw = room => size.PreferredHeight = Draw(room, screen);
        popup.ButtonRow(92).TextButton("Collect", Place.Sized(380, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnBtnCollect);
        ScreenMotion.AddFade(screen, Motion.Dim, secondsOut: 0.5f);
    }

    /// <returns>The height of all tiles.</returns>
    private static float Draw(InterfaceRect room, ScreenSeasonParcel screen)
    {
        var content = screen.Parcel.Content;
        int columns = content.Count switch
        {
            <= 3 => 3,
            <= 8 => 4,
            <= 20 => 5,
            _ => 7,
        };
        float width = (WidthOfTiles + Gap) / columns - Gap;
        float height = width * Shape;
        screen.Tiles = new InterfaceRect[content.Count];
        for (int i = 0; i < content.Count; i++)
        {
            int row = i / columns;
            int inRow = Math.Min(columns, content.Count - row * columns);
            float x = (i % columns - (inRow - 1) / 2f) * (width + Gap);
            var prize = PrizeLooks.Of(content[i]);
            var tile = screen.Tiles[i] = room.PrizeTile($"Prize {i + 1}", Place.TopCentre(row * (height + Gap), width, height, x), prize);
            var entrance = tile.Object.Add<Entrance>();
            (entrance.IsPopup, entrance.Delay) = (true, i * SecondsBetweenTiles);
            if (prize.Amount.Length == 0 && content[i].Amount > 1)
                tile.Label(
                    "Count",
                    Place.TopRight(8, 4, width / 2, width * 0.26f),
                    StoreLook.Times(NumberTexts.Short(content[i].Amount)),
                    TextStyles.Number.Sized(width * 0.24f).Shadowed(3),
                    align: 1
                );
        }
        int rows = (content.Count + columns - 1) / columns;
        return rows * (height + Gap) - Gap;
    }
}
