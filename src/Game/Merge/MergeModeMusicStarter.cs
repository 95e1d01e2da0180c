using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge;

/// <summary>Starts the music of a merge track, never the same piece twice in a row.</summary>
public sealed class MergeModeMusicStarter : Component
{
    private static string _prevTrack = "";

    static MergeModeMusicStarter() => StaticState.OnReset(() => _prevTrack = "");

    protected override void OnStart()
    {
        bool hasMergeMusic = ControllerGameMode.Current is ControllerGameMode.GameMode.Merge or ControllerGameMode.GameMode.MergeTrackPreview;
        if (!hasMergeMusic || !SoundFacade.Exists)
            return;
        string[] others = [.. GameData.Instance.MusicMergeMode.Where(id => id != _prevTrack)];
        if (others.GetRandom() is not { } next)
            return;
        _prevTrack = next;
        StartRoutine(Play(next));
    }

    /// <summary>At once if it can: the hub names what is playing when it comes.</summary>
    private static IEnumerator Play(string music)
    {
        while (SoundFacadeHelper.IsPlayingTempMusic)
            yield return null;
        SoundFacade.Instance.OrNone()?.PlayMusic(music);
    }
}
