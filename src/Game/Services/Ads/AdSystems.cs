using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// Shows the ads of the connected systems. Only one at a time may fill the window. Every request gets exactly one answer.
/// </summary>
public static class AdSystems
{
    private const string LogTag = "[AdFacade] ";
    private const int UnknownAge = -1;
    private const int ChildAgeMax = 15;

    /// <summary>Seconds after which nobody waits any longer for an ad to be closed.</summary>
    private const float LongestAd = 180;

    private static readonly Saved<int> _userAge = Saved.Int("AF_UA", UnknownAge, ofDevice: true);
    private static readonly Saved<bool> _haveBeenRemoved = Saved.Bool("ADFC_HABR", ofDevice: true);

    private static readonly List<Connection> _connections = [];

    /// <summary>The system that serves a placement, from its first request until the ad is over.</summary>
    private static readonly Dictionary<AdPlacement, IAdSystem> _assigned = [];

    private static readonly Dictionary<string, IAdSystem> _preferred = [];

    /// <summary>The systems that are starting. The first ads are loaded when all are there, each by the system that will show it.</summary>
    private static JobCounter _starts = new(PrepareFirstAds);

    private static Routine? _timeOut;

    static AdSystems() =>
        StaticState.OnReset(static () =>
        {
            _connections.Clear();
            _assigned.Clear();
            _preferred.Clear();
            IsShowingFullScreenAd = false;
            _starts = new JobCounter(PrepareFirstAds);
            _timeOut = null;
        });

    /// <summary>An ad has earned the publisher something.</summary>
    public static event Action<AdImpression>? AdPaid;

    /// <summary>A video or an ad between two screens is over, and the player has seen at least a part of it.</summary>
    public static event Action<AdType>? AdTypeShown;

    /// <summary>An ad that fills the window is on its way.</summary>
    public static event Action? FullScreenAdBegan;

    public static event Action? FullScreenAdEnded;

    public static IEnumerable<IAdSystem> Systems => _connections.Select(static connection => connection.System);

    /// <summary>Whether there is any. Screens ask in each frame, so this takes nothing from the memory.</summary>
    public static bool HasSystems => _connections.Count > 0;

    /// <summary>
    /// True if a purchase has removed the ads, which is for good, whatever becomes of the player's progress. Videos that the player asks
    /// for are still there.
    /// </summary>
    public static bool HaveAdsBeenRemoved
    {
        get
        {
            if (
                !_haveBeenRemoved.Value
                && ShopPurchases.IsInitialised
                && Array.Exists(ProductData.Instance.RemoveAdsPurchaseIds, ShopPurchases.IsPurchased)
            )
                _haveBeenRemoved.Value = true;
            return _haveBeenRemoved.Value;
        }
        set => _haveBeenRemoved.Value = value;
    }

    /// <summary>Ads between screens are allowed. That stays so in later runs.</summary>
    public static bool HaveInterstitialsBeenActivated
    {
        get => InterstitialRules.IsActivated;
        set => InterstitialRules.IsActivated = value;
    }

    /// <summary>True until all connected systems have started.</summary>
    public static bool IsStarting => _starts.HasJobs;

    /// <summary>True from the request for an ad to its answer.</summary>
    public static bool IsShowingFullScreenAd { get; private set; }

    public static InterstitialBlockedReason InterstitialBlockedReason => InterstitialRules.BlockedReason;

    /// <summary>In years. Null if nobody has told it.</summary>
    public static int? UserAge
    {
        get => _userAge.IsStored ? _userAge.Value : null;
        set
        {
            if (value is not { } age)
            {
                _userAge.Delete();
                return;
            }
            _userAge.Value = age;
            foreach (var system in Systems)
                system.SetUserAge(age);
        }
    }

    public static bool IsPlayerAdultAge => UserAge > ChildAgeMax;

    /// <summary>Starts the system. It is asked for ads as soon as it is ready. Does nothing if it is connected already.</summary>
    /// <param name="isMain">False: the system only shows ads for the placements that it is preferred for.</param>
    public static void Connect(IAdSystem system, bool isMain = true)
    {
        if (Systems.Contains(system))
            return;
        InterstitialRules.Begin();
        var connection = new Connection(system, isMain);
        _connections.Add(connection);
        system.Paid += TellPaid;
        if (UserAge is { } age)
            system.SetUserAge(age);
        TrackingPermission.UserConsentStateChanged += connection.TellConsent;
        connection.TellConsent();
        _starts.BeginJob();
        system.Initialise(() => EndStart(connection));
    }

    /// <summary>Starts several systems at the same time.</summary>
    public static void Connect(IEnumerable<IAdSystem> systems)
    {
        _starts.BeginJob();
        foreach (var system in systems)
            Connect(system);
        _starts.EndJob();
    }

    /// <summary>Removes the system. An ad that it is showing ends as usual.</summary>
    public static void Disconnect(IAdSystem system)
    {
        if (_connections.Find(connection => connection.System == system) is not { } connection)
            return;
        _connections.Remove(connection);
        TrackingPermission.UserConsentStateChanged -= connection.TellConsent;
        system.Paid -= TellPaid;
        EndStart(connection);
    }

    /// <summary>Changes how often ads may come between screens, until the game is started again.</summary>
    public static void SetInterstitialParams(InterstitialSettings newParams) => AdData.Instance.Copy(newParams);

    /// <summary>Chooses this system for the placement as long as it is connected, whatever others have.</summary>
    public static void SetPreferredAdSystem(string placementId, IAdSystem system) => _preferred[placementId] = system;

    public static bool IsPlacementSupported(string placementId) => Find(placementId) is { } placement && SystemFor(placement) is not null;

    public static bool IsPlacementReady(string placementId) =>
        Find(placementId) is { } placement && SystemFor(placement)?.GetState(placement) == AdState.Ready;

    public static bool IsPlacementShowing(string placementId) =>
        Find(placementId) is { } placement && _assigned.GetValueOrDefault(placement)?.GetState(placement) == AdState.Showing;

    public static void PreparePlacement(string placementId)
    {
        if (Find(placementId) is not { } placement)
            Log.Warning($"{LogTag}PreparePlacement: Placement data not found: {placementId}");
        else if (SystemFor(placement) is not { } system)
            Log.Warning($"{LogTag}PrepareAd: Placement '{Describe(placement)}' is not supported");
        else
            Prepare(placement, system);
    }

    /// <param name="onResult">Called exactly once, at once or when the ad is gone.</param>
    /// <returns>False when it is clear at once that there will be no ad.</returns>
    public static bool ShowPlacement(string placementId, Action<AdOutcome> onResult)
    {
        AdOutcome? outcome = null;
        BeginPlacement(
            placementId,
            result =>
            {
                outcome = result;
                onResult(result);
            }
        );
        return outcome is null or > 0;
    }

    /// <summary>Shows an ad if one is due. The caller goes on when the answer comes, whatever it is.</summary>
    /// <returns>False when it is clear at once that there will be no ad.</returns>
    public static bool CheckShowInterstitial(string placementId, Action<AdOutcome> onContinue)
    {
        if (InterstitialBlockedReason == InterstitialBlockedReason.Null)
            return ShowPlacement(placementId, onContinue);
        onContinue(AdOutcome.OkBlocked);
        return false;
    }

    public static void HideBanner(string placementId)
    {
        if (Find(placementId) is { AdType: AdType.Banner } placement && _assigned.TryGetValue(placement, out var system))
            system.HideBanner(placement);
    }

    /// <summary>Reports an ad that has failed without its network noticing. Whoever waits for it gets an error.</summary>
    public static void NotifyPlacementError(string placementId)
    {
        if (Find(placementId) is not { } placement)
            Log.Warning($"{LogTag}NotifyPlacementError: Placement data not found: {placementId}");
        else if (_assigned.TryGetValue(placement, out var system))
            system.GiveUp(placement);
        else
            Log.Warning($"{LogTag}Placement '{Describe(placement)}' has no ad system assigned");
    }

    /// <summary>Prevents ads between screens for so many seconds. It never shortens another wait.</summary>
    public static void DelayNextInterstitial(float seconds) => InterstitialRules.Delay(seconds);

    /// <inheritdoc cref="DelayNextInterstitial(float)"/>
    /// <param name="end">The end of the wait, in UTC.</param>
    public static void DelayNextInterstitial(DateTime end) => InterstitialRules.Delay(end);

    /// <summary>Allows ads between screens, if the tables don't do so from the start.</summary>
    public static void ActivateInterstitials() => InterstitialRules.Activate();

    /// <summary>Prevents ads between screens until the tutorial ends, and for a while after.</summary>
    /// <param name="source">The tutorial.</param>
    public static void OnBeginFtue(object source) => InterstitialRules.SetInTutorial(true, source);

    public static void OnEndFtue(object source) => InterstitialRules.SetInTutorial(false, source);

    private static void TellPaid(AdImpression impression) => AdPaid.Raise(impression);

    private static AdPlacement? Find(string placementId) =>
        Array.Find(AdData.Instance.Placements, placement => placement.PlacementId == placementId);

    private static IAdSystem? SystemFor(AdPlacement placement) =>
        (
            _connections.Find(connection => connection.IsReady && connection.System == _preferred.GetValueOrDefault(placement.PlacementId))
            ?? _connections.Find(connection =>
                connection is { IsReady: true, IsMain: true } && connection.System.Supports(placement.AdType)
            )
        )?.System;

    private static void EndStart(Connection connection)
    {
        if (connection.IsReady)
            return;
        connection.IsReady = true;
        _starts.EndJob();
    }

    private static void PrepareFirstAds()
    {
        foreach (var placement in AdData.Instance.Placements)
            PrepareNextAd(placement);
    }

    private static void PrepareNextAd(AdPlacement placement)
    {
        if (placement.IsPreparedOnInit && SystemFor(placement) is { } system)
            Prepare(placement, system);
    }

    private static void Prepare(AdPlacement placement, IAdSystem system)
    {
        _assigned.TryAdd(placement, system);
        if (!system.Prepare(placement))
            Log.Warning($"{LogTag}There was a problem preparing ad placement '{Describe(placement)}'");
    }

    private static void BeginPlacement(string placementId, Action<AdOutcome> onResult, bool isOnline = false)
    {
        if (!_connections.Exists(static connection => connection.IsReady))
            Refuse("ShowPlacement: Not initialized", AdOutcome.ErrorNotInitialized);
        else if (Find(placementId) is not { } placement)
            Refuse($"ShowPlacement: Placement data not found: {placementId}", AdOutcome.ErrorPlacementId);
        else if (placement.IsFullScreen && IsShowingFullScreenAd)
            Refuse("ShowPlacement: Cannot show interstitial ad while showing another full-screen ad", AdOutcome.ErrorState);
        else if (AdData.Instance.ChecksInternetFirst && !isOnline)
            InternetConnection.RequestInternetCheck(GoOn);
        else if (SystemFor(placement) is not { } system)
            Refuse($"ShowAd: Placement '{Describe(placement)}' is not supported", AdOutcome.ErrorNoAd);
        else
            Show(placement, system, onResult);

        // Everything is checked again, because much may have changed until the answer comes.
        void GoOn()
        {
            if (InternetConnection.IsOnline)
                BeginPlacement(placementId, onResult, isOnline: true);
            else
                onResult(AdOutcome.ErrorNoInternet);
        }

        void Refuse(string reason, AdOutcome outcome)
        {
            Log.Warning(LogTag + reason);
            onResult(outcome);
        }
    }

    /// <summary>The placement with the system that is showing it, if any.</summary>
    private static string Describe(AdPlacement placement) => $"{placement} [{_assigned.GetValueOrDefault(placement)?.Name}]";

    private static void Show(AdPlacement placement, IAdSystem system, Action<AdOutcome> onResult)
    {
        _assigned[placement] = system;
        if (placement.IsFullScreen)
        {
            SetShowingFullScreenAd(true);
            FullScreenAdBegan.Raise();
            GiveUpAfter(AdData.Instance.FullScreenTimeOut, placement, system);
        }
        system.Show(
            placement,
            result =>
            {
                _assigned.Remove(placement);
                if (placement.IsFullScreen)
                    EndFullScreenAd(placement.AdType, result);
                InterstitialRules.Count(placement.AdType);
                // The next one takes its time to load, and should be there when it is asked for.
                PrepareNextAd(placement);
                onResult(result);
            }
        );
    }

    private static void SetShowingFullScreenAd(bool isShowing)
    {
        IsShowingFullScreenAd = isShowing;
        AppOpenCloseEvents.RequestErrand(isShowing, _connections);
    }

    private static void EndFullScreenAd(AdType type, AdOutcome result)
    {
        _timeOut?.Stop();
        if (result > AdOutcome.OkBlocked)
            AdTypeShown.Raise(type);
        SetShowingFullScreenAd(false);
        FullScreenAdEnded.Raise();
    }

    /// <summary>Ends the request after so many seconds. An ad that has begun by then gets more time.</summary>
    private static void GiveUpAfter(float seconds, AdPlacement placement, IAdSystem system)
    {
        if (seconds <= 0)
            return;
        _timeOut = LastingRoutines.Instance.DoWithDelay(
            () =>
            {
                if (seconds < LongestAd && system.GetState(placement) == AdState.Showing)
                {
                    GiveUpAfter(LongestAd, placement, system);
                    return;
                }
                Log.Warning($"{LogTag}UpdateFullScreenAd: Failed to show ad: {placement.PlacementId}");
                NotifyPlacementError(placement.PlacementId);
            },
            seconds
        );
    }

    private sealed record Connection(IAdSystem System, bool IsMain)
    {
        public bool IsReady { get; set; }

        public void TellConsent() => System.SetUserConsent(TrackingPermission.UserConsent);
    }
}
