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
    public Shape ImgPanel = null!;
    public Shape ImgNumber = null!;
    public Label TxtNumber = null!;
    public Image ImgShip = null!;
    public Image ImgShipShadow = null!;

    public void SetShip(ItemId itemId)
    {
        if (GameData.Instance.GetShipData(itemId) is { } ship)
            SetShip(ship);
    }

    public void SetShip(Ship ship)
    {
        PanelColors.Of(ship).Paint(ImgPanel, ImgNumber);
        TxtNumber.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
        ImgShip.Sprite = ImgShipShadow.Sprite = ship.IconSprite;
        ImgShip.Hue = ShipHues.GetShipHue0to1(ship.ItemId);
    }
}
