using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Hub;

/// <summary>How the player gets from the hub to a feature.</summary>
public enum HubButton
{
    /// <summary>Of the navigation bar.</summary>
    Tab,

    /// <summary>On the left side of the track.</summary>
    LeftTile,
    RightTile,

    /// <summary>Through the screen of another feature.</summary>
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
    /// <summary>Until something is ready there. It stands beside the tile.</summary>
    public Func<TimeSpan>? TimeLeft { get; init; }
}
