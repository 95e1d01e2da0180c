using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>A game whose player gets lessons.</summary>
public abstract class TaughtGame : IDisposable
{
    /// <summary>Seconds for a lesson and the race that belongs to it, also for somebody who turns back four times.</summary>
    private const double LongestLesson = 480;

    private const ItemId FirstShipOfSecondTrack = ItemId.SHIP_13;

    /// <summary>Lessons that come later than their features: with a new rank, the second track and the first weapon.</summary>
    private static readonly Dictionary<LessonId, int> LaterRanks = new()
    {
        [LessonId.PilotRank] = 2,
        [LessonId.NewTrack] = 12,
        [LessonId.FirstWeapon] = 10,
    };

    private readonly List<string> _folders = [];

    protected HeadlessHost Host { get; private set; } = new(GameContent.Register);

    /// <summary>The lessons that the player has learnt since the game began, in their order.</summary>
    protected List<LessonId> Learnt { get; } = [];

    /// <summary>The lessons that the player gets with each rank.</summary>
    protected static (int Rank, LessonId[] Lessons)[] Ranks =>
        [
            .. InOrder
                .GroupBy(RankOf, static lesson => lesson.Id)
                .OrderBy(static rank => rank.Key)
                .Select(static rank => (rank.Key, rank.ToArray())),
        ];

    protected static IEnumerable<FeatureLesson> InOrder => Lessons.CreateAll();

    protected static IEnumerable<LessonId> AllLessons => Ranks.SelectMany(static rank => rank.Lessons);

    public void Dispose()
    {
        Host.Dispose();
        _folders.ForEach(static folder => Directory.Delete(folder, recursive: true));
    }

    protected static int RankOf(FeatureLesson lesson) =>
        LaterRanks.GetValueOrDefault(lesson.Id, GameData.Instance.LevelData.GetMinPlayerLevelForFeature(lesson.Feature));

    /// <summary>Begins with a player who knows everything else, and has the rank for the first of these lessons.</summary>
    protected void BeginWith(params LessonId[] lessons)
    {
        Begin();
        foreach (var other in AllLessons.Except(lessons))
            Lessons.MarkAsCompleted(other);
        Promote(Array.Find(Ranks, rank => rank.Lessons.Contains(lessons[0])).Rank);
        PilotProgress.MarkRewarded(PilotProgress.PlayerLevel);
    }

    /// <summary>Promotes the pilot. With rank 12 comes the best ship of the first track.</summary>
    protected static void Promote(int rank)
    {
        PilotProgress.SetPlayerLevel(rank);
        for (var ship = ItemId.SHIP_01; rank == 12 && ship < FirstShipOfSecondTrack; ship++)
            KnownShips.Unlock(ship);
    }

    protected void Learn(params LessonId[] lessons)
    {
        foreach (var lesson in lessons)
            PlayUntil(() => Lessons.HasCompleted(lesson));
        PlayUntil(static () => Lessons.Current is null);
        AssertNoErrors();
    }

    /// <summary>Players may leave a lesson for screens that have nothing to do with it.</summary>
    protected void AssertNoErrors()
    {
        if (Host.Errors.Any(static error => !error.StartsWith("No FTUE screens showing", StringComparison.Ordinal)))
            Host.AssertNoErrors();
    }

    /// <summary>Plays a lesson until the hand points at something on that screen, and returns the bright place.</summary>
    protected Rect PlayUntilLit(LessonId lesson, Func<bool> isOnScreen)
    {
        BeginWith(lesson);
        PlayUntil(() => isOnScreen() && ScreenLayerTutorialHand.Instance!.IsShowing);
        Host.Advance(1);
        return ScreenLayerSpotlight.Instance!.Hole.GetScreenArea();
    }

    /// <summary>Checks that whoever speaks stands beside an element.</summary>
    protected static void AssertLeftFree(InterfaceRect element)
    {
        var speaker = ScreenCharacterPopup.Instance!.CurrentPanel;
        Assert.All([speaker.Person, speaker.Balloon], part => Assert.False(part.GetScreenArea().Overlaps(element.GetScreenArea())));
    }

    protected static bool IsShownWayBack(ScreenBase from) =>
        from is { IsShowing: true, IsTweening: false } && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };

    private protected void PlayUntil(Func<bool> isDone, ObedientPlayer? player = null)
    {
        player ??= new ObedientPlayer(Host);
        double end = Clock.RealTime + LongestLesson;
        while (!isDone())
        {
            player.Act();
            if (Clock.RealTime >= end)
                Assert.Fail(DescribeHalt());
        }
    }

    private static string DescribeHalt()
    {
        string place = $"Rank {PilotProgress.PlayerLevel}, at {ScreenStack.Instance.CurrentLocation}";
        if (Lessons.Current is { } lesson)
            return $"{place}: stuck in the lesson {lesson}";
        var missing = InOrder.Where(static lesson => RankOf(lesson) <= PilotProgress.PlayerLevel && !Lessons.HasCompleted(lesson.Id));
        return $"{place}: no lesson begins, although these are still to come:\n"
            + string.Join('\n', missing.Select(static lesson => $"- {lesson.Id}, on {lesson.BeginsOn.Name}"))
            + $"\nIf one of them needs the player to go somewhere, {nameof(ObedientPlayer)}.{nameof(ObedientPlayer.LookElsewhere)} has to go there.";
    }

    /// <summary>Begins with a player who has just merged the first ships.</summary>
    protected void Begin()
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_05, Coins = 500 }).Create();
        Guidance.Begin();
        Welcome.HighestCompletedStage = Welcome.Stage.Merge;
        Start();
    }

    protected void Start()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        Lessons.Completed += Learnt.Add;
        Host.StartOnHub();
    }

    protected void Kill()
    {
        Host.Frame();
        string folder = KilledGame.CopyDataOf(Host);
        _folders.Add(folder);
        int faults = Host.Errors.Count();
        Host.Quit();
        Assert.Equal(faults, Host.Errors.Count());
        Host.Dispose();
        Host = new HeadlessHost(GameContent.Register, folder);
    }
}
