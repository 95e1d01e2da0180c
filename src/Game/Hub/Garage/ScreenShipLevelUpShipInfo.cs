/*
 * Fills the panel of an upgraded ship in two steps that share the stored ship and level. SetShip
 * has to run first: it takes the level that the upgrade has already reached and gives each
 * UpgradeGain the value of one level below, with the formatter to use. AnimateValueAdditions then
 * hands over the values at the stored level, and the gains count up to them.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>Shows each value of the ship before an upgrade, and then what it has gained.</summary>
public sealed class ScreenShipLevelUpShipInfo : Component
{
    private const float ValueAnimStagger = 0.25f;

    public Label ClassText = null!;
    public Label ShipNameText = null!;
    public Label NumberText = null!;
    public Shape NumberPicture = null!;
    public Shape PanelPicture = null!;
    public Image ShipIconPicture = null!;
    public UpgradeGain Earnings = null!;

    /// <summary>One for each <see cref="ShipStat"/>.</summary>
    public UpgradeGain[] Stats = [];

    private Ship _ship = null!;
    private int _shipLevel;

    public void SetShip(Ship ship)
    {
        (_ship, _shipLevel) = (ship, ShipUpgrades.GetShipLevel(ship.ItemId));
        ClassText.Text = ShipInfoHeader.ClassOf(ship, _shipLevel);
        ShipNameText.Text = ship.TeamAndModel;
        NumberText.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
        PanelColors.Of(ship).Paint(PanelPicture, NumberPicture);
        ShipIconPicture.Sprite = ship.ShipRender;
        ShipIconPicture.Hue = ShipHues.GetShipHue0to1(ship.ItemId);
        // A ship that is now at level 5 shows its earnings at level 4 here.
        Earnings.ShowBefore(EarningsAt(_shipLevel - 1), FormatEarningsPerSec);
        // The stat's number is its index, so Stats has to follow the order of ShipStat.
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
            Stats[(int)stat].ShowBefore(StatAt(stat, _shipLevel - 1), FormatStat);
    }

    public void AnimateValueAdditions()
    {
        Earnings.CountUp(EarningsAt(_shipLevel), delay: 0);
        // A stat with the number 2 starts 0.5 seconds after the earnings.
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
            Stats[(int)stat].CountUp(StatAt(stat, _shipLevel), ValueAnimStagger * (int)stat);
    }

    /// <summary>A tenth of a coin is the least that anybody notices.</summary>
    private static string FormatEarningsPerSec(double value) => EarningsText.PerSecond(Math.Round(value, 1), unitSize: 60);

    /// <summary>
    /// The cast cuts off the fraction, so 12.9 reads 12 until 13 is reached.
    /// </summary>
    private static string FormatStat(double value) => ((int)value).ToString(CultureInfo.InvariantCulture);

    private double EarningsAt(int level) => _ship.GetGoldPerSecond(level, isOfflineEarnings: false);

    private double StatAt(ShipStat stat, int level) => _ship.GetStat(stat, level);
}
