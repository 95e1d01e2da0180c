using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>The library of an ad network. It tells what happens on the main thread.</summary>
public interface IAdNetworkClient
{
    string Name { get; }

    void Start(IAdNetworkListener listener);

    /// <summary>In years.</summary>
    void SetUserAge(int age);

    /// <summary>Whether the network may use what it knows of the player.</summary>
    /// <param name="law">Which protects the player.</param>
    /// <param name="isGiven">None: not asked yet.</param>
    void SetConsent(DataProtectionLaw law, bool? isGiven);

    bool IsLoaded(AdPlacement placement);

    /// <summary>Ends with <see cref="IAdNetworkListener.OnLoaded"/> or <see cref="IAdNetworkListener.OnFailed"/>.</summary>
    void Load(AdPlacement placement);

    void Show(AdPlacement placement);

    void HideBanner(AdPlacement placement);
}

public interface IAdNetworkListener
{
    void OnLoaded(AdPlacement placement);

    void OnShown(AdPlacement placement);

    void OnClicked(AdPlacement placement);

    /// <summary>The video was seen to its end. Some networks tell it only after the ad has closed.</summary>
    void OnCompleted(AdPlacement placement);

    void OnClosed(AdPlacement placement);

    void OnFailed(AdPlacement placement, string reason);

    /// <summary>What an ad has brought the publisher, where the network knows it.</summary>
    /// <param name="source">Who has paid for it.</param>
    void OnPaid(AdPlacement placement, decimal amount, string currencyCode, string source = "");
}
