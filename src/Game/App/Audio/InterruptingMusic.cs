using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// Plays music that interrupts the current one for a while, such as a comic's. The game's effects are silent meanwhile, and the
/// interrupted music then begins anew.
/// </summary>
public static class InterruptingMusic
{
    private const float EffectsReturnSeconds = 0.5f;

    private static VolumeGroup.VolumeMultiplier? _volumeMultiplierSFX;
    private static PieceOfMusic? _interrupted;
    private static Routine? _pendingStep;
    private static bool _isWanted;

    static InterruptingMusic() =>
        StaticState.OnReset(() =>
        {
            _volumeMultiplierSFX = null;
            _interrupted = null;
            _pendingStep = null;
            _isWanted = false;
        });

    /// <summary>True until the music has faded away. Other music that begins before cuts it off.</summary>
    public static bool IsPlayingTempMusic => _isWanted || _pendingStep is { IsOver: false };

    /// <param name="soundGroupId">Null for silence, in which effects are heard.</param>
    public static void PlayTempMusic(string? soundGroupId, float fadeOutDuration = 1)
    {
        if (SoundSystem.Instance is not { } sounds)
            return;
        if (_isWanted)
        {
            Log.Error("SoundFacadeHelper.PlayTempMusic() - Already playing temp music!");
            return;
        }
        _isWanted = true;
        bool isReturning = _pendingStep is { IsOver: false };
        if (!isReturning)
            _interrupted = sounds.CurrentMusic;
        sounds.FadeMusicOut(fadeOutDuration);
        if (soundGroupId is null)
            return;
        _volumeMultiplierSFX ??= sounds.AddVolumeMultiplier(SoundSystem.Group.SfxGame, 0, fadeOutDuration);
        Later(() => sounds.PlayMusic(soundGroupId), fadeOutDuration);
    }

    public static void StopTempMusic(float fadeOutDuration = 1)
    {
        if (!_isWanted || SoundSystem.Instance is not { } sounds)
            return;
        _isWanted = false;
        sounds.FadeMusicOut(fadeOutDuration);
        Later(() => ReturnToMusicBefore(sounds), fadeOutDuration);
    }

    private static void ReturnToMusicBefore(SoundSystem sounds)
    {
        if (_interrupted is { } before)
            sounds.PlayMusic(before.MusicGroupName, allowRetrigger: true);
        sounds.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, _volumeMultiplierSFX, EffectsReturnSeconds);
        _volumeMultiplierSFX = null;
    }

    /// <summary>Replaces the step that an earlier call still had to do.</summary>
    private static void Later(Action step, float delay)
    {
        _pendingStep?.Stop();
        _pendingStep = LastingRoutines.Instance.DoWithDelay(step, delay);
    }
}
