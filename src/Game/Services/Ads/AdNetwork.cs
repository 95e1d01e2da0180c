using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Connects the game with the library of an ad network.</summary>
public sealed class AdNetwork : IAdSystem, IAdNetworkListener
{
    private readonly IAdNetworkClient _client;
    private readonly Dictionary<string, AdController> _controllers = [];

    public AdNetwork(IAdNetworkClient client)
    {
        _client = client;
        PassConsent();
        UserTrackingFacade.UserConsentStateChanged += PassConsent;
        if (client.LeavesGame)
            AppOpenCloseEvents.AppOpened += OnReturn;
    }

    public event Action<AdImpression>? Paid;

    public string Name => _client.Name;

    public void Initialise(Action onComplete) => _client.Start(this, onComplete);

    public void SetUserAge(int age) => _client.SetUserAge(age);

    public bool Supports(AdType type) => true;

    public AdState GetState(AdPlacement placement) => ControllerOf(placement).State;

    public bool Prepare(AdPlacement placement) => ControllerOf(placement).Prepare();

    public void Show(AdPlacement placement, Action<AdOutcome> onResult) => ControllerOf(placement).Show(onResult);

    public void HideBanner(AdPlacement placement) => ControllerOf(placement).HideBanner();

    public void GiveUp(AdPlacement placement) => ControllerOf(placement).OnFailed("Unknown external error");

    void IAdNetworkListener.OnLoaded(AdPlacement placement) => ControllerOf(placement).OnLoaded();

    void IAdNetworkListener.OnShown(AdPlacement placement) => ControllerOf(placement).OnShown();

    void IAdNetworkListener.OnClicked(AdPlacement placement) => ControllerOf(placement).OnClicked();

    void IAdNetworkListener.OnCompleted(AdPlacement placement) => ControllerOf(placement).OnCompleted();

    void IAdNetworkListener.OnClosed(AdPlacement placement) => ControllerOf(placement).OnClosed();

    void IAdNetworkListener.OnFailed(AdPlacement placement, string reason) => ControllerOf(placement).OnFailed(reason);

    void IAdNetworkListener.OnPaid(AdPlacement placement, decimal amount, string currencyCode, string source) =>
        Paid.Raise(new AdImpression(Name, source, placement, currencyCode, amount));

    private void OnReturn()
    {
        foreach (var controller in _controllers.Values)
            controller.OnReturn();
    }

    private AdController ControllerOf(AdPlacement placement)
    {
        if (!_controllers.TryGetValue(placement.PlacementId, out var controller))
            _controllers[placement.PlacementId] = controller = new AdController(placement, _client);
        return controller;
    }

    private void PassConsent()
    {
        foreach (var law in Enum.GetValues<DataProtectionLaw>())
        {
            bool isProtected = UserTrackingFacade.IsUserSubjectToDataProtectionLaw(law);
            _client.SetProtected(law, isProtected);
            if (isProtected)
                _client.SetConsent(law, UserTrackingFacade.IsUserConsentDetermined ? UserTrackingFacade.IsUserConsentGiven : null);
        }
    }
}
