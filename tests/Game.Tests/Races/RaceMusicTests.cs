/*
 * Checks which music plays in the seconds after a won round. The tests set up RaceSession by hand,
 * call RaceMusic.End and let the host's time run, so no race is flown and no content is
 * registered.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RaceMusicTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("stays", "MUSIC_RACE_COMPLETE")]
    [InlineData("goes on", null)]
    [InlineData("leaves", null)]
    public void The_music_after_the_fanfare_is_only_for_who_is_still_there(string player, string? expected)
    {
        var sound = _host.AddSound();
        WinFirstOfTwoRounds();
        new RaceMusic().End(sound, isWon: true);
        // The player acts one second after the end, and six seconds after it the music must be
        // that of the results only if the player stayed.
        _host.Advance(1);
        if (player == "goes on")
            RaceSession.GoToNextRound();
        else if (player == "leaves")
            RaceSession.Leave();
        _host.Advance(5);
        Assert.Equal(expected, sound.CurrentMusic?.MusicGroupName);
    }

    [Fact]
    public void The_music_of_a_story_fades_away_before_that_of_the_results_begins()
    {
        var sound = _host.AddSound();
        WinFirstOfTwoRounds();
        new RaceMusic().End(sound, isWon: true);
        InterruptingMusic.PlayTempMusic("MUSIC_COMIC", 1);
        _host.Advance(6);
        InterruptingMusic.StopTempMusic(1);
        // The story's music takes one second to fade: after 0.8 it is still the current one, after
        // 1.2 that of the results has followed.
        _host.Advance(0.8);
        Assert.Equal("MUSIC_COMIC", sound.CurrentMusic?.MusicGroupName);
        _host.Advance(0.4);
        Assert.Equal("MUSIC_RACE_COMPLETE", sound.CurrentMusic?.MusicGroupName);
    }

    private static void WinFirstOfTwoRounds()
    {
        // Two challenges make two rounds. Only round 0 gets a result, so there is still a next
        // round to go to.
        RaceSession.Choose(new Cup(), new Race { Challenges = [new Challenge(), new Challenge()] }, GameModes.GameMode.Championship);
        RaceSession.Current!.Scoreboard.SetResult(new RoundResult(100, 0, PlayerWon: true, 1), 0);
    }
}
