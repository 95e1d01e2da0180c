namespace Quennarvolt.Game.Services.Ads;

/// <summary>The library of an ad network. It tells what happens on the main thread.</summary>
public interface IAdNetworkClient
{
    void Start(IAdNetworkListener listener);

    /// <summary>Whether the network may use what it knows of the player. None: not asked yet.</summary>
    void SetConsent(bool? isGiven);

    bool IsLoaded(AdType type);

    /// <summary>Ends with <see cref="IAdNetworkListener.OnLoaded"/> or <see cref="IAdNetworkListener.OnFailed"/>.</summary>
    void Load(AdType type);

    void Show(AdType type);
}

public interface IAdNetworkListener
{
    void OnLoaded(AdType type);

    void OnShown(AdType type);

    void OnClicked(AdType type);

    /// <summary>The video was seen to its end. Some networks tell it only after the ad has closed.</summary>
    void OnCompleted(AdType type);

    void OnClosed(AdType type);

    void OnFailed(AdType type, string reason);

    /// <summary>What an ad has brought the publisher, where the network knows it.</summary>
    void OnPaid(AdType type, decimal amount, string currencyCode);
}
