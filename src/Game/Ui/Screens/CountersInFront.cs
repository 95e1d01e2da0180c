using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A popup from which rewards fly to the player's counters. The counters are shown in front of it.</summary>
public interface IRewardingPopup
{
    /// <summary>The popup leaves when the player goes elsewhere, so the counters still lead there.</summary>
    bool LeavesCountersInUse => false;
}

/// <summary>The player's counters, or the layer in which rewards fly to them.</summary>
public interface IRewardedLayer;

/// <summary>
/// Shows the player's counters in front of popups that reward the player, so that everybody sees what lands in them. There they
/// aren't buttons, because most popups would stay open over wherever they lead.
/// </summary>
public static class CountersInFront
{
    public const string SortingLayer = "Counters";

    private static readonly BooleanStateRequests _popups = new("Counters in front of popups", Place, static () => _areInFront);
    private static bool _areInFront;

    static CountersInFront() => StaticState.OnReset(static () => _areInFront = false);

    private static IEnumerable<ScreenBase> Counters => ScreenStack.IfThere?.FindScreens<IRewardedLayer>() ?? [];

    internal static void Request(bool wantInFront, IRewardingPopup popup)
    {
        _popups.RequestState(wantInFront, popup);
        bool areInUse = _popups.Requests.All(static request => request.Source is IRewardingPopup { LeavesCountersInUse: true });
        foreach (var layer in Counters)
            layer.Object.GetOrAdd<FadeGroup>().TakesTouches = areInUse;
    }

    private static void Place(bool areInFront)
    {
        _areInFront = areInFront;
        foreach (var layer in Counters)
            layer.Canvas!.SortingLayer = areInFront ? SortingLayers.Id(SortingLayer) : 0;
    }
}
