using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tables;

/// <summary>How often ads may come between two screens. Waits are in seconds.</summary>
public sealed class AdData
{
    public static AdData Instance => AssetLibrary.Find<AdFacadeSettings>(nameof(AdFacadeSettings)).OrNone()?.Data ?? new AdData();

    [Configurable("ADF_IDASS", 0, 1e6f)]
    public float DelayAfterSessionStart { get; init; }

    [Configurable("ADF_IDAFT", 0, 1e6f)]
    public float DelayAfterTutorial { get; init; }

    [Configurable("ADF_IDAPA", 0, 1e6f)]
    public float DelayAfterPreviousAd { get; init; }

    [Configurable("ADF_IDARV", 0, 1e6f)]
    public float DelayAfterRewardVideo { get; init; }

    [Configurable("ADF_IDAMP", 0, 1e6f)]
    public float DelayAfterPurchase { get; init; }

    [Configurable("ADF_IPSM", 0, 1000)]
    public int MostPerSession { get; init; }

    [Configurable("ADF_IPDM", 0, 1000)]
    public int MostPerDay { get; init; }
}

public sealed class AdFacadeSettings : SerializableWrapper<AdData>;
