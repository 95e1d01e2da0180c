/*
 * Builds the level-up page: a badge for the new rank, a grid of reward tiles and a claim button.
 * Build places the fixed parts and calls Tile once for each kind of reward. The rank label and the
 * amounts stay empty here; their references go into fields of the screen, which has to fill them.
 */
using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Meta;

/// <summary>The new rank in a burst of light, and a tile for each reward.</summary>
internal static class LevelUpLayout
{
    /// <summary>
    /// Five tiles with four gaps of 10 take 5 * 126 + 40 = 670, which fits the 680 of the grid's
    /// area.
    /// </summary>
    private static readonly Vector2 TileSize = new(126, 172);

    public static void Build(InterfaceRect page, ScreenLevelUp screen)
    {
        page.Dim();
        page.Light(Place.Centre(640, 520, 0, -240), Pal.Player.WithAlpha(0.7f), 240);
        var badge = page.Element("Badge", Place.Centre(300, 300, 0, -240));
        badge.Object.Add<Entrance>().IsPopup = true;
        badge.Icon("Badge", Place.Fill(), "hexagon", Pal.Cyan, shadow: 4);
        badge.Label("PR", Place.TopCentre(72, 120, 40), "PR", TextStyles.Title with { Paint = new(Pal.Ink) }, align: 0.5f);
        screen._txtRank = badge.Label("Rank", Place.Centre(190, 110, 0, 24), "", TextStyles.Number with { Size = 104, Paint = new(Pal.Ink) }, align: 0.5f);

        page.Text("Title", Place.Centre(600, 40, 0, -20), "SCREEN_LEVEL_UP.REWARDS_PANEL_TITLE", TextStyles.Title, align: 0.5f);
        var tiles = page.Element("Rewards", Place.Centre(680, TileSize.Y, 0, 110));
        var grid = tiles.Grid(TileSize, new Vector2(10), columns: 5);
        grid.AlignX = 0.5f;
        // The two rewards without a picture pass null and the name of an icon instead. The others
        // pass a picture and leave the icon empty.
        screen._rewardTiles =
        [
            Tile(tiles, "MERGE_SLOTS", null, "hexagon-outline"),
            Tile(tiles, "SHIPS_ON_TRACK", null, "chevron-double-right"),
            Tile(tiles, "GEMS", PropPictures.Of(eCurrencyUnit.GEM), ""),
            Tile(tiles, "SHARDS", PropPictures.Of(eCurrencyUnit.SHARD), ""),
            Tile(tiles, "GOLDEN_CRATES", PropPictures.Of(eCrateType.GOLD), ""),
            Tile(tiles, "UNCOMMON_MEMORY_CARDS", AssetLibrary.Find<Sprite>(PropPictures.KeyOf(eRarity.UNCOMMON)), ""),
        ];
        page.TextButton("OK", Place.Centre(320, 92, 0, 300), ButtonLook.Primary, "BTN_CLAIM", screen.OnBtnOk);
    }

    /// <summary>
    /// The reward's name serves as the element's name and as the end of its text key, so renaming
    /// one needs a matching localised text.
    /// </summary>
    private static ScreenLevelUp.RewardTile Tile(InterfaceRect tiles, string reward, Sprite? picture, string icon)
    {
        var tile = tiles.Panel(reward, Place.Sized(TileSize.X, TileSize.Y), Styles.Panel);
        if (picture is null)
            tile.Icon("Icon", Place.TopCentre(18, 66, 66), icon, Pal.Cyan, shadow: 2);
        else
            tile.Image("Picture", Place.TopCentre(10, 84, 84), picture);
        tile.Text("Name", Place.Bottom(40, 8, 8, 8), $"SCREEN_LEVEL_UP.REWARDS.{reward}", TextStyles.Caption with { Wraps = true }, align: 0.5f);
        // Name and amount are both measured from the bottom: the name takes 8 to 48, the amount 50
        // to 94.
        return new ScreenLevelUp.RewardTile(tile.Object, tile.Label("Amount", Place.Bottom(44, 50), "", TextStyles.Number with { Size = 36 }, align: 0.5f));
    }
}
