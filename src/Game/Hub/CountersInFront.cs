using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Shows the player's counters in front of a popup that rewards the player, so that one sees what lands in them. There they
/// aren't buttons: the popup would stay open over wherever they lead.
/// </summary>
public static class CountersInFront
{
    public const string SortingLayer = "Counters";

    internal static void Watch() => ScreenFacade.CurrentScreenChanged += Place;

    private static void Place()
    {
        bool isRewarded = Facades<ScreenFacade>.Instance.CurrentScreen is IRewardingPopup;
        foreach (var layer in (ScreenBase?[])[ScreenLayerStatsPanel.Instance, ScreenLayerReward.Instance])
            if (layer)
                layer!.Canvas!.SortingLayer = isRewarded ? SortingLayers.Id(SortingLayer) : 0;
        if (ScreenLayerStatsPanel.Instance)
            ScreenLayerStatsPanel.Instance!.Object.GetOrAdd<FadeGroup>().TakesTouches = !isRewarded;
    }
}
