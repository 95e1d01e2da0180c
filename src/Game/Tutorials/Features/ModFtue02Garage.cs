/*
 * Walks the player through the garage: into it, to the details of the first ship and out again,
 * then through a purchase while that ship is flagged as a present. Teach runs the steps in order
 * and hands the purchase to BuyPresent. Without a first ship it ends early, before it is marked as
 * finished.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>The ships that the player has built can be looked at and bought. The first one is a present.</summary>
internal sealed class ModFtue02Garage() : GarageLesson(ModularFtueIds.MODFTUE_02, Feature.GARAGE)
{
    private const float LookSeconds = 2;
    private const float SecondsAfterPurchase = 1;

    protected override bool KeepsCratesAway => true;

    /// <summary>The present needs a free slot.</summary>
    public override bool CheckTrigger() => base.CheckTrigger() && MergeManager.Instance.OrNone() is { IsAGridLoaded: true } grid && grid.IsThereFreeMergeSlot();

    protected override IEnumerator Teach()
    {
        Garage.DoScrollToLastPurchasableShipOnShowScreen = false;
        // Read before LeadTo, which ends in the garage, so that the pause below is only for
        // players who have just come in.
        bool isThere = Garage.IsShowing;
        yield return LeadTo(Feature.GARAGE, (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_GARAGE_1"));
        if (!isThere)
            yield return Pause(LookSeconds);
        if (FindFirstShip().OrNone() is not { } row)
            yield break;
        yield return SayAt(YSOLT_POSE_02, "FTUE_MSG_GARAGE_3", PointAt(row.BtnShipPopup, static () => ScreenShipPopup.Instance!.IsShowing));
        yield return Exit(ScreenShipPopup.Instance!);
        // CheckTrigger required a free slot, but that was several steps ago. If the ship isn't for
        // sale or no slot is free by now, the purchase is skipped and the lesson still finishes.
        if (row.IsForSale && MergeManager.Instance!.IsThereFreeMergeSlot())
            yield return SayAt(YSOLT_POSE_01, "FTUE_MSG_GARAGE_4", BuyPresent(row));
        MarkAsFinished();
        yield return Pause(SecondsAfterPurchase);
        yield return LeadBack(Garage);
    }

    private static IEnumerator BuyPresent(GarageSlot row)
    {
        row.IsPresent = true;
        try
        {
            yield return Treat(row.Cost, Press(row.BtnBuyButton));
        }
        finally
        {
            row.IsPresent = false;
        }
    }
}
