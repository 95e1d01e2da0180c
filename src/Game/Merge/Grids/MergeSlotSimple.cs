/*
 * Fills in a ship's card: an id is first looked up in the game data, and the ship found there sets
 * the colours, number, sprite and hue together.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A ship on its card, in its colours and with its number, as it lies on the merge grid.</summary>
public sealed class MergeSlotSimple : Component
{
    public Shape PanelPicture = null!;
    public Shape NumberPicture = null!;
    public Label NumberText = null!;
    public Image ShipPicture = null!;
    public Image ShipShadowPicture = null!;

    public void SetShip(ItemId itemId)
    {
        // An id without ship data leaves the card as it was, so it can still show an earlier ship.
        if (GameData.Instance.GetShipData(itemId) is { } ship)
            SetShip(ship);
    }

    public void SetShip(Ship ship)
    {
        PanelColors.Of(ship).Paint(PanelPicture, NumberPicture);
        NumberText.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
        // The shadow shares the sprite, but only the ship's picture gets the hue.
        ShipPicture.Sprite = ShipShadowPicture.Sprite = ship.IconSprite;
        ShipPicture.Hue = ShipHues.GetShipHue0to1(ship.ItemId);
    }
}
