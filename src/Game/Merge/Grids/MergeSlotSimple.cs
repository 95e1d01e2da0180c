using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A ship on its card, in its colours and with its level, as it lies on the merge grid.</summary>
public sealed class MergeSlotSimple : Component
{
    public Shape ImgPanel = null!;
    public Shape ImgLevel = null!;
    public Label TxtLevel = null!;
    public Image ImgShip = null!;
    public Image ImgShipShadow = null!;

    public void SetShip(ItemId itemId)
    {
        if (GameData.Instance.GetShipData(itemId) is { } ship)
            SetShip(ship);
    }

    public void SetShip(Ship ship)
    {
        ImgPanel.Style = Painted(ImgPanel.Style, ship.ColourPanelMain, ship.ColourPanelEdge, shine: 0.6f);
        ImgLevel.Style = Painted(ImgLevel.Style, ship.ColourPanelLevelMain, ship.ColourPanelLevelEdge, shine: 0.1f);
        TxtLevel.Text = ship.ItemLevel.ToString(CultureInfo.InvariantCulture);
        ImgShip.Sprite = ImgShipShadow.Sprite = ship.IconSprite;
        ImgShip.Hue = ControllerShipCustomisation.GetShipHue0to1(ship.ItemId);
    }

    /// <summary>Paints a card so that its main colour gets a little lighter towards the top.</summary>
    private static ShapeStyle Painted(ShapeStyle style, Color main, Color edge, float shine) =>
        style with
        {
            Box = style.Box with { Top = Color.Lerp(main, edge, shine), Bottom = main, Line = edge },
        };
}
