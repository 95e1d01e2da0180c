using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tables;

public enum AdType
{
    /// <summary>Comes between two screens.</summary>
    Interstitial = 1,

    /// <summary>A strip along an edge of the window, until it is hidden.</summary>
    Banner = 2,

    /// <summary>The player asks for it.</summary>
    RewardVideo = 3,
}

/// <summary>What ad networks know an ad by.</summary>
public sealed record AdPlacement
{
    public string PlacementId { get; init; } = "";

    public AdType AdType { get; init; }

    /// <summary>The first one is loaded as soon as there is a network.</summary>
    [Configurable("PreparedOnInit")]
    public bool IsPreparedOnInit { get; init; }

    public bool IsFullScreen => AdType != AdType.Banner;

    public override string ToString() => $"{PlacementId} [{AdType}]";
}
