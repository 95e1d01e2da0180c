/*
 * Sets how loud each mixer group is, from the player's stored volume and mute, temporary
 * multipliers and a separate fade for the game's effects. CreateGroups must run first, since the
 * other methods find a group's settings in _groupSettings, and LoadData then applies what is
 * stored. AddVolumeMultiplier returns a handle that the caller later gives to
 * RemoveVolumeMultiplier. Changes over time need UpdateVolumeMultiplierCrossfades and
 * UpdateGameSfxFade to be called each frame.
 */
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Volumes, mutes and everything that turns a group down for a while.</summary>
public sealed partial class SoundFacade
{
    public const float VOLUME_DB_MIN = -80;
    public const float VOLUME_DB_MAX = 0;
    /// <summary>
    /// The same floor as VOLUME_DB_MIN on the linear scale: 20 * log10(0.0001) = -80.
    /// </summary>
    public const float VOLUME_LINEAR_MIN = 0.0001f;
    public const float VOLUME_LINEAR_MAX = 1;

    public const string MIXER_PARAM_VOL_MASTER = "MasterVolume";
    public const string MIXER_PARAM_VOL_MUSIC_MASTER = "MusicMasterVolume";
    public const string MIXER_PARAM_VOL_SFX_MASTER = "SFXMaster";
    public const string MIXER_PARAM_VOL_SFX_GUI = "SFXGUIVolume";
    public const string MIXER_PARAM_VOL_SFX_GAME = "SFXGameVolume";

    /// <summary>
    /// The group's number follows the prefix, so MUSIC_MASTER is stored under sfv_1 and sfm_1.
    /// </summary>
    private const string PREFS_KEY_PREFIX_VOLUME = "sfv_";
    private const string PREFS_KEY_PREFIX_MUTE = "sfm_";

    private readonly Dictionary<eGroup, SoundFacadeGroupSettings> _groupSettings = [];
    private readonly List<VolumeMultiplierCrossfade> _volumeMultiplierCrossfades = [];
    private readonly ObjectPool<VolumeMultiplierCrossfade> _volumeMultiplierCrossfadesObjectPool = new(10, () => new VolumeMultiplierCrossfade());
    private bool _isGameSfxFading;
    private float _gameSfxFadeStartTime;
    private float _gameSfxFadeDuration;
    private bool _listensToSceneChange;

    /// <summary>
    /// The numbers are part of the stored keys, so a new order would give a player's stored levels
    /// to other groups. NUM_CHANNELS must stay last: CreateGroups counts up to it and makes no
    /// settings for it.
    /// </summary>
    public enum eGroup
    {
        MASTER,
        MUSIC_MASTER,
        SFX_MASTER,
        SFX_GUI,
        SFX_GAME,
        NUM_CHANNELS,
    }

    public void SetVolumeLevel(eGroup group, float volume, bool andSave = true)
    {
        // A volume of 0 is kept as 0.0001, which is -80 dB, and 1.5 as 1.
        _groupSettings[group]._pVolume = Scalars.Clamp(volume, VOLUME_LINEAR_MIN, VOLUME_LINEAR_MAX);
        if (andSave)
            SaveGroupSettings(group);
    }

    /// <summary>What the player set, without multipliers.</summary>
    public float GetVolumeLevel(eGroup group) => _groupSettings[group]._pVolume;

    public bool IsGroupMuted(eGroup group) => _groupSettings[group]._pMute;

    public void MuteGroup(eGroup group, bool mute, bool andSave = true)
    {
        _groupSettings[group]._pMute = mute;
        if (andSave)
            SaveGroupSettings(group);
    }

    public void SaveGroupSettings(eGroup group)
    {
        Preferences.SetFloat(PREFS_KEY_PREFIX_VOLUME + (int)group, _groupSettings[group]._pVolume);
        Preferences.SetInt(PREFS_KEY_PREFIX_MUTE + (int)group, _groupSettings[group]._pMute ? 1 : 0);
    }

    public void SaveData()
    {
        foreach (var group in _groupSettings.Keys)
            SaveGroupSettings(group);
    }

    /// <summary>Usable before the facade exists.</summary>
    public static float GetChannelVolumeFromPlayerPrefs(eGroup channel) =>
        Preferences.GetFloat(PREFS_KEY_PREFIX_VOLUME + (int)channel, 1);

    /// <summary>
    /// The logarithm has no finite value at 0 and none below, so those give the floor at once. 0.5
    /// gives about -6 dB, and 0.00001, which would be -100, gives -80. Nothing caps the top: 2
    /// gives about 6 dB.
    /// </summary>
    public static float ConvertLinearToLogarithmicValue(float linear) =>
        linear <= 0 ? VOLUME_DB_MIN : MathF.Max(VOLUME_DB_MIN, 20 * MathF.Log10(linear));

    public static string GetVolumeExposedParameterNameForMixerGroup(eGroup group)
    {
        switch (group)
        {
            case eGroup.MASTER:
                return MIXER_PARAM_VOL_MASTER;
            case eGroup.MUSIC_MASTER:
                return MIXER_PARAM_VOL_MUSIC_MASTER;
            case eGroup.SFX_MASTER:
                return MIXER_PARAM_VOL_SFX_MASTER;
            case eGroup.SFX_GUI:
                return MIXER_PARAM_VOL_SFX_GUI;
            case eGroup.SFX_GAME:
                return MIXER_PARAM_VOL_SFX_GAME;
            default:
                Log.Error($"Unsupported case: {group}");
                return "";
        }
    }

    public SoundFacadeGroupSettings.VolumeMultiplier AddVolumeMultiplier(eGroup group, float volume = 1, float crossfadeDuration = 0)
    {
        if (crossfadeDuration <= 0)
            return _groupSettings[group].AddVolumeMultiplier(volume);
        // Begins at 1, which changes nothing, and moves to the target from there, so the group
        // doesn't jump.
        var multiplier = _groupSettings[group].AddVolumeMultiplier(1);
        StartCrossfade(multiplier, volume, crossfadeDuration, null);
        return multiplier;
    }

    public void RemoveVolumeMultiplier(eGroup group, SoundFacadeGroupSettings.VolumeMultiplier? multiplier, float crossfadeDuration = 0)
    {
        if (multiplier is null)
            return;
        if (crossfadeDuration > 0)
        {
            // The multiplier stays in the group until it is back at 1; taking it out earlier would
            // make the volume jump.
            StartCrossfade(multiplier, 1, crossfadeDuration, () => _groupSettings[group].RemoveVolumeMultiplier(multiplier));
            return;
        }
        // A running fade ends first, so that it doesn't go on moving a multiplier that the group
        // no longer has.
        EndCrossfadeOf(multiplier);
        _groupSettings[group].RemoveVolumeMultiplier(multiplier);
    }

    /// <summary>Turns the group down (or up) for a moment.</summary>
    public void DipVolume(eGroup group, float volumeMulti, float attack, float hold, float release)
    {
        var multiplier = AddVolumeMultiplier(group, volumeMulti, attack);
        // The hold begins when the attack is over: with attack 0.1, hold 0.5 and release 0.3 the
        // way back starts after 0.6 seconds and ends after about 0.9.
        this.DoWithDelay(() => RemoveVolumeMultiplier(group, multiplier, release), attack + hold);
    }

    /// <summary>Fades the game's effects away; they come back with the next active scene unless told otherwise.</summary>
    public void FadeGameSFXOut(float fadeTime, bool resetFadeOnActiveSceneChange = true)
    {
        // Dropping an earlier subscription first keeps the handler from being subscribed twice. It
        // also means that a call with resetFadeOnActiveSceneChange false cancels the return an
        // earlier call had asked for.
        StopListeningToSceneChange();
        // A fade time of 0 silences the effects within this call; otherwise UpdateGameSfxFade does
        // it over the following frames.
        _isGameSfxFading = fadeTime != 0;
        if (_isGameSfxFading)
        {
            _gameSfxFadeStartTime = _pRealTime;
            _gameSfxFadeDuration = fadeTime;
        }
        else
            _groupSettings[eGroup.SFX_GAME].Fade = 0;
        if (!resetFadeOnActiveSceneChange)
            return;
        _listensToSceneChange = true;
        Scenes.ActiveChanged += OnActiveSceneChanged;
    }

    public void ResetGameSFXFade()
    {
        StopListeningToSceneChange();
        // If this stayed true, the next UpdateGameSfxFade would overwrite the 1 that is set below.
        _isGameSfxFading = false;
        _groupSettings[eGroup.SFX_GAME].Fade = 1;
    }

    private void CreateGroups()
    {
        for (var group = eGroup.MASTER; group < eGroup.NUM_CHANNELS; group++)
            _groupSettings[group] = new SoundFacadeGroupSettings(_mixerProject!, GetVolumeExposedParameterNameForMixerGroup(group));
    }

    /// <summary>A group without stored settings keeps the level that the mixer came with.</summary>
    private void LoadData()
    {
        foreach (var group in _groupSettings.Keys)
        {
            // Mute and volume are looked up separately, as either may be stored without the other.
            // Nothing is saved here, because the values come from the store itself.
            if (Preferences.Has(PREFS_KEY_PREFIX_MUTE + (int)group))
                MuteGroup(group, Preferences.GetInt(PREFS_KEY_PREFIX_MUTE + (int)group) > 0, andSave: false);
            if (Preferences.Has(PREFS_KEY_PREFIX_VOLUME + (int)group))
                SetVolumeLevel(group, GetChannelVolumeFromPlayerPrefs(group), andSave: false);
        }
    }

    /// <summary>A handle is moved by one fade at a time: the newest.</summary>
    private void StartCrossfade(SoundFacadeGroupSettings.VolumeMultiplier multiplier, float target, float duration, Action? onComplete)
    {
        EndCrossfadeOf(multiplier);
        var crossfade = _volumeMultiplierCrossfadesObjectPool.Allocate();
        // An empty pool gives null. Doubling its size, from 10 to 20 the first time, makes room
        // for the second attempt.
        if (crossfade is null)
        {
            _volumeMultiplierCrossfadesObjectPool.Size *= 2;
            crossfade = _volumeMultiplierCrossfadesObjectPool.Allocate()!;
        }
        crossfade.Init(multiplier, target, duration, onComplete);
        _volumeMultiplierCrossfades.Add(crossfade);
    }

    private void EndCrossfadeOf(SoundFacadeGroupSettings.VolumeMultiplier multiplier)
    {
        // Runs from the end because EndCrossfade takes the entry out: the ones that then move down
        // have been checked already.
        for (int i = _volumeMultiplierCrossfades.Count - 1; i >= 0; i--)
            if (ReferenceEquals(_volumeMultiplierCrossfades[i]._volumeMultiplier, multiplier))
                EndCrossfade(i);
    }

    private void EndCrossfade(int index)
    {
        var crossfade = _volumeMultiplierCrossfades[index];
        _volumeMultiplierCrossfades.RemoveAt(index);
        crossfade.Reset();
        _volumeMultiplierCrossfadesObjectPool.Free(crossfade);
    }

    private void UpdateVolumeMultiplierCrossfades()
    {
        // The index moves on only past a fade that is still running. When entry 2 ends, entry 3
        // takes its place and is the next to be updated.
        for (int i = 0; i < _volumeMultiplierCrossfades.Count; )
        {
            _volumeMultiplierCrossfades[i].Update();
            if (_volumeMultiplierCrossfades[i]._pHasCompleted)
                EndCrossfade(i);
            else
                i++;
        }
    }

    private void UpdateGameSfxFade()
    {
        if (!_isGameSfxFading)
            return;
        float time = _pRealTime - _gameSfxFadeStartTime;
        float share = time >= _gameSfxFadeDuration ? 1 : Easing.Ease(Easing.EaseType.EaseInCircle, time, _gameSfxFadeDuration, 0, 1);
        // The share counts decibels, not linear volume: 0.5 gives 10^-2, or 0.01, which is -40 dB.
        // At the end 10^-4 would still be left, so 0 is set instead.
        _groupSettings[eGroup.SFX_GAME].Fade = share >= 1 ? 0 : MathF.Pow(10, VOLUME_DB_MIN * share / 20);
        _isGameSfxFading = share < 1;
    }

    private void OnActiveSceneChanged(Scene old, Scene active) => ResetGameSFXFade();

    private void StopListeningToSceneChange()
    {
        // The flag lets this be called at any time, whether or not the handler is subscribed.
        if (_listensToSceneChange)
            Scenes.ActiveChanged -= OnActiveSceneChanged;
        _listensToSceneChange = false;
    }
}
