using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Shows where the time of a frame goes. The profiler runs as long as this is shown.</summary>
public sealed class FrameTimeOverlay : Component
{
    private const string Triangles = "triangles";
    private const string Draws = "draws";

    public Label Rate = null!;
    public Label Note = null!;

    /// <summary>One for each part of the platform.</summary>
    public SectionRow[] Sections = null!;

    /// <summary>Shows for how long the collection of garbage held up everything else.</summary>
    public SectionRow Memory = null!;

    /// <summary>Columns with all sections of the last frame, each below the one around it. What has no room in one goes on in the next.</summary>
    public Label[] Tree = null!;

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
        if (Tree[0].Object.IsActiveInHierarchy)
            ShowTree();
        if (!_rate.Update())
            return;
        Show();
        StartReading();
    }

    private void StartReading() => (_pauses, _newBytes) = (GC.GetTotalPauseDuration(), GC.GetTotalAllocatedBytes());

    private void ShowTree()
    {
        string[] lines = Profiler.Dump().Split('\n');
        int fitting = (int)(Tree[0].Rect.Height / (Tree[0].Style.Size * Tree[0].Style.LineHeight));
        for (int i = 0; i < Tree.Length; i++)
            Tree[i].Text = string.Join('\n', lines.Skip(i * fitting).Take(fitting));
    }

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
    }
}
