using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Game.App.Online;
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
        var trial = new Trial();
        InterstitialSettings? usual = null;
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
                        new FlagRow("Activated", static () => AdFacade.HaveInterstitialsBeenActivated, Activate),
                        new FlagRow("Bought away", static () => AdFacade.HaveAdsBeenRemoved, static isOn => AdFacade.HaveAdsBeenRemoved = isOn),
                        new FlagRow("Without waits and limits", () => usual is not null, LiftLimits),
                        new ActionRow("None for a minute", static () => AdFacade.DelayNextInterstitial(60)),
                        new ActionRow("None until tomorrow", static () => AdFacade.DelayNextInterstitial(InternetTime.FallbackToday.AddDays(1)))
                    ),
                    new("Try one", RowsOf(trial)),
                    new(
                        "What networks know of the player",
                        new NumberRow("Age", static () => AdFacade.UserAge ?? 0, static age => AdFacade.UserAge = age > 0 ? (int)age : null, 0, OldestAge, IsWhole: true),
                        new FactRow("Grown up", static () => AdFacade.UserAge is null ? "unknown" : AdFacade.IsPlayerAdultAge ? "yes" : "no")
                    ),
                ]
        )
        {
            State = static () => ProjectAdFacade.AreVideosFree ? "none: rewards are free" : string.Join(", ", AdFacade.Systems.Select(static system => system.Name)),
        };

        void LiftLimits(bool isOn)
        {
            if (isOn)
                (usual = new InterstitialSettings()).Copy(AdData.Instance);
            AdFacade.SetInterstitialParams(isOn ? new InterstitialSettings() : usual!);
            if (!isOn)
                usual = null;
        }
    }

    private static void Activate(bool isOn)
    {
        if (isOn)
            AdFacade.ActivateInterstitials();
        else
            AdFacade.HaveInterstitialsBeenActivated = false;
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

    private static DeveloperRow[] RowsOf(Trial trial) =>
        [
            .. ChoiceRows.FindAll(trial),
            .. AdFacade.Systems.Select(system => new ActionRow($"Get it from {system.Name}", () => AdFacade.SetPreferredAdSystem(trial.PlacementId, system))),
            new ActionRow("Load it", () => AdFacade.PreparePlacement(trial.PlacementId)) { State = () => StateOf(trial.PlacementId) },
            new ActionRow("Show it", () => trial.Show(AdFacade.ShowPlacement)) { State = () => trial.Result, LeavesMenu = true },
            new ActionRow("Show it if one is due", () => trial.Show(AdFacade.CheckShowInterstitial)) { LeavesMenu = true },
            new ActionRow("Hide it", () => AdFacade.HideBanner(trial.PlacementId)),
            new ActionRow("Let it fail", () => AdFacade.NotifyPlacementError(trial.PlacementId)),
        ];

    private static string StateOf(string placementId) =>
        !AdFacade.IsPlacementSupported(placementId) ? "no network"
        : AdFacade.IsPlacementShowing(placementId) ? "showing"
        : AdFacade.IsPlacementReady(placementId) ? "ready"
        : "not loaded";

    private sealed class Trial
    {
        [AdPlacementId]
        public string PlacementId = AdFacadeSettings.NoPlacementId;

        /// <summary>How the last ad ended.</summary>
        public string Result = "";

        public void Show(Func<string, Action<AdOutcome>, bool> show)
        {
            Result = "";
            if (show(PlacementId, result => Result = $"{result}") && Result.Length == 0)
                Result = "on its way";
        }
    }
}
