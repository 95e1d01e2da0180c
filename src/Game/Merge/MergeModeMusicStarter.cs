using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Merge;

/// <summary>Plays the music of a merge track, never the same piece twice in a row.</summary>
public sealed class MergeModeMusicStarter : Component
{
    private static string _lastPiece = "";

    static MergeModeMusicStarter() => StaticState.OnReset(() => _lastPiece = "");

    protected override void OnStart()
    {
        bool hasMergeMusic = GameModes.Current is GameModes.GameMode.Merge or GameModes.GameMode.MergeTrackPreview;
        if (hasMergeMusic)
            StartRoutine(Play());
    }

    /// <summary>Begins as soon as possible, since the hub names the piece when it appears.</summary>
    private static IEnumerator Play()
    {
        while (InterruptingMusic.IsPlayingTempMusic)
            yield return null;
        if (GameData.Instance.MusicMergeMode.GetRandomExcept(_lastPiece) is not { } next)
            yield break;
        _lastPiece = next;
        Sounds.PlayMusic(next);
    }
}
