using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Tables;

/// <summary>How often ads may come between two screens. Waits are in seconds.</summary>
public sealed class AdData : ScriptableSingleton<AdData>
{
    public float DelayAfterSessionStart { get; init; }

    public float DelayAfterTutorial { get; init; }

    public float DelayAfterPreviousAd { get; init; }

    public float DelayAfterRewardVideo { get; init; }

    public float DelayAfterPurchase { get; init; }

    public int MostPerSession { get; init; }

    public int MostPerDay { get; init; }
}
