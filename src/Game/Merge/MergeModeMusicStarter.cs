using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge;

/// <summary>The music of a merge track, never the same piece twice in a row. Who stays long hears all of them.</summary>
public sealed class MergeModeMusicStarter : Component
{
    /// <summary>Each piece is over once or twice by then, and begins anew.</summary>
    private const float SecondsOfPiece = 240;
    private const float FadeSeconds = 4;

    private static string _prevTrack = "";

    static MergeModeMusicStarter() => StaticState.OnReset(() => _prevTrack = "");

    protected override void OnStart()
    {
        bool hasMergeMusic = ControllerGameMode.Current is ControllerGameMode.GameMode.Merge or ControllerGameMode.GameMode.MergeTrackPreview;
        if (hasMergeMusic && SoundFacade.Exists)
            StartRoutine(Play());
    }

    /// <summary>At once if it can: the hub names what is playing when it comes.</summary>
    private static IEnumerator Play()
    {
        while (SoundFacadeHelper.IsPlayingTempMusic)
            yield return null;
        for (float fade = 0; ChooseNext(); fade = FadeSeconds)
        {
            SoundFacade.Instance.OrNone()?.PlayMusic(_prevTrack, fade);
            yield return Wait.RealSeconds(SecondsOfPiece);
            yield return Wait.While(static () => SoundFacadeHelper.IsPlayingTempMusic || SoundFacade.Instance.OrNone()?.MusicInfo?.MusicGroupName != _prevTrack);
        }
    }

    private static bool ChooseNext()
    {
        string[] others = [.. GameData.Instance.MusicMergeMode.Where(static id => id != _prevTrack)];
        if (others.GetRandom() is not { } next)
            return false;
        _prevTrack = next;
        return true;
    }
}
