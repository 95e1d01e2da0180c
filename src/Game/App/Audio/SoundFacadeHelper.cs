using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Music that interrupts the current one for a while, such as a comic's, with the game's effects silent.</summary>
public static class SoundFacadeHelper
{
    private const float EffectsReturnSeconds = 0.5f;

    private static SoundFacadeGroupSettings.VolumeMultiplier? _volumeMultiplier_SFX;
    private static SoundFacadeMusicInfo? _musicGroupBeforeTempMusicStarted;
    private static bool _isPlayingTempMusic;
    private static Routine? _pendingStep;

    static SoundFacadeHelper() =>
        StaticState.OnReset(() =>
        {
            _volumeMultiplier_SFX = null;
            _musicGroupBeforeTempMusicStarted = null;
            _isPlayingTempMusic = false;
            _pendingStep = null;
        });

    public static void PlayTempMusic(string soundGroupID, float fadeOutDuration = 1)
    {
        if (SoundFacade._pInstance.OrNone() is not { } facade)
            return;
        if (_isPlayingTempMusic)
        {
            Log.Error("SoundFacadeHelper.PlayTempMusic() - Already playing temp music!");
            return;
        }
        _isPlayingTempMusic = true;
        bool isReturning = _pendingStep is { IsOver: false };
        if (!isReturning)
            _musicGroupBeforeTempMusicStarted = facade._pMusicInfo;
        facade.FadeMusicOut(fadeOutDuration);
        _volumeMultiplier_SFX ??= facade.AddVolumeMultiplier(SoundFacade.eGroup.SFX_GAME, 0, fadeOutDuration);
        Later(() => facade.PlayMusic(soundGroupID), fadeOutDuration);
    }

    public static void StopTempMusic(float fadeOutDuration = 1)
    {
        if (!_isPlayingTempMusic || SoundFacade._pInstance.OrNone() is not { } facade)
            return;
        _isPlayingTempMusic = false;
        facade.FadeMusicOut(fadeOutDuration);
        Later(() => ReturnToMusicBefore(facade), fadeOutDuration);
    }

    private static void ReturnToMusicBefore(SoundFacade facade)
    {
        if (_musicGroupBeforeTempMusicStarted is { } before)
            facade.PlayMusic(before._pMusicGroupName, allowRetrigger: true);
        facade.RemoveVolumeMultiplier(SoundFacade.eGroup.SFX_GAME, _volumeMultiplier_SFX, EffectsReturnSeconds);
        _volumeMultiplier_SFX = null;
    }

    /// <summary>Only the newest call counts: it replaces what an earlier one still had to do.</summary>
    private static void Later(Action step, float delay)
    {
        _pendingStep?.Stop();
        _pendingStep = CoroutineManager._pInstance.DoWithDelay(step, delay);
    }
}
