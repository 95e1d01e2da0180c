using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Audio;

namespace Quennarvolt.Game.App.Audio;

/// <summary>The volume of a group: what the player has set, times everything that turns it down for a while.</summary>
public sealed class VolumeGroup
{
    private const int MultipliersAtFirst = 10;

    private readonly AudioMixer _mixer;
    private readonly string _groupVolumeExposedParameterName;
    private readonly ObjectPool<VolumeMultiplier> _volumeMultipliersPool;
    private bool _mute;
    private float _volume = 1;
    private float _fade = 1;

    public VolumeGroup(AudioMixer mixer, string groupVolumeExposedParameterName)
    {
        (_mixer, _groupVolumeExposedParameterName) = (mixer, groupVolumeExposedParameterName);
        _volumeMultipliersPool = new ObjectPool<VolumeMultiplier>(MultipliersAtFirst, () => new VolumeMultiplier(this));
    }

    /// <summary>Scales the group for somebody who asked for it. Once it is removed, somebody else may get it.</summary>
    public sealed class VolumeMultiplier(VolumeGroup group)
    {
        internal VolumeGroup Group => group;

        public float Volume
        {
            get;
            set
            {
                field = value;
                group.ApplyEffectiveVolumeToMixer();
            }
        }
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
                return SoundSystem.VolumeDbMin;
            float volume = _volume * _fade;
            foreach (var multiplier in _volumeMultipliersPool.Active)
                volume *= multiplier.Volume;
            return volume;
        }
    }

    public float EffectiveVolumeDB => SoundSystem.ConvertLinearToLogarithmicValue(EffectiveVolumeLinear);

    public VolumeMultiplier AddVolumeMultiplier(float volume)
    {
        var multiplier = _volumeMultipliersPool.AllocateOrGrow();
        multiplier.Volume = volume;
        return multiplier;
    }

    public void RemoveVolumeMultiplier(VolumeMultiplier? multiplier)
    {
        if (multiplier is null)
            return;
        _volumeMultipliersPool.Free(multiplier);
        ApplyEffectiveVolumeToMixer();
    }

    public void RemoveAllVolumeMultipliers()
    {
        _volumeMultipliersPool.FreeAll();
        ApplyEffectiveVolumeToMixer();
    }

    public void ApplyEffectiveVolumeToMixer() => _mixer.SetLevel(_groupVolumeExposedParameterName, EffectiveVolumeDB);
}
