using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>The music of one round. It plays while the racers are introduced, waits for the start, and ends before the fanfare.</summary>
internal sealed class RaceMusic
{
    private const float VolumeOfTheRest = Shares.Quarter;
    private const double WonFanfareSeconds = 4.7;
    private const double LostFanfareSeconds = 6;

    /// <summary>The piece of this round. It is kept for the next one, which never has the same.</summary>
    private static string _piece = "";

    private VolumeGroup.VolumeMultiplier? _quiet;

    static RaceMusic() => StaticState.OnReset(static () => _piece = "");

    /// <summary>Begins a new piece, and lets the speaker welcome everybody to the track.</summary>
    public void Begin()
    {
        Stop();
        _piece = GameData.Instance.MusicRaceMode.GetRandomExcept(_piece) ?? "";
        GoOn();
        Welcome();
    }

    public void Pause() => Sounds.FadeMusicOut(1);

    public void GoOn() => Sounds.PlayMusic(_piece);

    /// <summary>Plays the fanfare and then the music of the results. If a comic strip comes next, that has music of its own.</summary>
    public void End(Component race, bool isWon)
    {
        Sounds.FadeMusicOut(0);
        _quiet = Sounds.AddVolumeMultiplier(SoundSystem.Group.SfxGame, VolumeOfTheRest);
        if (RaceSession.Current is { StoryAfter: not ComicStrip.NONE })
            return;
        Sounds.Play(isWon ? "RACE_WIN" : "RACE_LOSE");
        race.StartRoutine(PlayResults(isWon ? WonFanfareSeconds : LostFanfareSeconds));
    }

    /// <summary>Plays the music of the results, after any fanfare.</summary>
    public static IEnumerator PlayResults(double delay = 0)
    {
        yield return Wait.UnscaledSeconds(delay);
        yield return Wait.While(static () => InterruptingMusic.IsPlayingTempMusic);
        // By now the player may have gone on to the next round, which isn't decided yet.
        if (RaceSession.Current is { IsRoundDecided: true })
            Sounds.PlayMusic("MUSIC_RACE_COMPLETE", crossFadeTime: 1);
    }

    /// <summary>Makes the ships as loud as usual again.</summary>
    public void Stop()
    {
        Sounds.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, _quiet);
        _quiet = null;
    }

    private static void Welcome()
    {
        if (RaceSession.Current?.Cup.Track is not { } track)
            return;
        if (track.SoundGroupWelcomeVO is "")
            Log.Warning(
                $"ChallengeBehaviour - \"{MemberNames.ToWords(nameof(Track.SoundGroupWelcomeVO))}\" has not been set for track {track.Id} - set this in the {nameof(TrackData)} scriptable object. Its table is tracks.json."
            );
        else
            Sounds.Play(track.SoundGroupWelcomeVO);
    }
}
