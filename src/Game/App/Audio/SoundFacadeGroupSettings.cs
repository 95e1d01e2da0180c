using Quennarvolt.Platform.Audio;

namespace Quennarvolt.Game.App.Audio;

/// <summary>The volume of a group: what the player has set, times everything that turns it down for a while.</summary>
public sealed class SoundFacadeGroupSettings(AudioMixer mixer, string groupVolumeExposedParameterName)
{
    private readonly List<VolumeMultiplier> _activeVolumeMultipliers = [];
    private bool _mute;
    private float _volume = 1;
    private float _fade = 1;

    /// <summary>Scales the group for somebody who asked for it.</summary>
    public sealed class VolumeMultiplier(float volume, Action onChanged)
    {
        public float Volume
        {
            get;
            set
            {
                field = value;
                onChanged();
            }
        } = volume;
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            ApplyEffectiveVolumeToMixer();
        }
    }

    public bool Mute
    {
        get => _mute;
        set
        {
            _mute = value;
            ApplyEffectiveVolumeToMixer();
        }
    }

    /// <summary>Scales the group without a multiplier: the fade of the game's effects between scenes.</summary>
    internal float Fade
    {
        get => _fade;
        set
        {
            _fade = value;
            ApplyEffectiveVolumeToMixer();
        }
    }

    /// <summary>Below zero when muted, which becomes silence in decibels.</summary>
    public float EffectiveVolumeLinear
    {
        get
        {
            if (_mute)
                return SoundFacade.VolumeDbMin;
            float volume = _volume * _fade;
            foreach (var multiplier in _activeVolumeMultipliers)
                volume *= multiplier.Volume;
            return volume;
        }
    }

    public float EffectiveVolumeDB => SoundFacade.ConvertLinearToLogarithmicValue(EffectiveVolumeLinear);

    public VolumeMultiplier AddVolumeMultiplier(float volume)
    {
        var multiplier = new VolumeMultiplier(volume, ApplyEffectiveVolumeToMixer);
        _activeVolumeMultipliers.Add(multiplier);
        ApplyEffectiveVolumeToMixer();
        return multiplier;
    }

    public void RemoveVolumeMultiplier(VolumeMultiplier? multiplier)
    {
        if (multiplier is null || !_activeVolumeMultipliers.Remove(multiplier))
            return;
        ApplyEffectiveVolumeToMixer();
    }

    public void ApplyEffectiveVolumeToMixer() => mixer.SetLevel(groupVolumeExposedParameterName, EffectiveVolumeDB);
}
