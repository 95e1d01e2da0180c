using Quennarvolt.Content;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RaceResultsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static ScreenRaceResults Screen => ScreenRaceResults.Instance!;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Who_hurries_the_counting_sees_both_pilots_at_once_and_for_good()
    {
        Scenes.Load("ScreenRaceResults won");
        _host.Advance(0.5);
        _host.Tap("Continue");
        for (int i = 0; i < 20; i++)
        {
            _host.Advance(0.1);
            Assert.Equal((1, 1), (Screen.RacerInfoPlayer.Get<FadeGroup>()!.Alpha, Screen.RacerInfoOpponent.Get<FadeGroup>()!.Alpha));
        }
    }
}
