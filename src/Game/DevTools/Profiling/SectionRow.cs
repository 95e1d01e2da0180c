using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Shows a section of the frame with a bar and its time.</summary>
/// <param name="bar">Its first width stands for a whole frame at 60 frames a second.</param>
[Designer]
public sealed class SectionRow(string name, InterfaceRect bar, Label time)
{
    public const float BudgetMilliseconds = TimeSpan.MillisecondsPerSecond / Clock.ReferenceFrameRate;

    private readonly float _fullWidth = bar.Width;

    public string Name => name;

    public void Show(float milliseconds)
    {
        time.Text = $"{milliseconds:0.0}";
        bar.SizeDelta = new Vector2(Math.Clamp(milliseconds / BudgetMilliseconds, 0.02f, 1) * _fullWidth, bar.SizeDelta.Y);
    }
}
