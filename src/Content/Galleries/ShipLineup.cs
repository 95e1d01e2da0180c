/*
 * Builds a scene with a card for each ship in a grid and, above it, two large pictures that change
 * as time goes on. Build makes everything once; afterwards only the two Parade components work,
 * each picking its ship from the shared clock, so they keep in step without knowing of each other.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>
/// All sixty ships: a row for each team, its classes from left to right. Above them they pass in pairs, each ship face to face with the
/// next.
/// </summary>
internal static class ShipLineup
{
    private const int Classes = 5;

    public static void Build()
    {
        var canvas = Building.NewCanvas("ShipLineup");
        var page = canvas.Rect;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);
        page.Panel("Stage", Place.Top(400, 14, 14, 14), Styles.Card(Palette.Rarity[2], 22));
        page.Image("Hero", Place.At(28, 76, 330, 330)).Object.Add<Parade>().LooksRight = true;
        page.Image("Next", Place.TopRight(28, 6, 330, 330)).Object.Add<Parade>();

        int teams = TeamShips.All.Count;
        var grid = page.Element("Grid", Place.Fill(14, 428, 14, 14));
        grid.Grid(new Vector2(132, 64), new Vector2(8, 6), Classes);
        for (int i = 0; i < teams * Classes; i++)
        {
            // Ship ids run through all teams of one class before the next class begins, while the
            // grid fills row by row. With 12 teams, card 7 is row 1, column 2, and shows ship 1 +
            // 2 * 12 = 25.
            var ship = (ItemId)(i / Classes + i % Classes * teams);
            var card = grid.Panel(ship.ToString(), Place.Sized(132, 64), Styles.Card(Palette.Rarity[i % Classes], 10));
            card.Image("Ship", Place.Centre(100, 100), AssetLibrary.Find<Sprite>(ShipPictures.NameOf(ship)));
        }
    }

    private sealed class Parade : Component
    {
        /// <summary>
        /// Chooses both the way the ship faces and its turn: the one that looks right is a ship
        /// behind the other.
        /// </summary>
        public bool LooksRight;

        private ItemId _shown = ItemId.UNDEFINED;

        protected override void OnUpdate()
        {
            // The remainder leads from the last ship back to the first. What the left picture
            // shows next is what the right one shows now.
            var next = (ItemId)(((int)Clock.Time + (LooksRight ? 0 : 1)) % (int)ItemId.NUM_ITEM_IDS);
            if (next == _shown)
                return;
            _shown = next;
            Get<Image>()!.Sprite = AssetLibrary.Find<Sprite>(ShipPictures.NameOf(next, isLarge: true, LooksRight));
        }
    }
}
