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
    protected override bool KeepsCratesAway => true;

    protected override IEnumerator Teach()
    {
        Garage.DoScrollToLastPurchasableShipOnShowScreen = false;
        yield return LeadTo(Feature.GARAGE, (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_GARAGE_1"));
        if (FindFirstShip().OrNone() is not { } row)
            yield break;
        yield return SayAt(YSOLT_POSE_02, "FTUE_MSG_GARAGE_3", PointAt(row.BtnShipPopup, static () => ScreenShipPopup.Instance!.IsShowing));
        yield return Exit(ScreenShipPopup.Instance!);
        if (row.IsForSale && MergeManager.Instance!.IsThereFreeMergeSlot())
            yield return SayAt(YSOLT_POSE_01, "FTUE_MSG_GARAGE_4", BuyPresent(row));
        MarkAsFinished();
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
