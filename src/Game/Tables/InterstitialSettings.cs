using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tables;

/// <summary>How often ads may come between two screens. Waits are in seconds.</summary>
public class InterstitialSettings
{
    /// <summary>False: no ads come between screens until somebody activates them.</summary>
    [Configurable("ADF_AFS")]
    public bool IsActivatedFromStart { get; set; }

    [Configurable("ADF_IDASS")]
    public float DelayAfterSessionStart { get; set; }

    [Configurable("ADF_IDAFT")]
    public float DelayAfterTutorial { get; set; }

    [Configurable("ADF_IDAPA")]
    public float DelayAfterPreviousAd { get; set; }

    [Configurable("ADF_IDARV")]
    public float DelayAfterRewardVideo { get; set; }

    [Configurable("ADF_IDAMP")]
    public float DelayAfterPurchase { get; set; }

    /// <summary>Below 0 there is no limit.</summary>
    [Configurable("ADF_IPSM")]
    public int MostPerSession { get; set; } = -1;

    /// <inheritdoc cref="MostPerSession"/>
    [Configurable("ADF_IPDM")]
    public int MostPerDay { get; set; } = -1;

    public void Copy(InterstitialSettings source)
    {
        IsActivatedFromStart = source.IsActivatedFromStart;
        DelayAfterSessionStart = source.DelayAfterSessionStart;
        DelayAfterTutorial = source.DelayAfterTutorial;
        DelayAfterPreviousAd = source.DelayAfterPreviousAd;
        DelayAfterRewardVideo = source.DelayAfterRewardVideo;
        DelayAfterPurchase = source.DelayAfterPurchase;
        MostPerSession = source.MostPerSession;
        MostPerDay = source.MostPerDay;
    }
}
