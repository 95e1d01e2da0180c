using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Something that has ads for the game.</summary>
public interface IAdSystem
{
    /// <summary>An ad has earned the publisher something.</summary>
    event Action<AdImpression>? Paid;

    /// <summary>The name for developers and statistics.</summary>
    string Name { get; }

    /// <summary>Starts the system, which knows by then what the player has told and agreed to.</summary>
    /// <param name="onComplete">Called once, when the system can be asked for ads.</param>
    void Initialise(Action onComplete) => onComplete();

    /// <summary>In years. Called only if the player has told it.</summary>
    void SetUserAge(int age);

    /// <summary>
    /// Tells whether the player has agreed to the use of what is known of them. Called before the system starts, and whenever the answer
    /// changes.
    /// </summary>
    void SetUserConsent(UserConsentState consent);

    bool Supports(AdType type);

    AdState GetState(AdPlacement placement);

    /// <summary>Loads an ad, unless one is there already.</summary>
    /// <returns>False when there is none to be had.</returns>
    bool Prepare(AdPlacement placement);

    /// <param name="onResult">Called exactly once, at once or when the ad is gone.</param>
    void Show(AdPlacement placement, Action<AdOutcome> onResult);

    void HideBanner(AdPlacement placement);

    /// <summary>Stops waiting for the ad. A request that is open ends with an error.</summary>
    void GiveUp(AdPlacement placement);
}

/// <summary>What an ad has earned, as its network tells it.</summary>
/// <param name="System">The system that has shown the ad.</param>
/// <param name="Source">Who has paid for the ad, if that is known.</param>
public sealed record AdImpression(string System, string Source, AdPlacement Placement, string Currency, decimal Amount);
