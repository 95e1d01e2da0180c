using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Shows where the time of a frame goes. The profiler runs as long as this is shown.</summary>
public sealed class FrameTimeOverlay : Component
{
    private const int LineCount = 14;
    private const float LeastMilliseconds = 0.005f;
    private const string Triangles = "triangles";
    private const string Draws = "draws";

    public Label Rate = null!;
    public Label Note = null!;

    /// <summary>One for each part of the platform.</summary>
    public SectionRow[] Sections = null!;

    /// <summary>Shows for how long the collection of garbage held up everything else.</summary>
    public SectionRow Memory = null!;

    /// <summary>Shows the counters, and the classes whose objects take the most time.</summary>
    public Label Classes = null!;
    public Label ClassTimes = null!;

    private readonly FrameRateTracker _rate = new();
    private TimeSpan _pauses;
    private long _newBytes;

    protected override void OnEnabled()
    {
        Profiler.IsOn = true;
        _rate.Reset();
        StartReading();
    }

    protected override void OnDisabled() => Profiler.IsOn = false;

    protected override void OnLateUpdate()
    {
        if (!_rate.Update())
            return;
        Show();
        StartReading();
    }

    private void StartReading() => (_pauses, _newBytes) = (GC.GetTotalPauseDuration(), GC.GetTotalAllocatedBytes());

    private void Show()
    {
        var parts = Profiler.Frame.Parts;
        Rate.Text = $"{_rate.CurrentFps:0}";
        Note.Text = $"""
            FPS   {parts.Sum(static part => part.Milliseconds):0.0} ms
            {Profiler.Frame.CountOf(Triangles) / 1000:N0}k triangles, {Profiler.Frame.CountOf(Draws)} draws
            {(GC.GetTotalAllocatedBytes() - _newBytes) / _rate.FrameCount / 1024.0:0.0} KB new in a frame
            """;
        foreach (var row in Sections)
            row.Show(parts.FirstOrDefault(part => part.Name == row.Name)?.Milliseconds ?? 0);
        Memory.Show((float)(GC.GetTotalPauseDuration() - _pauses).TotalMilliseconds / _rate.FrameCount);
        ShowClasses(parts);
    }

    private void ShowClasses(IEnumerable<ProfilerSection> parts)
    {
        var counts = from section in parts from count in section.Counts where count.Key is not (Triangles or Draws) select (Name: count.Key, Number: $"{count.Value}");
        var times = from line in LinesOf(parts.SelectMany(static part => part.Parts), indent: "") select (line.Name, Number: $"{line.Milliseconds:0.00}");
        var lines = counts.Concat(times).Take(LineCount).ToArray();
        Classes.Text = lines.Select(static line => line.Name).StringJoin("\n");
        ClassTimes.Text = lines.Select(static line => line.Number).StringJoin("\n");
    }

    /// <summary>The costliest section comes first, each with the sections inside it.</summary>
    private static IEnumerable<(string Name, float Milliseconds)> LinesOf(IEnumerable<ProfilerSection> sections, string indent) =>
        from section in sections.GroupBy(static section => section.Name)
        let milliseconds = section.Sum(static part => part.Milliseconds)
        where milliseconds >= LeastMilliseconds
        orderby milliseconds descending
        from line in LinesOf(section.SelectMany(static part => part.Parts), indent + "    ").Prepend((indent + section.Key, milliseconds))
        select line;
}
