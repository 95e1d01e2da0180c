using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>A button of the hub that stays away until the player has the feature behind it.</summary>
public sealed class FeatureButton : Component
{
    public Feature Feature;

    public void Refresh() => Object.SetActive(Features.IsOpen(Feature) && Features.IsWayShown.Call(Feature));

    public void OnClick()
    {
        if (!ScreenMainUI.Instance!.CelebratesBefore(OnClick))
            Features.Open(Feature);
    }
}
