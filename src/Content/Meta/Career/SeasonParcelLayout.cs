/*
 * Builds the popup that shows what a season's parcel holds as a grid of prize cards. Build makes
 * the fixed parts and an empty content element; Draw fills that element as its draw callback. The
 * height Draw returns becomes the element's preferred height, so the popup can fit a grid whose
 * size isn't known beforehand. Each drawing also replaces screen.Things, which pairs every reward
 * with its tile for the screen.
 */
using Quennarvolt.Content.Store;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Career;

/// <summary>All that was left on the road of a season, however much it is. The tiles are as large as their number allows.</summary>
internal static class SeasonParcelLayout
{
    private const float Width = 664;
    private const float WidthOfTiles = 576;
    private const float LargestTile = 152;
    private const float Gap = 12;

    /// <summary>Height of a tile by its width.</summary>
    private const float Shape = 1.08f;

    private const float SecondsBetweenTiles = 0.04f;

    public static void Build(InterfaceRect page, ScreenSeasonParcel screen)
    {
        page.StaysBelowCounters();
        var popup = page.FittedPopup("", Width);
        screen.TitleText = popup.Ribbon("");
        popup.Text("Body", Place.Sized(0, 60), "UI.PARCEL.BODY", KitPopups.Reading.Wrapping(), align: 0.5f);
        screen.Content = popup.Element<DrawnElement>("Content", Place.Sized(0, 0));
        var size = screen.Content.Object.Add<LayoutItem>();
        // The element starts with size 0, so this assignment is what gives it room: without it the
        // button row would not make way for the tiles.
        screen.Content.Draw = room => size.PreferredHeight = Draw(room, screen);
        popup.ButtonRow(92).TextButton("Collect", Place.Sized(380, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnCollectButton);
        ScreenMotion.AddFade(screen, Motion.Dim, secondsOut: 0.5f);
    }

    /// <returns>The height of all tiles, and of what is said below them.</returns>
    private static float Draw(InterfaceRect room, ScreenSeasonParcel screen)
    {
        var kinds = PrizeLooks.Kinds.ToList();
        // The order of PrizeLooks.Kinds decides the order of tiles. The sort is stable, so rewards
        // of one kind keep their order, and a kind missing from the list has index -1 and comes
        // first.
        var content = screen.Parcel.Content.OrderBy(reward => kinds.IndexOf(reward.Kind)).ToArray();
        int rows = content.Length switch
        {
            <= 4 => 1,
            <= 10 => 2,
            <= 15 => 3,
            _ => (content.Length + 5) / 6,
        };
        // Both divisions round up. With 11 things there are 3 rows and (11 + 2) / 3 = 4 columns,
        // filled 4, 4, 3; with 19 there are 4 rows of at most 5.
        int columns = (content.Length + rows - 1) / rows;
        // One gap is added before dividing because n tiles have only n - 1 gaps. Four columns give
        // 588 / 4 - 12 = 135, three are held at 152. An empty parcel has 0 columns, which as a
        // float division gives infinity and so also 152.
        float width = MathF.Min(LargestTile, (WidthOfTiles + Gap) / columns - Gap);
        float height = width * Shape;
        screen.Things = new (RewardAmount, InterfaceRect)[content.Length];
        for (int i = 0; i < content.Length; i++)
        {
            int row = i / columns;
            int inRow = Math.Min(columns, content.Length - row * columns);
            // Counts from the middle of this row, so a shorter last row is centred too: two tiles
            // stand at -0.5 and +0.5 steps.
            float x = (i % columns - (inRow - 1) / 2f) * (width + Gap);
            var tile = AddTile(room, Place.TopCentre(row * (height + Gap), width, height, x), content[i]);
            var entrance = tile.Object.Add<Entrance>();
            (entrance.IsPopup, entrance.Delay) = (true, i * SecondsBetweenTiles);
            screen.Things[i] = (content[i], tile);
        }
        float end = rows * (height + Gap) - Gap;
        if (!screen.Parcel.HasCoinsForWeapons)
            return end;
        room.Text("No room", Place.Top(60, end + 20), "UI.PARCEL.NO_ROOM", KitPopups.Reading.Wrapping(), align: 0.5f);
        // The note starts 20 below the tiles and is 60 high.
        return end + 80;
    }

    /// <summary>Adds a card in the colour of its rarity, with the number of things.</summary>
    private static InterfaceRect AddTile(InterfaceRect room, Place place, RewardAmount reward)
    {
        var prize = PrizeLooks.Of(reward, hasColoredUnit: false);
        string amount = prize.Amount.Length > 0 ? prize.Amount : StoreLook.Times(NumberTexts.Short(reward.Amount));
        return room.PrizeCard($"{reward.Kind}", place, prize with { Amount = amount });
    }
}
