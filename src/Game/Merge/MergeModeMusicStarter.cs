using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Starts the music of a merge track, never the same piece twice in a row.</summary>
public sealed class MergeModeMusicStarter : Component
{
    private static string _prevTrack = "";

    static MergeModeMusicStarter() => StaticState.OnReset(() => _prevTrack = "");

    protected override void OnStart()
    {
        bool hasMergeMusic = ControllerGameMode._pGameMode is ControllerGameMode.eGameMode.MERGE or ControllerGameMode.eGameMode.MERGE_TRACK_PREVIEW;
        if (!hasMergeMusic || !SoundFacade._pExists)
            return;
        string[] others = [.. GameData._pInstance._pMusic_MergeMode.Where(id => id != _prevTrack)];
        if (others.GetRandom() is not { } next)
            return;
        SoundFacade._pInstance.PlayMusic(next);
        _prevTrack = next;
    }
}
