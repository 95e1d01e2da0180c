using System.Collections;
using System.Globalization;
using System.Net.NetworkInformation;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// Knows whether the internet can be reached. If the publisher names a page for that, the page has to answer. Otherwise it is enough
/// that the device has a network.
/// </summary>
public sealed class InternetConnection : InitialisationObject
{
    private const double SecondsBetweenLooks = 5;
    private const double SecondsBetweenQuestions = 60;

    private static readonly AutoEvent _answered = new();

    private static double _nextCheck;
    private static bool _isOnline;

    /// <summary>A network has come or gone since the last check began. The system says so from a thread of its own.</summary>
    private static volatile bool _hasNetworkChanged;

    /// <summary>The address of any page that answers whoever is online. Empty for none.</summary>
    public string CheckPage = "";

    /// <summary>Start-up waits no longer than this for the first answer, in seconds. 0 or below: as long as it takes.</summary>
    public float InitTimeoutSecs = 3;

    private Routine? _question;

    static InternetConnection() =>
        StaticState.OnReset(static () =>
        {
            _answered.ClearNext();
            (_nextCheck, _isOnline, _hasNetworkChanged) = (0, false, false);
        });

    /// <summary>
    /// What the last check has found, which is a minute old at most, and no older than the device's network. False before the first answer.
    /// </summary>
    public static bool IsOnline
    {
        get
        {
            if (_hasNetworkChanged || Clock.RealTime >= _nextCheck)
                RequestInternetCheck();
            return _isOnline;
        }
    }

    private bool IsAsking => _question is { IsOver: false };

    /// <summary>Checks now. Who asks during a check gets its answer.</summary>
    /// <param name="onAnswer">Called once, at once or when the page has answered. <see cref="IsOnline"/> is up to date then.</param>
    public static void RequestInternetCheck(Action? onAnswer = null)
    {
        _answered.AddNext(onAnswer);
        if (Service<InternetConnection>.Instance.OrNone() is not { CheckPage.Length: > 0 } checker)
        {
            _hasNetworkChanged = false;
            Settle(NetworkInterface.GetIsNetworkAvailable(), SecondsBetweenLooks);
        }
        else if (!checker.IsAsking)
            checker._question = checker.StartRoutine(checker.AskPage());
    }

    /// <summary>The last check no longer counts, because the device has another network or none.</summary>
    internal static void OnNetworkChanged() => _hasNetworkChanged = true;

    protected override void OnCreated()
    {
        Service<InternetConnection>.Register(this);
        Object.KeepAcrossScenes();
        base.OnCreated();
        try
        {
            NetworkChange.NetworkAvailabilityChanged += OnAvailabilityChanged;
        }
        catch (NetworkInformationException exception)
        {
            Log.Info($"[InternetCheckFacade] The system doesn't tell when the network comes or goes: {exception.Message}");
        }
    }

    protected override void OnDestroyed()
    {
        NetworkChange.NetworkAvailabilityChanged -= OnAvailabilityChanged;
        base.OnDestroyed();
    }

    protected override void StartInitialising()
    {
        RequestInternetCheck();
        CurrentState = InitialisationState.Initialising;
    }

    protected override InitialisationState UpdateInitialisation()
    {
        if (!IsAsking)
            return InitialisationState.Finished;
        if (!HasTaken(InitTimeoutSecs))
            return InitialisationState.Initialising;
        Log.Warning(string.Create(CultureInfo.InvariantCulture, $"[InternetCheckFacade] Timed out after {InitTimeoutSecs} seconds"));
        _question!.Stop();
        Settle(isOnline: false, SecondsBetweenQuestions);
        return InitialisationState.Finished;
    }

    private static void Settle(bool isOnline, double secondsToNext)
    {
        (_isOnline, _nextCheck) = (isOnline, Clock.RealTime + secondsToNext);
        _answered.Raise();
    }

    private static void OnAvailabilityChanged(object? sender, NetworkAvailabilityEventArgs change) => OnNetworkChanged();

    private IEnumerator AskPage()
    {
        _hasNetworkChanged = false;
        // Whoever asks for the result meanwhile gets that of the last check.
        _nextCheck = double.PositiveInfinity;
        using var call = WebCall.GetHeaders(CheckPage).Send();
        yield return call;
        Settle(call.Error is null, SecondsBetweenQuestions);
    }
}
