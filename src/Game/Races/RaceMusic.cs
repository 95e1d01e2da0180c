using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// The music of one round: it plays while the racers are shown, waits for the start, and makes room for the fanfare at the end.
/// </summary>
internal sealed class RaceMusic
{
    private const float VolumeOfTheRest = 0.25f;
    private const double WonFanfareSeconds = 4.7;
    private const double LostFanfareSeconds = 6;

    /// <summary>The round before had it; two in a row are never alike.</summary>
    private static string _last = "";

    private SoundFacadeGroupSettings.VolumeMultiplier? _quiet;

    static RaceMusic() => StaticState.OnReset(static () => _last = "");

    /// <summary>The speaker welcomes everybody to the track.</summary>
    public void Begin()
    {
        Stop();
        _last = GameData.Instance.MusicRaceMode.GetRandomExcept(_last) ?? "";
        GoOn();
        Welcome();
    }

    public void Pause() => Sounds.FadeMusicOut(1);

    public void GoOn() => Sounds.PlayMusic(_last);

    /// <summary>A story that comes next has music of its own, and no fanfare before it.</summary>
    public void End(Component race, bool isWon)
    {
        Sounds.FadeMusicOut(0);
        _quiet = Sounds.AddVolumeMultiplier(SoundFacade.Group.SfxGame, VolumeOfTheRest);
        if (ControllerRace.StoryAfter != ComicStrip.NONE)
            return;
        Sounds.Play(isWon ? "RACE_WIN" : "RACE_LOSE");
        race.StartRoutine(PlayResults(isWon ? WonFanfareSeconds : LostFanfareSeconds));
    }

    /// <summary>When the fanfare or the story is over.</summary>
    public static IEnumerator PlayResults(double delay = 0)
    {
        yield return Wait.RealSeconds(delay);
        yield return Wait.While(static () => SoundFacadeHelper.IsPlayingTempMusic);
        // The old round is there until the next scene is, and the player may have gone on long before.
        if (ControllerRace.Scoreboard.ChallengeResults[ControllerRace.ChallengeIndex] is not null)
            Sounds.PlayMusic("MUSIC_RACE_COMPLETE", crossFadeTime: 1);
    }

    /// <summary>The next round is heard as usual.</summary>
    public void Stop()
    {
        Sounds.RemoveVolumeMultiplier(SoundFacade.Group.SfxGame, _quiet);
        _quiet = null;
    }

    private static void Welcome()
    {
        if (ControllerRace.Cup?.Track is not { } track)
            return;
        if (track.SoundGroupWelcomeVO is "")
            Log.Warning($"{nameof(ChallengeBehaviour)} - \"{nameof(Track.SoundGroupWelcomeVO)}\" has not been set for track {track.Id} - set this in the {nameof(TrackData)} scriptable object");
        else
            Sounds.Play(track.SoundGroupWelcomeVO);
    }
}
