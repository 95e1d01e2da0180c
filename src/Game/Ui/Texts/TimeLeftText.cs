using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Shows on its label how long something still lasts, second by second.</summary>
public sealed class TimeLeftText : Component
{
    public Func<TimeSpan> TimeLeft = null!;

    /// <summary>Text around the time, which takes the place of {0}.</summary>
    public string Format = "{0}";

    /// <summary>Colour of the text in the last hour. Null: it doesn't change.</summary>
    public Color? ColorOfLastHour;

    /// <summary>Hidden while nothing lasts.</summary>
    public FadeGroup? Ground;

    private TimeSpan? _shown;

    protected override void OnEnabled()
    {
        _shown = null;
        Show();
    }

    protected override void OnUpdate() => Show();

    private void Show()
    {
        // Rounded up to full seconds: the display begins with the whole time, and 0 means that it is over.
        var left = TimeSpan.FromSeconds(Math.Ceiling(TimeLeft().TotalSeconds));
        if (left == _shown)
            return;
        _shown = left;
        var label = Get<Label>()!;
        if (Ground)
            Ground.Alpha = left > TimeSpan.Zero ? 1 : 0;
        label.Text = string.Format(Format, left.ToStringDHMS(includeZeros: true));
        if (ColorOfLastHour is { } color && left < TimeSpan.FromHours(1))
            label.Color = color;
    }
}
