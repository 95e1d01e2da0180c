using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Networks whose ads are made up, and the reason why no ad comes at the moment.</summary>
internal static class AdPage
{
    private const float PrepareSeconds = 1;
    private const int OldestAge = 120;

    public static DeveloperPage Make()
    {
        string lastResult = "";
        return new(
            "television-play",
            "Ads",
            () =>
                [
                    new(
                        "Connected",
                        new FlagRow("Test ads", Has<AdNetwork>, static isOn => Set(isOn, static () => new AdNetwork(new TestAds(PrepareSeconds)))),
                        new FlagRow("Ads that are over at once", Has<NoAds>, static isOn => Set(isOn, static () => new NoAds()))
                    ),
                    new(
                        "Between two screens",
                        new FactRow("Now", static () => AdFacade.InterstitialBlockedReason is var reason and not InterstitialBlockedReason.Null ? $"none: {reason}" : "one is due"),
                        new ActionRow("Activate them", AdFacade.ActivateInterstitials),
                        new ActionRow("None for a minute", static () => AdFacade.DelayNextInterstitial(60)),
                        new ActionRow("None for good", AdFacade.RemoveAds)
                    ),
                    new("Show one", [.. AdData.Instance.Placements.Select(ShowRow), .. AdData.Instance.Placements.Where(static placement => placement.AdType == AdType.Interstitial).Select(DueRow), new FactRow("The last one", () => lastResult)]),
                    new("One that shows", [.. AdData.Instance.Placements.Where(static placement => !placement.IsFullScreen).SelectMany(RowsOfBanner)]),
                    new(
                        "What networks know of the player",
                        new NumberRow("Age", static () => AdFacade.UserAge ?? 0, static age => AdFacade.UserAge = age > 0 ? (int)age : null, 0, OldestAge, IsWhole: true),
                        new FactRow("Grown up", static () => AdFacade.UserAge is null ? "unknown" : AdFacade.IsPlayerAdultAge ? "yes" : "no")
                    ),
                ]
        )
        {
            State = static () => ProjectAdFacade.HaveAdsBeenRemoved ? "none: rewards are free" : string.Join(", ", AdFacade.Systems.Select(static system => system.Name)),
        };

        ActionRow ShowRow(AdPlacement placement) =>
            new(placement.PlacementId, () => Show(placement, AdFacade.ShowPlacement)) { State = () => StateOf(placement), LeavesMenu = true };

        ActionRow DueRow(AdPlacement placement) => new($"{placement.PlacementId}, if one is due", () => Show(placement, AdFacade.CheckShowInterstitial)) { LeavesMenu = true };

        void Show(AdPlacement placement, Func<string, Action<AdOutcome>, bool> show)
        {
            string answer = "";
            bool isComing = show(placement.PlacementId, result => lastResult = answer = $"{placement.PlacementId}: {result}");
            if (isComing && answer.Length == 0)
                lastResult = $"{placement.PlacementId} is on its way";
        }
    }

    private static bool Has<T>() => AdFacade.Systems.OfType<T>().Any();

    private static void Set<T>(bool isOn, Func<T> make)
        where T : IAdSystem
    {
        if (isOn)
            AdFacade.Connect(make());
        else
            AdFacade.Disconnect(AdFacade.Systems.OfType<T>().First());
    }

    private static string StateOf(AdPlacement placement) =>
        !AdFacade.IsPlacementSupported(placement.PlacementId) ? "no network"
        : AdFacade.IsPlacementShowing(placement.PlacementId) ? "showing"
        : AdFacade.IsPlacementReady(placement.PlacementId) ? "ready"
        : "not loaded";

    private static IEnumerable<ActionRow> RowsOfBanner(AdPlacement placement) =>
        [
            new($"Hide {placement.PlacementId}", () => AdFacade.HideBanner(placement.PlacementId)),
            new($"Let {placement.PlacementId} fail", () => AdFacade.NotifyPlacementError(placement.PlacementId)),
        ];
}
