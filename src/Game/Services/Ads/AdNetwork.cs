using Quennarvolt.Game.App;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// Makes one answer of all that an ad network tells about an ad. One that says nothing doesn't hold the player up for ever.
/// </summary>
public sealed class AdNetwork : IAdSystem, IAdNetworkListener
{
    private const float MostSecondsUntilShown = 5;
    private const float LongestAd = 180;

    private readonly IAdNetworkClient _client;
    private readonly HashSet<AdType> _loading = [];
    private Request? _request;
    private Routine? _timeOut;

    public AdNetwork(IAdNetworkClient client)
    {
        _client = client;
        client.Start(this);
        PassConsent();
        UserTrackingFacade.UserConsentStateChanged += PassConsent;
    }

    /// <summary>Asking is enough for an ad to be loaded.</summary>
    public bool IsReady(AdType type)
    {
        if (_client.IsLoaded(type))
            return true;
        if (_loading.Add(type))
            _client.Load(type);
        return false;
    }

    public void Show(AdType type, Action<AdOutcome> onResult)
    {
        _request = new Request(type, onResult);
        UIInputBlocker.RequestInputBlocked(true, this);
        GiveUpAfter(MostSecondsUntilShown);
        if (IsReady(type))
            _client.Show(type);
    }

    void IAdNetworkListener.OnLoaded(AdType type)
    {
        _loading.Remove(type);
        if (Find(type) is { IsShown: false })
            _client.Show(type);
    }

    void IAdNetworkListener.OnShown(AdType type)
    {
        if (Find(type) is not { } request)
            return;
        request.IsShown = true;
        GiveUpAfter(LongestAd);
    }

    void IAdNetworkListener.OnClicked(AdType type)
    {
        if (Find(type) is { } request)
            request.IsClicked = true;
    }

    void IAdNetworkListener.OnCompleted(AdType type)
    {
        if (Find(type) is not { } request)
            return;
        request.IsCompleted = true;
        if (request.IsClosed)
            End(AdOutcome.OkCompleted);
    }

    void IAdNetworkListener.OnClosed(AdType type)
    {
        if (Find(type) is not { } request)
            return;
        request.IsClosed = true;
        if (type == AdType.Interstitial)
            End(request.IsClicked ? AdOutcome.OkClicked : AdOutcome.OkCompleted);
        else if (request.IsCompleted)
            End(AdOutcome.OkCompleted);
        else
            CoroutineManager.Instance.DoOnNextFrame(() => End(request, AdOutcome.OkSkipped));
    }

    void IAdNetworkListener.OnFailed(AdType type, string reason)
    {
        Log.Warning($"No ad of the type {type}: {reason}");
        _loading.Remove(type);
        if (Find(type) is not null)
            End(AdOutcome.ErrorUnknown);
    }

    void IAdNetworkListener.OnPaid(AdType type, decimal amount, string currencyCode) => ProjectAdFacade.TellPaid(type, amount, currencyCode);

    private Request? Find(AdType type) => _request?.Type == type ? _request : null;

    private void GiveUpAfter(float seconds)
    {
        var request = _request!;
        _timeOut?.Stop();
        _timeOut = CoroutineManager.Instance.DoWithDelay(() => End(request, AdOutcome.ErrorUnknown), seconds);
    }

    private void End(Request request, AdOutcome outcome)
    {
        if (request == _request)
            End(outcome);
    }

    private void End(AdOutcome outcome)
    {
        var request = _request!;
        _request = null;
        _timeOut?.Stop();
        UIInputBlocker.RequestInputBlocked(false, this);
        request.OnResult(outcome);
    }

    private void PassConsent() =>
        _client.SetConsent(UserTrackingFacade.IsUserConsentDetermined ? UserTrackingFacade.IsUserConsentGiven : null);

    private sealed class Request(AdType type, Action<AdOutcome> onResult)
    {
        public AdType Type => type;

        public Action<AdOutcome> OnResult => onResult;

        public bool IsShown { get; set; }

        public bool IsClicked { get; set; }

        public bool IsCompleted { get; set; }

        public bool IsClosed { get; set; }
    }
}
