using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Hub.Ways;

/// <summary>How the player gets from the hub to a feature.</summary>
public enum HubButton
{
    /// <summary>A tab of the navigation bar.</summary>
    Tab,

    /// <summary>A tile on the left side of the track.</summary>
    LeftTile,
    RightTile,

    /// <summary>The hub has no button: the way leads through the screen of another feature.</summary>
    None,
}

/// <summary>A feature with the looks of its button.</summary>
/// <param name="Word">The text key of the short name on the button.</param>
/// <param name="Top">A tile's colour at the top, as 0xRRGGBB.</param>
public sealed record FeatureEntry(
    Feature Feature,
    Type Screen,
    HubButton Button,
    string Icon,
    string Word = "",
    uint Top = 0,
    uint Bottom = 0
) : FeatureScreen(Feature, Screen)
{
    /// <summary>Time until something is ready in the feature. It stands beside the tile.</summary>
    public Func<TimeSpan>? TimeLeft { get; init; }
}
