using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>
/// The diary of a newcomer who reads everything, does what is shown, and merges and buys in between. Read it after each change of
/// ranks, lessons or their texts: <c>dotnet test tests/Game.Tests --filter FirstSitting --logger "console;verbosity=detailed"</c>
/// </summary>
[Trait("Category", "Slow")]
public sealed class FirstSittingTests(ITestOutputHelper output) : IDisposable
{
    internal static readonly LessonId[] LessonsBeforeFirstRace =
    [
        LessonId.PilotRank,
        LessonId.PilotProfile,
        LessonId.Garage,
        LessonId.GoldenShip,
        LessonId.Duel,
        LessonId.Store,
        LessonId.TrackSelection,
        LessonId.ShipUpgrades,
        LessonId.Achievements,
        LessonId.CardCollection,
        LessonId.RaceMenu,
        LessonId.ShipSelection,
    ];

    /// <summary>By chance, another rank and another ship come in between, which takes half a minute.</summary>
    private const double MostSeconds = 6 * 60 + 45;

    /// <summary>A lesson may also wait for something that is still to come, and leave the hub to the player.</summary>
    private static bool IsFree =>
        ScreenStack.IsHubUncovered
        && !UIInputBlocker.IsInputBlocked
        && !ScreenLayerSpotlight.IsOn
        && ScreenLayerTutorialHand.Instance is not { IsShowing: true };

    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<LessonId> _learnt = [];
    private double _start;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_first_race_begins_after_about_five_minutes()
    {
        Begin();
        double secondsInLessons = 0;
        LessonId? current = null;
        var reader = new ObedientPlayer(_host) { LettersPerSecond = 20 };
        var merger = new SensiblePlayer(_host);
        while (RaceSession.Round is null && Clock.RealTime - _start < 600)
        {
            double before = Clock.RealTime;
            if (IsFree)
                merger.Act();
            else
                reader.Act();
            if (current is not null)
                secondsInLessons += Clock.RealTime - before;
            if (current != Lessons.Current && (current = Lessons.Current) is not null)
                Note($"  lesson {current}");
        }
        Note($"The first race begins, {secondsInLessons:0} s of that in lessons");
        Assert.Equal(LessonsBeforeFirstRace, _learnt);
        Assert.InRange(Clock.RealTime - _start, 240, MostSeconds);
        _host.AssertNoErrors();
    }

    private void Begin()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }));
        _host.Advance(0.5);
        _host.Tap("Agree");
        _start = Clock.RealTime;
        Lessons.Completed += _learnt.Add;
        PilotProgress.PlayerLevelChanged += rank => Note($"rank {rank}");
        KnownShips.ShipUnlocked += ship => Note($"    ship {ship.Number}");
    }

    private void Note(string what)
    {
        var time = TimeSpan.FromSeconds(Clock.RealTime - _start);
        output.WriteLine($"{time:m\\:ss} {what}");
    }
}
