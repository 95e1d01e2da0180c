using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>Which screens lie over which. A screen may take a few numbers above its level.</summary>
public static class ScreenDepth
{
    /// <summary>The hub and other screens over the track.</summary>
    public const int Hub = 100;

    /// <summary>Screens over the track that come after the hub: over all that still moves on its merge grid.</summary>
    public const int AfterHub = Hub + (int)MergeCanvasOrder.FX + 1;

    /// <summary>Screens that cover the track.</summary>
    public const int Menu = 200;

    /// <summary>Bars that stay while menus change. Ships are dragged over them.</summary>
    public const int Bars = Hub + (int)MergeCanvasOrder.DRAG - 10;

    public const int Popup = 400;

    /// <summary>Comics over popups.</summary>
    public const int Comic = Popup + 5;

    /// <summary>Messages over popups.</summary>
    public const int Message = 500;

    public const int Loading = 600;

    public const int Fade = 700;

    /// <summary>Nobody draws or hears a track that is covered. Bars and popups leave it as it is.</summary>
    public static GameCameraRenderingPreference TrackBehind(int depth) =>
        depth switch
        {
            >= Hub and < Menu => GameCameraRenderingPreference.Enabled,
            >= Menu and < Bars => GameCameraRenderingPreference.Disabled,
            _ => GameCameraRenderingPreference.None,
        };

    /// <summary>Whether a screen covers the track, or in a wide window the column beside it.</summary>
    public static bool IsMenu(int depth) => depth is >= Menu and < Bars;

    public static bool IsPopup(int depth) => depth is >= Popup and < Loading;
}
