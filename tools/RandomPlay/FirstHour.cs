using System.Collections;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.RandomPlay;

/// <summary>A newcomer's first hour, and how much of it is the player's own.</summary>
internal sealed class FirstHour : IDisposable
{
    /// <summary>What is counted, of the first quarter of an hour where nothing else is said.</summary>
    public static readonly (string Name, Func<FirstHour, double> Find)[] Figures =
    [
        ("own seconds in the worst five minutes", static hour => hour.FindWorst()),
        ("minutes free", static hour => hour._times[(int)Time.Free] / 60),
        ("minutes led", static hour => hour._times[(int)Time.Led] / 60),
        ("minute of the first race", static hour => hour._firstRace / 60),
        ("presses lost to lessons in the hour", static hour => hour._player.PressesLostToLessons),
        ("drags lost otherwise", static hour => hour._player.DragsLostOtherwise),
        ("lessons in the middle of merging", static hour => hour._interruptions),
    ];

    /// <summary>Who has merged so recently is still at it.</summary>
    private const double SecondsOfMerging = 3;

    private const double Quarter = 15 * 60;

    private readonly HeadlessHost _host;
    private readonly Newcomer _player;
    private readonly double _seconds;
    private readonly double[] _ownBySecond;

    /// <summary>Of the first quarter of an hour.</summary>
    private readonly double[] _times = new double[Enum.GetValues<Time>().Length];
    private double _lastMerge = double.MinValue;
    private double _firstRace = double.NaN;
    private int _interruptions;

    /// <param name="minutes">What is counted in the hour covers all of them.</param>
    public FirstHour(int seed, double minutes = 60)
    {
        _seconds = minutes * 60;
        _ownBySecond = new double[(int)_seconds + 1];
        _host = new HeadlessHost(GameContent.Register, seed: seed);
        var random = new Random(seed);
        var hands = _host.Hands;
        hands.FrameSeconds = HeadlessHost.FrameSeconds * 2;
        var reader = new PatientPlayer(hands, new Surroundings(random), new Journal(), random) { IsCurious = false };
        _player = new Newcomer(hands, reader, random, IsQuick(seed));
    }

    private enum Time
    {
        Led,
        Free,
        Racing,
        Celebrating,
    }

    /// <summary>What happened when.</summary>
    public List<string> Diary { get; } = [];

    private static Time Current =>
        RaceSession.Round is { PlayerLaunched: true, FinishTimePlayer: null } ? Time.Racing
        : Newcomer.IsLed ? Time.Led
        : RaceSession.IsRaceInProgress ? Time.Racing
        : ScreenStack.IsHubUncovered || Newcomer.FeaturePage is not null ? Time.Free
        : Time.Celebrating;

    /// <summary>Every other newcomer is in no hurry.</summary>
    public static bool IsQuick(int seed) => seed % 2 != 0;

    public void Dispose() => _host.Dispose();

    public void Play()
    {
        Scenes.Load(StartUpScenes.First);
        _host.Frame();
        _player.Begin();
        MergeSlot.MergeStarted += _ => _lastMerge = Clock.RealTime;
        PilotProgress.PlayerLevelChanged += rank => Note($"rank {rank}");
        KnownShips.ShipUnlocked += ship => Note($"ship {ship.Number}");
        LastingRoutines.Instance.StartRoutine(Watch());
        while (Clock.RealTime < _seconds)
            _player.Act();
        Diary.AddRange(_host.Errors.Distinct());
    }

    private IEnumerator Watch()
    {
        LessonId? current = null;
        for (double last = Clock.RealTime; ; last = Clock.RealTime)
        {
            yield return null;
            Count(Current, Clock.RealTime - last);
            if (current == Lessons.Current)
                continue;
            current = Lessons.Current;
            bool isAtIt = current is not null && Clock.RealTime - _lastMerge < SecondsOfMerging;
            _interruptions += isAtIt ? 1 : 0;
            Note($"  {(current is null ? "no lesson" : $"{current}")}{(isAtIt ? ", in the middle of merging" : "")}");
        }
    }

    private void Count(Time time, double seconds)
    {
        if (time == Time.Free || (time == Time.Racing && Lessons.Current is null))
            _ownBySecond[Math.Min((int)Clock.RealTime, _ownBySecond.Length - 1)] += seconds;
        if (Clock.RealTime < Quarter)
            _times[(int)time] += seconds;
        if (time == Time.Racing && double.IsNaN(_firstRace))
        {
            _firstRace = Clock.RealTime;
            Note($"the first race{(Lessons.Current == LessonId.FirstRace ? "" : ", UNTAUGHT")}");
        }
    }

    /// <summary>
    /// The seconds that the player had to merge, look around and race in those five minutes of the first twenty that had the fewest. The welcome
    /// doesn't count, and neither does a race that is a lesson.
    /// </summary>
    private double FindWorst()
    {
        const int welcome = 100;
        const int length = 300;
        const int end = 1200;
        return Enumerable.Range(welcome, end - length - welcome).Min(first => _ownBySecond.Skip(first).Take(length).Sum());
    }

    private void Note(string what) => Diary.Add($"{(int)Clock.RealTime / 60}:{(int)Clock.RealTime % 60:00} {what}");
}
