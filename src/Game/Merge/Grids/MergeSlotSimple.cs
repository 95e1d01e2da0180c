using System.Globalization;
using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A ship on its card, in its colours and with its level, as it lies on the merge grid.</summary>
public sealed class MergeSlotSimple : Component
{
    public Shape? _imgPanel;
    public Shape? _imgLevel;
    public Label? _txtLevel;
    public Image? _imgShip;
    public Image? _imgShipShadow;

    public void SetShip(eItemID itemID)
    {
        if (GameData._pInstance.GetShipData(itemID) is { } ship)
            SetShip(ship);
    }

    public void SetShip(Ship ship)
    {
        _imgPanel!.Style = Painted(_imgPanel.Style, ship._pColourPanelMain, ship._pColourPanelEdge, shine: 0.6f);
        _imgLevel!.Style = Painted(_imgLevel.Style, ship._pColourPanelLevelMain, ship._pColourPanelLevelEdge, shine: 0.1f);
        _txtLevel!.Text = ship._pItemLevel.ToString(CultureInfo.InvariantCulture);
        _imgShip!.Sprite = _imgShipShadow!.Sprite = ship._pIconSprite;
        _imgShip.Hue = ControllerShipCustomisation.GetShipHue0to1(ship._pItemID);
    }

    /// <summary>The main colour gets a little lighter towards the top.</summary>
    private static ShapeStyle Painted(ShapeStyle style, Color main, Color edge, float shine) =>
        style with
        {
            Box = style.Box with { Top = Color.Lerp(main, edge, shine), Bottom = main, Line = edge },
        };
}
