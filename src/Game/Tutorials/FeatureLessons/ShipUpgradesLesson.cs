using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows how to upgrade a ship. The first upgrade is a present.</summary>
internal sealed class ShipUpgradesLesson() : GarageRowLesson(LessonId.ShipUpgrades, Feature.UPGRADES)
{
    /// <summary>Seconds until the celebration has counted up what the ship has gained.</summary>
    private const float CelebrationSeconds = 4.25f;
    private const float LookSeconds = 2.5f;

    private static readonly Saved<bool> _hasShards = Saved.Bool("SAVE_KEY_MOD18_RECIEVED_SHARDS");

    private static ScreenShipLevelUp Celebration => ScreenShipLevelUp.Instance!;

    protected override IEnumerator Teach()
    {
        Garage.OpensAtBestShip = false;
        yield return LeadTo(Feature.GARAGE, (YSOLT_POSE_02, "FTUE_MSG_UPGRADES_1"));
        // She promises shards only when some are to come.
        yield return Say((YSOLT_POSE_01, _hasShards.Value ? "FTUE_MSG_UPGRADES_2_AGAIN" : "FTUE_MSG_UPGRADES_2"));
        if (FindFirstShip().OrNone() is not { } row || !ShipUpgrades.CanBeUpgraded(row.Ship))
            yield break;
        var price = ShipUpgrades.GetUpgradePrice(row.Ship);
        GiveShards(price);
        if (!Wallet.CurrencyCanAfford(price.Amount, price.Currency))
            yield break;
        yield return While(static isOn => Celebration.IsToBeSeen = isOn, ShowGains());
    }

    private IEnumerator ShowGains()
    {
        yield return PointAt(static () => FindFirstShip().OrNone()?.ShipUpgradeButton, static () => Celebration.IsShowing);
        // It fills the window, and a player in a hurry may speed it up and close it.
        yield return Watch(CelebrationSeconds);
        if (Celebration.IsShowing)
            ShowSpotlight(static () => Celebration.ShipInfo, isOpen: true);
        yield return Watch(LookSeconds);
        yield return Say((YSOLT_LARGE_JUMPING, "FTUE_MSG_UPGRADES_3"));
        // The press that answers her is enough.
        Celebration.OnContinueButton();
    }

    /// <summary>Lets the player watch the celebration, unless it is closed earlier.</summary>
    private static Wait Watch(float seconds) => Wait.Seconds(seconds).Or(static () => !Celebration.IsShowing);

    /// <summary>Gives the player the shards for an upgrade, but only once, even if the lesson begins anew.</summary>
    private static void GiveShards(Price price)
    {
        if (_hasShards.Value)
            return;
        Wallet.CurrencyAdd(price.Amount, price.Currency, Wallet.CurrencySource.FTUE);
        _hasShards.Value = true;
        SaveData.Save();
        Rewards.Show(RewardKind.Shards, price.Amount, Elements.MiddleOf(ScreenCharacterPopup.Instance!.CurrentPanel.Person));
    }
}
