using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Shows on its label how long something still lasts, second by second.</summary>
public sealed class TimeLeftText : Component
{
    public Func<TimeSpan> TimeLeft = null!;

    /// <summary>Text around the time, which takes the place of {0}.</summary>
    public string Format = "{0}";

    /// <summary>Colour of the text in the last hour. Null: it doesn't change.</summary>
    public Color? ColourOfLastHour;

    /// <summary>Hidden while nothing lasts.</summary>
    public FadeGroup? Ground;

    private double _nextUpdate;

    protected override void OnEnabled() => Show();

    protected override void OnUpdate()
    {
        if (Clock.Time >= _nextUpdate)
            Show();
    }

    private void Show()
    {
        _nextUpdate = Clock.Time + 1;
        // Rounded up to full seconds: the display begins with the whole time, and 0 means that it is over.
        var left = TimeSpan.FromSeconds(Math.Ceiling(TimeLeft().TotalSeconds));
        var label = Get<Label>()!;
        if (Ground)
            Ground.Alpha = left > TimeSpan.Zero ? 1 : 0;
        label.Text = string.Format(Format, left.ToStringDHMS(includeZeros: true));
        if (ColourOfLastHour is { } colour && left < TimeSpan.FromHours(1))
            label.Color = colour;
    }
}
