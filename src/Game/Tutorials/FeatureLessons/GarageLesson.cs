using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the garage, where the player can look at ships and buy them. The first one is a present.</summary>
internal sealed class GarageLesson() : GarageRowLesson(LessonId.Garage, Feature.GARAGE)
{
    private const float LookSeconds = 2;
    private const float SecondsAfterPurchase = 1;

    protected override bool KeepsCratesAway => true;

    protected override IEnumerator Teach()
    {
        yield return MakeRoom();
        Garage.OpensAtBestShip = false;
        yield return LeadTo(Feature.GARAGE, (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_GARAGE_1"));
        if (!ScreenCharacterPopup.Instance!.IsInterrupted)
            yield return Pause(LookSeconds);
        if (!FindFirstShip().Exists())
            yield break;
        yield return SayAt(
            YSOLT_POSE_02,
            "FTUE_MSG_GARAGE_3",
            PointAt(static () => FindFirstShip().OrNone()?.ShipPopupButton, static () => ScreenShipPopup.Instance!.IsShowing)
        );
        yield return Exit(ScreenShipPopup.Instance!);
        if (FindFirstShip().OrNone() is { IsForSale: true, Cost: var price })
            yield return While(static isOn => Garage.Present = isOn ? ItemId.SHIP_01 : null, BuyPresent(price));
        yield return LeadBack(Garage, SecondsAfterPurchase);
    }

    /// <summary>Lets the player merge two ships if the grid has no room for the present.</summary>
    private IEnumerator MakeRoom()
    {
        var board = MergeBoard.Instance!;
        if (board.IsThereFreeMergeSlot() || board.FindDuplicates(notMax: true).Length == 0)
            yield break;
        // The merge may bring a new ship, which is celebrated.
        StayOn(Hub, ScreenShipReveal.Instance);
        yield return Tell(YSOLT_POSE_02, "FTUE_MSG_GARAGE_2", ShowMerge(board.IsThereFreeMergeSlot));
        yield return Wait.For(static () => KnownShips.ShipToReveal is null && ScreenStack.IsHubUncovered);
    }

    /// <summary>
    /// Lets the player buy a ship as a present, which comes only once. If there is no room for it, the player keeps its price, and sees that
    /// after the message.
    /// </summary>
    private IEnumerator BuyPresent(Price price)
    {
        bool isBought = false;
        GarageSlot.ShipBought += OnBought;
        try
        {
            yield return SayAt(YSOLT_POSE_01, "FTUE_MSG_GARAGE_4", Press(FindButton, MarkAsCompleted));
        }
        finally
        {
            GarageSlot.ShipBought -= OnBought;
        }
        if (isBought)
            yield break;
        yield return Exit(ScreenMessagePopup.Instance!);
        if (FindButton().OrNone() is { } button)
            Rewards.Show(
                price.Currency == CurrencyUnit.GEM ? RewardKind.Gems : RewardKind.Coins,
                price.Amount,
                Elements.MiddleOf(button.Rect)
            );

        static Button? FindButton() => FindFirstShip().OrNone()?.BuyButton;

        void OnBought(GarageSlot slot) => isBought = true;
    }
}
