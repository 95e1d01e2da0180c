using System.Diagnostics;
using System.Text;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Diagnostics;

/// <summary>
/// Measures where the time of a frame goes, in sections that may lie inside each other:
/// <c>using (Profiler.Measure("Physics"))</c>. Off, a section costs one question. Only for the main thread.
/// </summary>
public static class Profiler
{
    private static ProfilerSection _current = new(Root, parent: null);
    private static long _frameStart;

    private const string Root = "root";

    static Profiler() =>
        StaticState.OnReset(static () =>
        {
            IsOn = false;
            ShowsSums = true;
            Restart();
        });

    public static bool IsOn
    {
        get;
        set
        {
            if (value && !field)
                Restart();
            field = value;
        }
    }

    /// <summary>For work that is done several times in a frame, texts show the time of all runs, or else that of the last one.</summary>
    public static bool ShowsSums { get; set; } = true;

    /// <summary>The section around all others. Time that none of them accounts for was mostly spent waiting for the display.</summary>
    public static ProfilerSection Frame { get; private set; } = _current;

    /// <summary>Begins a section, which ends when the result is disposed.</summary>
    /// <param name="firstStep">The first of several steps that follow each other, see <see cref="Split"/>.</param>
    /// <param name="isLogged">Writes the section into the log when it ends.</param>
    public static Measurement Measure(string section, string firstStep = "", bool isLogged = false)
    {
        if (!IsOn)
            return default;
        var begun = _current = _current.Begin(section);
        if (firstStep.Length > 0)
            _current = _current.Begin(firstStep, isStep: true);
        return new Measurement(begun, isLogged);
    }

    /// <summary>Ends the step that runs, and begins the next one of the same section.</summary>
    public static void Split(string nextStep)
    {
        if (IsOn && _current.IsStep)
            _current = _current.End().Begin(nextStep, isStep: true);
    }

    /// <summary>Adds to the number of things that the running section has done.</summary>
    public static void Count(string things, int count)
    {
        if (IsOn)
            _current.Count(things, count);
    }

    /// <summary>Sets the number of things that the running section has.</summary>
    public static void Set(string things, int number)
    {
        if (IsOn)
            _current.Set(things, number);
    }

    /// <summary>Writes down the last frame: a line for each section, in the order in which they began, and for each number in it.</summary>
    public static string Dump()
    {
        var text = new StringBuilder();
        Frame.Dump(text);
        return $"{text}";
    }

    internal static void NextFrame()
    {
        if (!IsOn)
            return;
        if (_current != Frame)
            Log.Warning("[DebugProfiler] Finalize error");
        _current = Frame;
        long now = Stopwatch.GetTimestamp();
        Frame.Finish(now - _frameStart);
        _frameStart = now;
    }

    private static void Restart()
    {
        Frame = _current = new ProfilerSection(Root, parent: null);
        _frameStart = Stopwatch.GetTimestamp();
    }

    public readonly ref struct Measurement(ProfilerSection? section, bool isLogged)
    {
        public void Dispose()
        {
            if (section is null)
                return;
            if (_current.IsStep && _current != section)
                _current.End();
            _current = section.End();
            if (!isLogged)
                return;
            var text = new StringBuilder();
            section.Dump(text, isRunning: true);
            foreach (string line in $"{text}".TrimEnd().Split('\n'))
                Log.Info(line);
        }
    }
}
