namespace Quennarvolt.Game.App.Audio;

/// <summary>Turns down music and the game's effects while something else is to be heard.</summary>
public sealed class Hush
{
    private static readonly SoundSystem.Group[] _groups = [SoundSystem.Group.MusicMaster, SoundSystem.Group.SfxGame];

    /// <summary>One for each group that is turned down. Empty while everything has its usual volume.</summary>
    private VolumeGroup.VolumeMultiplier?[] _multipliers = [];

    /// <summary>Does nothing if it has begun already.</summary>
    public void Begin(float crossfade = 0, float volume = 0)
    {
        if (_multipliers.Length == 0)
            _multipliers = Array.ConvertAll(_groups, group => Sounds.AddVolumeMultiplier(group, volume, crossfade));
    }

    public void End(float crossfade = 0)
    {
        foreach (var (group, multiplier) in _groups.Zip(_multipliers))
            Sounds.RemoveVolumeMultiplier(group, multiplier, crossfade);
        _multipliers = [];
    }
}
