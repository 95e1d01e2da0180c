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
    public Image TeamPicture = null!;
    public Label TeamText = null!;
    public Label ModelText = null!;
    public Label NumberText = null!;
    public ColoredShape NumberPicture = null!;
    public Label ClassText = null!;

    /// <summary>The class in words, where there is room.</summary>
    public Label? ClassInWordsText;

    /// <summary>Class and upgrade level of a ship, such as C3.</summary>
    public static string ClassOf(Ship ship, int upgradeLevel) => $"{ship.Class}{upgradeLevel}";

    public void SetShip(Ship ship)
    {
        TeamPicture.Sprite = GameData.Instance.GetTeamLogoSprite(ship.Team, isMonotone: false);
        TeamText.Text = ship.Team.ToStringPretty().ToUpperInvariant();
        ModelText.Text = ship.DisplayName.ToUpperInvariant();
        NumberText.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
        NumberPicture.SetColor(ship.ColorPanelMain);
        int upgradeLevel = ShipUpgrades.GetShipLevel(ship.ItemId);
        ClassText.Text = ClassOf(ship, upgradeLevel);
        ClassInWordsText.OrNone()?.Text = string.Format(LocalisedTexts.Instance.GetString("UI.GARAGE.CLASS"), ship.Class, upgradeLevel);
    }
}
