/*
 * Builds the developer page for ads: it connects test networks, shows why no interstitial comes,
 * and tries out single placements. Make holds two things for as long as the page exists: a Trial
 * with the chosen placement and its last result, and the usual interstitial settings while the
 * limits are lifted. RowsOf makes the rows that load, show, hide or fail the trial's placement
 * through AdSystems. The networks themselves are not remembered here; Has and Set look them up in
 * AdSystems.Systems by type.
 */
using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Networks whose ads are made up, and the reason why no ad comes at the moment.</summary>
internal static class AdPage
{
    /// <summary>
    /// Passed to TestAds, so that a test ad takes a moment to get ready and "not loaded" can be
    /// seen.
    /// </summary>
    private const float PrepareSeconds = 1;
    /// <summary>
    /// Upper end of the age row. The lower end, 0, stands for an unknown age and is stored as null,
    /// so 30 is kept as 30 but 0 shows "unknown".
    /// </summary>
    private const int OldestAge = 120;

    public static DeveloperPage Make()
    {
        // Made once for the page, not in the lambda below, so the chosen placement and the result
        // outlast a rebuild of the rows.
        var trial = new Trial();
        // Null while the usual limits are in force. The switch "Without waits and limits" reads
        // its position from this.
        InterstitialSettings? usual = null;
        return new(
            "television-play",
            "Ads",
            () =>
                [
                    new(
                        "Connected",
                        new FlagRow(
                            "Test ads",
                            Has<AdNetwork>,
                            static isOn => Set(isOn, static () => new AdNetwork(new TestAds(PrepareSeconds)))
                        ),
                        new FlagRow("Ads that are over at once", Has<NoAds>, static isOn => Set(isOn, static () => new NoAds()))
                    ),
                    new(
                        "Between two screens",
                        new FactRow(
                            "Now",
                            static () =>
                                AdSystems.InterstitialBlockedReason is var reason and not InterstitialBlockedReason.Null
                                    ? $"none: {reason}"
                                    : "one is due"
                        ),
                        new FlagRow("Activated", static () => AdSystems.HaveInterstitialsBeenActivated, Activate),
                        new FlagRow(
                            "Bought away",
                            static () => AdSystems.HaveAdsBeenRemoved,
                            static isOn => AdSystems.HaveAdsBeenRemoved = isOn
                        ),
                        new FlagRow("Without waits and limits", () => usual is not null, LiftLimits),
                        new ActionRow("None for a minute", static () => AdSystems.DelayNextInterstitial(60)),
                        new ActionRow(
                            "None until tomorrow",
                            static () => AdSystems.DelayNextInterstitial(InternetTime.FallbackToday.AddDays(1))
                        )
                    ),
                    new("Try one", RowsOf(trial)),
                    new(
                        "What networks know of the player",
                        new NumberRow(
                            "Age",
                            static () => AdSystems.UserAge ?? 0,
                            static age => AdSystems.UserAge = age > 0 ? (int)age : null,
                            0,
                            OldestAge,
                            IsWhole: true
                        ),
                        new FactRow(
                            "Grown up",
                            static () =>
                                AdSystems.UserAge is null ? "unknown"
                                : AdSystems.IsPlayerAdultAge ? "yes"
                                : "no"
                        )
                    ),
                ]
        )
        {
            // Free rewards come before the names of networks, because then no video is needed,
            // whatever is connected.
            State = static () =>
                AdMoments.AreVideosFree
                    ? "none: rewards are free"
                    : string.Join(", ", AdSystems.Systems.Select(static system => system.Name)),
        };

        // On and off have to take turns: switching off needs the copy that switching on has made.
        // The row keeps to this, as it is on only while there is a copy.
        void LiftLimits(bool isOn)
        {
            // Copied before other settings are handed over, and into an object of its own, so that
            // there is something to go back to.
            if (isOn)
                (usual = new InterstitialSettings()).Copy(AdData.Instance);
            // On hands over settings with nothing filled in; off hands back the copy. Only then is
            // the copy dropped.
            AdSystems.SetInterstitialParams(isOn ? new InterstitialSettings() : usual!);
            if (!isOn)
                usual = null;
        }
    }

    /// <summary>
    /// The two directions differ: switching on runs the activation, switching off only resets the
    /// mark.
    /// </summary>
    private static void Activate(bool isOn)
    {
        if (isOn)
            AdSystems.ActivateInterstitials();
        else
            AdSystems.HaveInterstitialsBeenActivated = false;
    }

    /// <summary>
    /// Also true for a network of that type which the game connected itself.
    /// </summary>
    private static bool Has<T>() => AdSystems.Systems.OfType<T>().Any();

    /// <summary>
    /// The network is made only when switched on, which is why a function is passed and not an
    /// object.
    /// </summary>
    private static void Set<T>(bool isOn, Func<T> make)
        where T : IAdSystem
    {
        // First needs a network of that type to be there. The row can be switched off only when
        // Has has found one.
        if (isOn)
            AdSystems.Connect(make());
        else
            AdSystems.Disconnect(AdSystems.Systems.OfType<T>().First());
    }

    /// <summary>
    /// All rows read the placement from the same trial at the press, so choosing another one
    /// applies to each of them at once. The two rows that show an ad leave the menu, which would
    /// otherwise be in its way. They differ only in the method they pass to Trial.Show: one shows
    /// the ad in any case, the other asks first whether one is due.
    /// </summary>
    private static DeveloperRow[] RowsOf(Trial trial) =>
        [
            .. ChoiceRows.FindAll(trial),
            .. AdSystems.Systems.Select(system => new ActionRow(
                $"Get it from {system.Name}",
                () => AdSystems.SetPreferredAdSystem(trial.PlacementId, system)
            )),
            new ActionRow("Load it", () => AdSystems.PreparePlacement(trial.PlacementId)) { State = () => StateOf(trial.PlacementId) },
            new ActionRow("Show it", () => trial.Show(AdSystems.ShowPlacement)) { State = () => trial.Result, LeavesMenu = true },
            new ActionRow("Show it if one is due", () => trial.Show(AdSystems.CheckShowInterstitial)) { LeavesMenu = true },
            new ActionRow("Hide it", () => AdSystems.HideBanner(trial.PlacementId)),
            new ActionRow("Let it fail", () => AdSystems.NotifyPlacementError(trial.PlacementId)),
        ];

    /// <summary>
    /// Goes from the strongest reason down: without a network nothing else counts, and an ad on the
    /// screen is called "showing" even if it also counts as ready.
    /// </summary>
    private static string StateOf(string placementId) =>
        !AdSystems.IsPlacementSupported(placementId) ? "no network"
        : AdSystems.IsPlacementShowing(placementId) ? "showing"
        : AdSystems.IsPlacementReady(placementId) ? "ready"
        : "not loaded";

    /// <summary>
    /// A class, so that the rows and the callback of an ad change the same object.
    /// </summary>
    private sealed class Trial
    {
        [AdPlacementId]
        public string PlacementId = AdSettings.NoPlacementId;

        /// <summary>How the last ad ended.</summary>
        public string Result = "";

        /// <summary>
        /// Takes the way of showing as a function that gets the placement and a callback, and
        /// returns whether an ad was started.
        /// </summary>
        public void Show(Func<string, Action<AdOutcome>, bool> show)
        {
            // Cleared first, so that an old result isn't taken for the new one. It stays blank if
            // no ad is started.
            Result = "";
            // An ad can be over before show returns, and then the callback has already set the
            // result. The check of the length keeps "on its way" from overwriting it; otherwise
            // that text stands until the callback comes.
            if (show(PlacementId, result => Result = $"{result}") && Result.Length == 0)
                Result = "on its way";
        }
    }
}
