/*
 * Draws the screen that follows a purchase, with rays, a ribbon of thanks and a card for each
 * thing received. Build only sets up the page and registers Draw as a callback, which reads the
 * screen's delivery when it runs. Draw turns that delivery into rows of prizes: one prize for a
 * plain item, or the contents of a bundle split by RowsOf. A single prize gets one big card,
 * several go through Cards, and both end in Card, which adds the entrance.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Store.Page;

/// <summary>What was bought, large in its light.</summary>
internal static class PostPurchaseLayout
{
    private const float RowWidth = 688;
    private const float LargestCard = 216;
    private const float LargestCardInTwoRows = 190;
    private const float Gap = 20;

    public static void Build(InterfaceRect page, ScreenStorePostPurchasePopup screen)
    {
        page.Darken();
        var picture = page.Composition();
        screen.Content = picture.Element<DrawnElement>("Content", Place.Fill());
        screen.Content.Draw = room => Draw(room, screen.Delivery);
        picture.TapToContinue(200);
        page.TapOnceSeen("Continue", screen.OnTapToContinueButton).WithSound();
    }

    private static void Draw(InterfaceRect room, Delivery delivery)
    {
        // The look is null exactly when the delivery has contents, and the null checks further
        // down rely on that. StoreLook.Of throws for types it has no case for, so it is asked only
        // about items without contents.
        var look = delivery.Contents is null ? StoreLook.Of(delivery.Item) : null;
        var rows = delivery.Contents is { } contents
            ? RowsOf(contents)
            :
            [
                [look!.Prize],
            ];
        // Needs at least one thing, because empty contents give one empty row and this index would
        // fail.
        var first = rows[0][0];
        var ground = delivery.Item switch
        {
            PremiumStoreItemDynamicBundle pack => StoreLook.GroundOf(pack),
            PremiumStoreItemRemoveAds => Palette.ThingGround,
            _ => first.Ground,
        };
        room.Rays(Place.Centre(1400, 1400, 0, 20), ground.Lighter(0.3f).WithAlpha(0.5f), 18).Object.Add<UIAnimSpin>().Rps = 1 / 40f;
        room.ChromaticRibbon(Place.TopCentre(250, 440, 76), "UI.SHOP.THANKS", size: 46);
        // Matches one row with one thing, which includes a bundle of a single thing. The card
        // drops its amount only if the look has a count, since the label below then shows it.
        if (rows is [[_]])
            Card(room, look?.Count is null ? first : first with { Amount = "" }, Place.Centre(380, 400, 0, 20), 0);
        else
            Cards(room, rows);
        room.Text(
            "Name",
            Place.Centre(660, 60, 0, -240),
            look?.Name ?? delivery.Item.TitleNode!,
            TextStyles.Title.Sized(46).InCapitals().Shadowed(5),
            align: 0.5f
        );
        // The number of a pack stands below its name, because those of its things are on their cards.
        room.Label(
            "Count",
            Place.Centre(660, 54, 0, look is null ? -188 : 258),
            look?.Count ?? StoreLook.Times("1"),
            TextStyles.Number.Sized(44).Shadowed(4),
            align: 0.5f
        );
        room.Label("Rarity", Place.Centre(660, 44, 0, 308), look?.Kind ?? "", TextStyles.Tag.Sized(30).Shadowed(3), align: 0.5f).Color =
            ground.Lighter(0.4f);
    }

    /// <summary>More than four things stand in two rows.</summary>
    private static Prize[][] RowsOf(BundleContents contents)
    {
        int things = contents.Items.Count + (contents.Gems > 0 ? 1 : 0);
        // The places decide the split in InRows. Seven items without gems get 4 places, so 7 - 3 =
        // 4 stand above and 3 below. With up to four things, things + 1 places leave nothing for
        // an upper row.
        return StoreLook.InRows(
            contents,
            places: things switch
            {
                > 6 => 4,
                > 4 => 3,
                _ => things + 1,
            }
        );
    }

    private static void Cards(InterfaceRect room, Prize[][] rows)
    {
        int order = 0;
        // The added gap makes up for the one missing after the last card: three in a row give 708
        // / 3 - 20 = 216, four give 157. The longest row sets the size for all rows.
        float size = MathF.Min(
            rows.Length == 1 ? LargestCard : LargestCardInTwoRows,
            (RowWidth + Gap) / rows.Max(static row => row.Length) - Gap
        );
        for (int row = 0; row < rows.Length; row++)
        {
            var things = rows[row];
            for (int i = 0; i < things.Length; i++)
            {
                // Centres the row on zero: three cards of 216 stand at -236, 0 and 236.
                float x = (i - (things.Length - 1) / 2f) * (size + Gap);
                // The order runs on across the rows, so the lower row enters after the upper one.
                Card(room, things[i], Place.Centre(size, size * 1.1f, x, 20 + row * (size * 1.1f + Gap)), order++);
            }
        }
    }

    private static void Card(InterfaceRect room, Prize prize, Place place, int order)
    {
        var entrance = room.PrizeCard($"Thing {order}", place, prize).Object.Add<Entrance>();
        (entrance.IsPopup, entrance.Delay) = (true, order * 0.06f);
    }
}
