/*
 * Compares each frame whether somebody speaks with whether multipliers are held, and acts only
 * when the two differ. The multipliers are the only state.
 */
using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Turns down music and the game's effects while somebody speaks.</summary>
public sealed partial class SoundSystem
{
    private const float VolumeUnderSpeech = Shares.Half;
    private const float SecondsToMakeRoom = 0.1f;
    private const float SecondsToReturn = 0.35f;

    private static readonly Group[] _underSpeech = [Group.MusicMaster, Group.SfxGame];

    /// <summary>
    /// Empty while nobody speaks. Otherwise entry i belongs to the group at index i of
    /// _underSpeech.
    /// </summary>
    private VolumeGroup.VolumeMultiplier[] _roomForSpeech = [];

    private void UpdateRoomForSpeech()
    {
        bool hasRoom = _roomForSpeech.Length > 0;
        if (_oneShotPool.IsSpeaking == hasRoom)
            return;
        // When speech begins the array is empty, so nothing is removed here.
        for (int i = 0; i < _roomForSpeech.Length; i++)
            RemoveVolumeMultiplier(_underSpeech[i], _roomForSpeech[i], SecondsToReturn);
        _roomForSpeech = hasRoom ? [] : [.. _underSpeech.Select(group => AddVolumeMultiplier(group, VolumeUnderSpeech, SecondsToMakeRoom))];
    }
}
