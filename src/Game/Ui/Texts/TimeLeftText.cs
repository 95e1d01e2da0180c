using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Tells on its label how long something still lasts, second by second.</summary>
public sealed class TimeLeftText : Component
{
    public Func<TimeSpan> TimeLeft = null!;

    /// <summary>With a place for the time.</summary>
    public string Format = "{0}";

    /// <summary>Of the last hour; none if it is counted like all others.</summary>
    public Color? ColourOfLastHour;

    private double _nextUpdate;

    protected override void OnEnabled() => Show();

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= _nextUpdate)
            Show();
    }

    private void Show()
    {
        _nextUpdate = Clock.RealTime + 1;
        var left = TimeLeft();
        var label = Get<Label>()!;
        label.Text = string.Format(Format, $"{(int)left.TotalHours:00}:{left:mm\\:ss}");
        if (ColourOfLastHour is { } colour && left < TimeSpan.FromHours(1))
            label.Color = colour;
    }
}
