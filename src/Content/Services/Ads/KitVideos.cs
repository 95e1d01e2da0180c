using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Ads;

internal static class KitVideos
{
    /// <summary>Lets the player watch a video for what the button brings, where there are ads.</summary>
    public static Button LeadsToVideo(this Button button, AdMoments.AdPlacementId placement)
    {
        button.Object.Add<RewardVideoButton>().Placement = placement;
        return button;
    }
}
