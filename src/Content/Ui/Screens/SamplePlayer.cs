using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>Somebody in the middle of the game, so that screens have something to show. Never for a real player's data.</summary>
internal static class SamplePlayer
{
    private const int Rank = 11;
    private const int BestShip = 9;

    /// <summary>Before the track is loaded.</summary>
    public static void Create()
    {
        ControllerProgression.SetPlayerLevel(Rank);
        ControllerProgression.MarkRewarded(Rank);
        for (int level = 1; level <= BestShip; level++)
        {
            ControllerProgression.UnlockShip(level);
            MergeGrid.Of(TrackId.VEXHOLT)[level] = new(ItemId.SHIP_01 + level - 1, level % 2 == 0 ? MergeSlotState.Full : MergeSlotState.InPlay);
        }
        ControllerCurrency.CoinsAdd(12_350_000, ControllerCurrency.CurrencySource.DEBUG);
        ControllerCurrency.GemsAdd(1240, ControllerCurrency.CurrencySource.DEBUG);
        ControllerCurrency.ShardsAdd(480, ControllerCurrency.CurrencySource.DEBUG);
    }

    /// <summary>With a new rank to celebrate, and coins that were earned meanwhile.</summary>
    public static void ComeBackAfterHours()
    {
        ControllerProgression.SetPlayerLevel(Rank + 1);
        var earnings = ControllerOfflineEarnings.Instance;
        earnings.OnMergeGridSessionEnd();
        SaveDataFacade.SetDateTime($"OE_LD{TrackId.VEXHOLT}", InternetTime.FallbackNow.AddHours(-5));
        earnings.OnMergeGridSessionStart(TrackId.VEXHOLT);
    }
}
