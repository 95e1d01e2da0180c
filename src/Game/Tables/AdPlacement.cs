using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tables;

public enum AdType
{
    /// <summary>An ad that comes between two screens.</summary>
    Interstitial = 1,

    /// <summary>A strip along an edge of the window, until it is hidden.</summary>
    Banner = 2,

    /// <summary>A video that the player asks for.</summary>
    RewardVideo = 3,
}

/// <summary>A place for ads. Networks know it by its id.</summary>
public sealed record AdPlacement
{
    public string PlacementId { get; init; } = "";

    public AdType AdType { get; init; }

    /// <summary>The first ad is loaded as soon as a network is connected.</summary>
    [Configurable("PreparedOnInit")]
    public bool IsPreparedOnInit { get; init; }

    public bool IsFullScreen => AdType != AdType.Banner;

    public override string ToString() => $"{PlacementId} [{AdType}]";
}
