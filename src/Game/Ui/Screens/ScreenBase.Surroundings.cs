using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>What a screen changes around itself: the 3D view with its sounds, and the player's counters.</summary>
public abstract partial class ScreenBase
{
    private const float VolumeBehindMenus = 0.2f;

    /// <summary>Shared by all screens, so that two menus in a row don't dip the sound twice.</summary>
    private static VolumeGroup.VolumeMultiplier? _hushBehindMenus;

    public GameCameraRenderingPreference GameCameraRenderingPreference;

    /// <summary>In a wide window the screen stands in the column at the right, beside the track.</summary>
    public bool StandsAside;

    static ScreenBase() => StaticState.OnReset(() => _hushBehindMenus = null);

    private static void ShowTrackBehind(bool isShown)
    {
        if (SceneCameras.Instance is { } cameras)
            cameras.RenderingEnabled = isShown;
        if (isShown)
        {
            Sounds.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, _hushBehindMenus);
            _hushBehindMenus = null;
        }
        else
        {
            _hushBehindMenus ??= Sounds.AddVolumeMultiplier(SoundSystem.Group.SfxGame, VolumeBehindMenus);
        }
    }

    private void ChangeView()
    {
        if (GameCameraRenderingPreference == GameCameraRenderingPreference.None)
            return;
        ShowTrackBehind(GameCameraRenderingPreference == GameCameraRenderingPreference.Enabled);
        SideColumn.IsUsed = StandsAside;
    }

    private void ShowCounters(bool isWanted)
    {
        if (this is IRewardingPopup popup)
            CountersInFront.Request(isWanted, popup);
    }
}
