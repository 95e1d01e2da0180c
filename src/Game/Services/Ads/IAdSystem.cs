using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Something that has ads for the game.</summary>
public interface IAdSystem
{
    /// <summary>An ad has brought the publisher something.</summary>
    event Action<AdImpression>? Paid;

    /// <summary>For developers and statistics.</summary>
    string Name { get; }

    /// <summary>In years. It hears only of players who have told it.</summary>
    void SetUserAge(int age);

    bool Supports(AdType type);

    AdState GetState(AdPlacement placement);

    /// <summary>Loads one, unless there is one.</summary>
    void Prepare(AdPlacement placement);

    /// <param name="onResult">Is called exactly once, at once or when the ad is gone.</param>
    void Show(AdPlacement placement, Action<AdOutcome> onResult);

    void HideBanner(AdPlacement placement);

    /// <summary>Nobody waits for the ad any longer. A request that is open ends with an error.</summary>
    void GiveUp(AdPlacement placement);
}

/// <summary>What an ad has earned, as its network says.</summary>
/// <param name="System">Which has shown it.</param>
/// <param name="Source">Who has paid for it, where that is known.</param>
public sealed record AdImpression(string System, string Source, AdPlacement Placement, string Currency, decimal Amount);
