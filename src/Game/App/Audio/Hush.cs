using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Keeps music and the game's effects down while something else is to be heard.</summary>
public sealed class Hush
{
    private static readonly SoundFacade.Group[] _groups = [SoundFacade.Group.MusicMaster, SoundFacade.Group.SfxGame];

    /// <summary>By group; none while everything is as loud as usual.</summary>
    private SoundFacadeGroupSettings.VolumeMultiplier[] _multipliers = [];

    /// <summary>Changes nothing while it is on already.</summary>
    public void Begin(float crossfade = 0, float volume = 0)
    {
        if (_multipliers.Length == 0 && SoundFacade.Instance.OrNone() is { } sound)
            _multipliers = Array.ConvertAll(_groups, group => sound.AddVolumeMultiplier(group, volume, crossfade));
    }

    public void End(float crossfade = 0)
    {
        if (SoundFacade.Instance.OrNone() is { } sound)
            foreach (var (group, multiplier) in _groups.Zip(_multipliers))
                sound.RemoveVolumeMultiplier(group, multiplier, crossfade);
        _multipliers = [];
    }
}
