using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Galleries;

/// <summary>
/// Scenes for developers: all things of a kind side by side, and each screen by itself. Players' games never register them.
/// </summary>
public static class SceneGalleries
{
    /// <summary>To be called after everything else of the game is registered.</summary>
    public static void Register()
    {
        Scenes.Register("WidgetGallery", Gallery.Build);
        Scenes.Register("MotionGallery", MotionGallery.Build);
        EffectGallery.Register();
        Scenes.Register("MergeGallery", MergeGallery.Build);
        Scenes.Register("ShipLineup", ShipLineup.Build);
        Scenes.Register("PropLineup", PropLineup.Build);
        ScreenStage.RegisterAll();
        PlaceTour.RegisterAll();
        LootBoxGallery.RegisterAll();
        PrinterGallery.RegisterAll();
        TrafficGallery.RegisterAll();
        PickupPadGallery.Register();
    }
}
