using System.Globalization;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>Tells which ship it is: team, name, number and upgrade level.</summary>
public sealed class ShipInfoHeader : Component
{
    public Image ImgTeam = null!;
    public Label TxtTeam = null!;
    public Label TxtModel = null!;
    public Label TxtNumber = null!;
    public ColoredShape ImgNumber = null!;
    public Label TxtClass = null!;

    /// <summary>The class in words, where there is room.</summary>
    public Label? TxtClassInWords;

    /// <summary>Class and upgrade level of a ship, such as C3.</summary>
    public static string ClassOf(Ship ship, int upgradeLevel) => $"{ship.Class}{upgradeLevel}";

    public void SetShip(Ship ship)
    {
        ImgTeam.Sprite = GameData.Instance.GetTeamLogoSprite(ship.Team, isMonotone: false);
        TxtTeam.Text = ship.Team.ToStringPretty().ToUpperInvariant();
        TxtModel.Text = ship.DisplayName.ToUpperInvariant();
        TxtNumber.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
        ImgNumber.SetColor(ship.ColorPanelMain);
        int upgradeLevel = ShipUpgrades.GetShipLevel(ship.ItemId);
        TxtClass.Text = ClassOf(ship, upgradeLevel);
        TxtClassInWords.OrNone()?.Text = string.Format(LocalisedTexts.Instance.GetString("UI.GARAGE.CLASS"), ship.Class, upgradeLevel);
    }
}
