/*
 * Controls the level of each mixer group through its VolumeGroup, which holds the player's volume,
 * the mute and the temporary multipliers. Multipliers can be faded in and out by pooled crossfades
 * that UpdateVolumeMultiplierCrossfades advances, while the game's effects have a separate fade
 * that UpdateGameSfxFade advances; both updates must be called repeatedly for fades to move.
 * CreateGroups has to run before LoadData and before any access to a group, since everything
 * indexes _groupSettings. Volumes and mutes are stored per group, multipliers and fades are not.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Volumes and mutes of the groups, and everything that turns a group down for a while.</summary>
public sealed partial class SoundSystem
{
    public const float VolumeDbMin = -80;
    public const float VolumeDbMax = 0;
    /// <summary>
    /// The same level as VolumeDbMin: 20 * log10(0.0001) = -80.
    /// </summary>
    public const float VolumeLinearMin = 0.0001f;
    public const float VolumeLinearMax = 1;

    public const string MixerParamVolMaster = "MasterVolume";
    public const string MixerParamVolMusicMaster = "MusicMasterVolume";
    public const string MixerParamVolSfxMaster = "SFXMaster";
    public const string MixerParamVolSfxGui = "SFXGUIVolume";
    public const string MixerParamVolSfxGame = "SFXGameVolume";

    /// <summary>
    /// Only the size at the start; AllocateOrGrow adds more when all are in use.
    /// </summary>
    private const int CrossfadesAtFirst = 10;

    private readonly Dictionary<Group, VolumeGroup> _groupSettings = [];
    private readonly List<VolumeMultiplierCrossfade> _volumeMultiplierCrossfades = [];
    private readonly ObjectPool<VolumeMultiplierCrossfade> _volumeMultiplierCrossfadesPool = new(
        CrossfadesAtFirst,
        static () => new VolumeMultiplierCrossfade()
    );
    private bool _isGameSfxFading;
    private float _gameSfxFadeStartTime;
    private float _gameSfxFadeDuration;
    private float _gameSfxFadeStartDB;
    private bool _isGameSfxResetWithScene;

    /// <summary>
    /// The numbers are part of the keys under which settings are stored, so inserting or reordering
    /// members would give a group another one's stored volume. NumChannels is no group but the end
    /// of the loop in CreateGroups, so a new group belongs directly before it.
    /// </summary>
    public enum Group
    {
        Master,
        MusicMaster,
        SfxMaster,
        SfxGui,
        SfxGame,
        NumChannels,
    }

    public void SetVolumeLevel(Group group, float volume, bool andSave = true)
    {
        // Never quite zero: a volume of 0 is kept and stored as 0.0001.
        _groupSettings[group].Volume = Scalars.Clamp(volume, VolumeLinearMin, VolumeLinearMax);
        if (andSave)
            SaveGroupSettings(group);
    }

    /// <summary>The volume that the player has set, without multipliers.</summary>
    public float GetVolumeLevel(Group group) => _groupSettings[group].Volume;

    public bool IsGroupMuted(Group group) => _groupSettings[group].Mute;

    public void MuteGroup(Group group, bool mute, bool andSave = true)
    {
        _groupSettings[group].Mute = mute;
        if (andSave)
            SaveGroupSettings(group);
    }

    public void SaveGroupSettings(Group group)
    {
        VolumeOf(group).Value = _groupSettings[group].Volume;
        MuteOf(group).Value = _groupSettings[group].Mute;
    }

    /// <summary>Saves the volumes of all groups, and which of them are silent.</summary>
    public void SaveData()
    {
        foreach (var group in _groupSettings.Keys)
            SaveGroupSettings(group);
    }

    /// <summary>Can be called before there is a sound system.</summary>
    public static float GetChannelVolumeFromPreferences(Group channel) => VolumeOf(channel).Value;

    /// <summary>
    /// Half the amplitude, 0.5, gives about -6 dB, and 1 gives 0 dB. Zero and below are caught
    /// first, because their logarithm is no finite number. There is no upper limit, so a value
    /// above 1 gives positive decibels.
    /// </summary>
    public static float ConvertLinearToLogarithmicValue(float linear) =>
        linear <= 0 ? VolumeDbMin : MathF.Max(VolumeDbMin, 20 * MathF.Log10(linear));

    public static string GetVolumeExposedParameterNameForMixerGroup(Group group)
    {
        switch (group)
        {
            case Group.Master:
                return MixerParamVolMaster;
            case Group.MusicMaster:
                return MixerParamVolMusicMaster;
            case Group.SfxMaster:
                return MixerParamVolSfxMaster;
            case Group.SfxGui:
                return MixerParamVolSfxGui;
            case Group.SfxGame:
                return MixerParamVolSfxGame;
            default:
                Log.Error($"Unsupported case: {group}");
                return "";
        }
    }

    public VolumeGroup.VolumeMultiplier AddVolumeMultiplier(Group group, float volume = 1, float crossfadeDuration = 0)
    {
        if (crossfadeDuration <= 0)
            return _groupSettings[group].AddVolumeMultiplier(volume);
        // Starts at 1, which changes nothing, so that the group glides to the wanted volume
        // instead of jumping.
        var multiplier = _groupSettings[group].AddVolumeMultiplier(1);
        StartCrossfade(multiplier, volume, crossfadeDuration, null);
        return multiplier;
    }

    public void RemoveVolumeMultiplier(Group group, VolumeGroup.VolumeMultiplier? multiplier, float crossfadeDuration = 0)
    {
        if (multiplier is null)
            return;
        if (crossfadeDuration > 0)
        {
            // The multiplier stays in the group while it returns to 1 and is taken out only at the
            // end, when its removal can't be heard.
            StartCrossfade(
                multiplier,
                1,
                crossfadeDuration,
                crossfade => _groupSettings[group].RemoveVolumeMultiplier(crossfade.VolumeMultiplier)
            );
            return;
        }
        // A crossfade still running would go on changing a multiplier that no longer belongs to
        // the group.
        EndCrossfadeOf(multiplier);
        _groupSettings[group].RemoveVolumeMultiplier(multiplier);
    }

    /// <summary>Gives the group the volume that the player has set, whoever has turned it down.</summary>
    public void RemoveAllVolumeMultipliers(Group group)
    {
        var settings = _groupSettings[group];
        // Walks backwards because EndCrossfade removes the entry at i, which shifts only entries
        // that have been visited already.
        for (int i = _volumeMultiplierCrossfades.Count - 1; i >= 0; i--)
            if (_volumeMultiplierCrossfades[i].VolumeMultiplier!.Group == settings)
                EndCrossfade(i);
        settings.RemoveAllVolumeMultipliers();
    }

    /// <summary>Plays a sound that celebrates something. Music and the game's effects are silent for so many seconds.</summary>
    public void PlayFanfare(string soundGroupId, float hold)
    {
        // With a hold of 2, both groups fade out in 0.1 seconds, stay silent until 2.1 and are
        // back at 3.1.
        DipVolume(Group.MusicMaster, volumeMulti: 0, attack: 0.1f, hold, release: 1);
        DipVolume(Group.SfxGame, volumeMulti: 0, attack: 0.1f, hold, release: 1);
        PlayOneShotSFX(soundGroupId);
    }

    /// <summary>Turns the group down (or up) for a moment.</summary>
    public void DipVolume(Group group, float volumeMulti, float attack, float hold, float release)
    {
        var multiplier = AddVolumeMultiplier(group, volumeMulti, attack);
        // The hold counts from the end of the attack. Each dip removes only its own multiplier, so
        // overlapping dips multiply and don't end one another.
        this.DoWithDelay(() => RemoveVolumeMultiplier(group, multiplier, release), attack + hold);
    }

    /// <summary>Fades the game's effects away; they come back with the next active scene unless told otherwise.</summary>
    public void FadeGameSFXOut(float fadeTime, bool resetFadeOnActiveSceneChange = true)
    {
        _isGameSfxResetWithScene = resetFadeOnActiveSceneChange;
        // A time of 0 silences the effects at once and also ends a fade that is under way.
        _isGameSfxFading = fadeTime != 0;
        if (_isGameSfxFading)
        {
            _gameSfxFadeStartTime = RealTime;
            _gameSfxFadeDuration = fadeTime;
            // Starts from the present fade, so a second call during a fade goes on from there: at
            // 0.01 it begins at -40 dB.
            _gameSfxFadeStartDB = ConvertLinearToLogarithmicValue(_groupSettings[Group.SfxGame].Fade);
        }
        else
            _groupSettings[Group.SfxGame].Fade = 0;
    }

    public void ResetGameSFXFade()
    {
        // The running fade has to end too, or the next update would overwrite the 1 set below.
        _isGameSfxResetWithScene = _isGameSfxFading = false;
        _groupSettings[Group.SfxGame].Fade = 1;
    }

    private static Saved<float> VolumeOf(Group group) => Saved.Float($"sfv_{(int)group}", 1, ofDevice: true);

    private static Saved<bool> MuteOf(Group group) => Saved.Bool($"sfm_{(int)group}", ofDevice: true);

    private void CreateGroups()
    {
        for (var group = Group.Master; group < Group.NumChannels; group++)
            _groupSettings[group] = new VolumeGroup(MixerProject!, GetVolumeExposedParameterNameForMixerGroup(group));
    }

    /// <summary>A group without stored settings keeps the level that the mixer came with.</summary>
    private void LoadData()
    {
        foreach (var group in _groupSettings.Keys)
        {
            // Must not save: SaveGroupSettings writes mute and volume together, so saving after
            // the mute would overwrite the stored volume before it is read below.
            if (MuteOf(group) is { IsStored: true } mute)
                MuteGroup(group, mute.Value, andSave: false);
            if (VolumeOf(group) is { IsStored: true } volume)
                SetVolumeLevel(group, volume.Value, andSave: false);
        }
    }

    /// <summary>Ends an earlier fade of the same multiplier.</summary>
    private void StartCrossfade(
        VolumeGroup.VolumeMultiplier multiplier,
        float target,
        float duration,
        Action<VolumeMultiplierCrossfade>? onComplete
    )
    {
        // Keeps one crossfade per multiplier at most. Two would pull it towards different targets,
        // and EndCrossfadeOf stops at the first match.
        EndCrossfadeOf(multiplier);
        var crossfade = _volumeMultiplierCrossfadesPool.AllocateOrGrow();
        crossfade.Init(multiplier, target, duration, onComplete);
        _volumeMultiplierCrossfades.Add(crossfade);
    }

    private void EndCrossfadeOf(VolumeGroup.VolumeMultiplier multiplier)
    {
        for (int i = 0; i < _volumeMultiplierCrossfades.Count; i++)
            if (_volumeMultiplierCrossfades[i].VolumeMultiplier == multiplier)
            {
                EndCrossfade(i);
                return;
            }
    }

    private void EndCrossfade(int index)
    {
        var crossfade = _volumeMultiplierCrossfades[index];
        // Reset before it goes back to the pool, which may hand the same object to the next fade.
        // Nobody may keep using it after this.
        crossfade.Reset();
        _volumeMultiplierCrossfades.RemoveAt(index);
        _volumeMultiplierCrossfadesPool.Free(crossfade);
    }

    private void UpdateVolumeMultiplierCrossfades()
    {
        for (int i = 0; i < _volumeMultiplierCrossfades.Count; )
        {
            // After a removal the next entry has moved to i, so the index advances only when
            // nothing was removed.
            if (_volumeMultiplierCrossfades[i].Update())
                EndCrossfade(i);
            else
                i++;
        }
    }

    private void UpdateGameSfxFade()
    {
        if (!_isGameSfxFading)
            return;
        float time = RealTime - _gameSfxFadeStartTime;
        float share = time >= _gameSfxFadeDuration ? 1 : Easing.Ease(Easing.EaseType.EaseInCircle, time, _gameSfxFadeDuration, 0, 1);
        // Interpolates in decibels and converts back to linear: from 0 dB, a share of 0.5 gives
        // -40 dB, which is 0.01. The end is set to exactly 0, since -80 dB would leave 0.0001.
        _groupSettings[Group.SfxGame].Fade = share >= 1 ? 0 : MathF.Pow(10, Scalars.Lerp(_gameSfxFadeStartDB, VolumeDbMin, share) / 20);
        _isGameSfxFading = share < 1;
    }
}
