using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Ads;

internal static class KitVideos
{
    /// <summary>Where there are ads, the player gets for a video what the button brings.</summary>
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
