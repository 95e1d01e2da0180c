using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>
/// The whole game without window and sound, on simulated time. Each host has a data folder of its own unless it is given
/// one, and remembers every warning and error of the log.
/// </summary>
public sealed class HeadlessHost : GameHost, INoticeBoard, IDisposable
{
    public const double FrameSeconds = 1 / 60.0;

    private static readonly DateTime FirstStart = new(2026, 1, 5, 10, 0, 0, DateTimeKind.Utc);

    private readonly List<LogEntry> _problems = [];
    private readonly Action _registerContent;
    private readonly bool _ownsFolder;
    private int _nextSeed;
    private DateTime _start = FirstStart;

    /// <inheritdoc cref="GameHost(string?)"/>
    public HeadlessHost(Action registerContent, string? dataFolder = null, int seed = 1, string? cacheFolder = null)
        : base(cacheFolder)
    {
        Hands = new Hands(this);
        _registerContent = registerContent;
        _nextSeed = seed;
        _ownsFolder = dataFolder is null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory($"{Application.Name}-").FullName;
        Start(DataFolder);
    }

    public string DataFolder { get; }

    /// <summary>What the player does, wherever that is on the screen.</summary>
    public Hands Hands { get; }

    /// <summary>Warnings and errors, without those that <see cref="IsUsual"/> knows.</summary>
    public IReadOnlyList<LogEntry> Problems => _problems;

    /// <summary>Tells which warnings come at every start.</summary>
    [NeedsNoReset]
    public static Predicate<LogEntry> IsUsual { get; set; } = static _ => false;

    public IEnumerable<string> Errors => _problems.Where(IsError).Select(entry => entry.Message);

    /// <summary>Web pages that the game showed to the player.</summary>
    public List<string> OpenedPages { get; } = [];

    /// <summary>The notices that the player was shown outside of the window, and "" whenever one was taken away.</summary>
    public List<string> ShownNotices { get; } = [];

    /// <exception cref="InvalidOperationException">The log has an error. The message says what failed first, and where.</exception>
    public void AssertNoErrors(string during = "")
    {
        LogEntry[] errors = [.. _problems.Where(IsError)];
        if (errors.Length == 0)
            return;
        string others =
            errors.Length == 1
                ? ""
                : $"\n{errors.Length - 1} more, such as:\n{string.Join('\n', errors.Select(error => error.Message).Distinct().Skip(1).Take(5))}";
        throw new InvalidOperationException(
            $"{during}{(during.Length > 0 ? ": " : "")}{errors[0].Message}\n{errors[0].StackTrace}{others}"
        );
    }

    public override void Register() => _registerContent();

    public void Advance(double seconds)
    {
        for (int frames = (int)Math.Round(seconds / FrameSeconds); frames > 0; frames--)
            Frame();
    }

    public void Frame() => Hands.Frame();

    /// <summary>Runs the game until the condition holds. False when the time ran out first.</summary>
    public bool AdvanceUntil(Func<bool> condition, double maxSeconds = 30)
    {
        double end = Clock.RealTime + maxSeconds;
        while (!condition())
        {
            if (Clock.RealTime > end)
                return false;
            Frame();
        }
        return true;
    }

    /// <summary>
    /// Taps an element by its object's name, or the end of its path such as "Shop/Close", where the player would, and not before the player
    /// has seen it.
    /// </summary>
    /// <exception cref="InvalidOperationException">There is no such element, or something else lies over it.</exception>
    public void Tap(string element)
    {
        do Hands.MoveTo(Touchable(element));
        while (InterfaceEvents.IsTooNew);
        TapAt(Touchable(element));
    }

    /// <summary>Drags one element onto another.</summary>
    /// <exception cref="InvalidOperationException">One of them is missing, or something else lies over it.</exception>
    public void Drag(string element, string onto, double seconds = 0.3) => DragFromTo(Touchable(element), Touchable(onto), seconds);

    /// <summary>The middle of an element, in window pixels from the lower left.</summary>
    /// <exception cref="InvalidOperationException">There is no such element.</exception>
    public Vector2 MiddleOf(string element) => Elements.MiddleOf(Find(element));

    /// <inheritdoc cref="Hands.Tap"/>
    public void TapAt(Vector2 position) => Hands.Tap(position);

    /// <inheritdoc cref="Hands.Drag"/>
    public void DragFromTo(Vector2 from, Vector2 to, double seconds = 0.3) => Hands.Drag(from, to, seconds);

    /// <summary>Turns the mouse wheel where the pointer is; up is positive.</summary>
    public void Scroll(float steps) => Hands.Frame(scroll: steps);

    /// <inheritdoc cref="Hands.Press"/>
    public void Press(Key key, double seconds = 0) => Hands.Press(key, seconds);

    public void Type(string text) => Hands.Frame(typed: text);

    public void Resize(int width, int height) => Screen.Resize(width, height);

    /// <summary>The player quits and starts the game again after some time, with the same data folder.</summary>
    public void Restart(TimeSpan away = default)
    {
        _start = DeviceClock.UtcNow + away;
        Restart(DataFolder);
    }

    /// <summary>The game ends without a word after a frame, and the player starts it again after some time.</summary>
    public void Kill(TimeSpan away = default)
    {
        _start = DeviceClock.UtcNow + away;
        Start(DataFolder);
    }

    /// <summary>Somebody else starts the game for the first time.</summary>
    public void StartAnew()
    {
        Quit();
        DeleteData();
        _start = FirstStart;
        Start(DataFolder);
    }

    /// <summary>The player puts the game away for some time.</summary>
    public void PutAway(TimeSpan away)
    {
        SetPaused(true);
        DeviceClock.Simulate(DeviceClock.UtcNow + away);
        Frame();
        SetPaused(false);
    }

    Task<bool> INoticeBoard.Show(string title, string text)
    {
        ShownNotices.Add(title);
        return Task.FromResult(true);
    }

    Task INoticeBoard.TakeAway()
    {
        ShownNotices.Add("");
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        Log.Written -= Remember;
        StaticState.Reset();
        if (_ownsFolder && Directory.Exists(DataFolder))
            DeleteData();
    }

    protected override void Prepare()
    {
        DeviceClock.Simulate(_start);
        Application.SystemLanguage = "en";
        Application.ShowPage = OpenedPages.Add;
        Notices.Board = this;
        // Each start has its own random numbers, the same in every run.
        SharedRandom.Seed(_nextSeed++);
        Log.Written += Remember;
        TemplateCheck.IsOn = true;
    }

    private void DeleteData()
    {
        Cache.Close();
        Directory.Delete(DataFolder, recursive: true);
    }

    private static Vector2 Touchable(string element)
    {
        var found = Find(element);
        var middle = Elements.MiddleOf(found);
        if (Elements.CanReach(found))
            return middle;
        throw new InvalidOperationException(
            HitTest.Foremost(middle) is { } cover ? $"\"{element}\" lies under {cover.Path}" : $"\"{element}\" takes no touches"
        );
    }

    private static InterfaceRect Find(string element) =>
        Elements.Find(element) ?? throw new InvalidOperationException($"There is no element \"{element}\" to touch");

    private static bool IsError(LogEntry entry) => entry.Level >= LogLevel.Error;

    private void Remember(LogEntry entry)
    {
        if (entry.Level != LogLevel.Info && !IsUsual(entry))
            lock (_problems)
                _problems.Add(entry);
    }
}
