using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>
/// Draws a bar for each of the last frames. Its bright part is work, the rest was spent waiting for the display. A frame whose
/// bar reaches the line has just taken the time that it has at 60 frames a second.
/// </summary>
public sealed class FrameGraph : Graphic
{
    private const int FrameCount = 110;

    /// <summary>The graph is drawn only so often, because drawing takes time that it would show itself.</summary>
    private const int FramesBetweenPictures = 6;

    /// <summary>Height of the line, as a share of the graph's.</summary>
    private const float BudgetLine = 0.67f;

    /// <summary>Displays are never quite exact, so frames may take a little longer.</summary>
    private const float Tolerance = 1.2f;

    public Color Work;
    public Color Waiting;
    public Color TooLong;
    public Color Line;

    private readonly (float Work, float All)[] _frames = new (float, float)[FrameCount];
    private int _next;

    protected override void OnUpdate()
    {
        _frames[_next] = (Profiler.Frame.Parts.Sum(static part => part.LastMilliseconds), Profiler.Frame.LastMilliseconds);
        _next = (_next + 1) % FrameCount;
        if (_next % FramesBetweenPictures == 0)
            MarkContentChanged();
    }

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        float width = area.Width / FrameCount;
        float unit = area.Height * BudgetLine / SectionRow.BudgetMilliseconds;
        for (int i = 0; i < FrameCount; i++)
        {
            var (work, all) = _frames[(_next + i) % FrameCount];
            bool isTooLong = all > SectionRow.BudgetMilliseconds * Tolerance;
            PaintBar(all, isTooLong ? TooLong : Waiting);
            PaintBar(work, Work);

            void PaintBar(float milliseconds, Color color) =>
                painter.Box(
                    new Rect(area.X + i * width, area.Y, width - 1, MathF.Min(area.Height, milliseconds * unit)),
                    new BoxPaint(color, color, Radius: 0)
                );
        }
        painter.Box(new Rect(area.X, area.Y + area.Height * BudgetLine, area.Width, 1.5f), new BoxPaint(Line, Line, Radius: 0));
    }
}
