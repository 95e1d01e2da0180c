using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// Plays music that interrupts the current one for a while, such as a comic's. The game's effects are silent meanwhile, and the
/// interrupted music then begins anew.
/// </summary>
public static class SoundFacadeHelper
{
    private const float EffectsReturnSeconds = 0.5f;

    private static SoundFacadeGroupSettings.VolumeMultiplier? _volumeMultiplierSFX;
    private static SoundFacadeMusicInfo? _musicGroupBeforeTempMusicStarted;
    private static Routine? _pendingStep;
    private static bool _isWanted;

    static SoundFacadeHelper() =>
        StaticState.OnReset(() =>
        {
            _volumeMultiplierSFX = null;
            _musicGroupBeforeTempMusicStarted = null;
            _pendingStep = null;
            _isWanted = false;
        });

    /// <summary>True until the music has faded away. Other music that begins before cuts it off.</summary>
    public static bool IsPlayingTempMusic => _isWanted || _pendingStep is { IsOver: false };

    /// <param name="soundGroupId">Null for silence, in which effects are heard.</param>
    public static void PlayTempMusic(string? soundGroupId, float fadeOutDuration = 1)
    {
        if (SoundFacade.Instance.OrNone() is not { } facade)
            return;
        if (_isWanted)
        {
            Log.Error("SoundFacadeHelper.PlayTempMusic() - Already playing temp music!");
            return;
        }
        _isWanted = true;
        bool isReturning = _pendingStep is { IsOver: false };
        if (!isReturning)
            _musicGroupBeforeTempMusicStarted = facade.MusicInfo;
        facade.FadeMusicOut(fadeOutDuration);
        if (soundGroupId is null)
            return;
        _volumeMultiplierSFX ??= facade.AddVolumeMultiplier(SoundFacade.Group.SfxGame, 0, fadeOutDuration);
        Later(() => facade.PlayMusic(soundGroupId), fadeOutDuration);
    }

    public static void StopTempMusic(float fadeOutDuration = 1)
    {
        if (!_isWanted || SoundFacade.Instance.OrNone() is not { } facade)
            return;
        _isWanted = false;
        facade.FadeMusicOut(fadeOutDuration);
        Later(() => ReturnToMusicBefore(facade), fadeOutDuration);
    }

    private static void ReturnToMusicBefore(SoundFacade facade)
    {
        if (_musicGroupBeforeTempMusicStarted is { } before)
            facade.PlayMusic(before.MusicGroupName, allowRetrigger: true);
        facade.RemoveVolumeMultiplier(SoundFacade.Group.SfxGame, _volumeMultiplierSFX, EffectsReturnSeconds);
        _volumeMultiplierSFX = null;
    }

    /// <summary>Replaces the step that an earlier call still had to do.</summary>
    private static void Later(Action step, float delay)
    {
        _pendingStep?.Stop();
        _pendingStep = CoroutineManager.Instance.DoWithDelay(step, delay);
    }
}
