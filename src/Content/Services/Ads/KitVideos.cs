using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Ads;

internal static class KitVideos
{
    /// <summary>Lets the player watch a video for what the button brings, where there are ads.</summary>
    public static Button LeadsToVideo(this Button button, ProjectAdFacade.AdPlacementId placement)
    {
        button.Object.Add<RewardVideoButton>().Placement = placement;
        return button;
    }

    /// <summary>Says on the button's corner that what it brings costs nothing, so that nobody looks for the catch.</summary>
    public static Button SaysFree(this Button button)
    {
        button.Rect.Tag("Free tag", Place.TopRight(-14, -18, 104, 36), "PREMIUM_STORE.FREE", Pal.Coin);
        return button;
    }
}
