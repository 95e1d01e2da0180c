using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>The library of an ad network. It has to report on the main thread.</summary>
public interface IAdNetworkClient
{
    string Name { get; }

    /// <summary>
    /// True: a video takes the player out of the game, so it is over when the player comes back. Otherwise it may go on then, in the
    /// game's window.
    /// </summary>
    bool LeavesGame => false;

    /// <summary>Called after the player's age and consent were passed on.</summary>
    /// <param name="onStarted">To be called once, when the network knows its settings or couldn't get them.</param>
    void Start(IAdNetworkListener listener, Action onStarted);

    /// <summary>In years.</summary>
    void SetUserAge(int age);

    /// <summary>Tells whether the law protects the player.</summary>
    void SetProtected(DataProtectionLaw law, bool isProtected);

    /// <summary>Tells whether the network may use what it knows of the player.</summary>
    /// <param name="law">A law that protects the player.</param>
    /// <param name="isGiven">Null: the player wasn't asked yet.</param>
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

    /// <summary>Tells what an ad has earned the publisher, if the network knows it.</summary>
    /// <param name="source">Who has paid for the ad.</param>
    void OnPaid(AdPlacement placement, decimal amount, string currencyCode, string source = "");
}
