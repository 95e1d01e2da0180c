using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>How a button's value rises while it is down and falls when it is up.</summary>
[Designer]
public sealed class AnalogButtonParams
{
    /// <summary>Seconds in which the value rises from 0 to 1.</summary>
    public float DownTime { get; set; }

    public float UpTime { get; set; }

    /// <summary>Gives the value for the share of that time that has passed.</summary>
    public Curve DownCurve { get; set; } = new();

    public Curve UpCurve { get; set; } = new();

    public void CopyFrom(AnalogButtonParams src)
    {
        (DownTime, UpTime) = (src.DownTime, src.UpTime);
        (DownCurve, UpCurve) = (src.DownCurve, src.UpCurve);
    }
}
