using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>All places for ads, and how often ads may come between two screens.</summary>
public sealed class AdData : InterstitialSettings
{
    public static AdData Instance => AssetLibrary.Find<AdSettings>(nameof(AdSettings))?.Data ?? new AdData();

    public AdPlacement[] Placements { get; init; } = [];

    /// <summary>
    /// Seconds after which a video or an ad between screens is given up if it hasn't begun. 0: it may take as long as it needs.
    /// </summary>
    public float FullScreenTimeOut { get; init; } = 5;

    /// <summary>False: a network may show an ad that it has loaded before, even without internet.</summary>
    public bool ChecksInternetFirst { get; init; }

    /// <summary>The first press of each button is rewarded without a video.</summary>
    [Configurable("ADF_FRF")]
    public bool IsFirstRewardFree { get; init; }
}

public sealed class AdSettings : SerializableWrapper<AdData>
{
    public const string NoPlacementId = "(none)";

    public static string[] GetPlacementIds() =>
        [NoPlacementId, .. AdData.Instance.Placements.Select(static placement => placement.PlacementId)];
}

/// <summary>Marks the id of a placement, which developers choose from a list.</summary>
public sealed class AdPlacementIdAttribute() : StringSetAttribute(typeof(AdSettings), nameof(AdSettings.GetPlacementIds));
