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
}
