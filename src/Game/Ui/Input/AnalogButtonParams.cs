using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>How a button's value rises while it is down and falls when it is up.</summary>
[Designer]
public sealed class AnalogButtonParams
{
    /// <summary>Seconds from 0 to 1.</summary>
    public float _pDownTime { get; set; }

    public float _pUpTime { get; set; }

    /// <summary>From the share of that time to the value.</summary>
    public Curve _pDownCurve { get; set; } = new();

    public Curve _pUpCurve { get; set; } = new();

    public void CopyFrom(AnalogButtonParams src)
    {
        (_pDownTime, _pUpTime) = (src._pDownTime, src._pUpTime);
        (_pDownCurve, _pUpCurve) = (src._pDownCurve, src._pUpCurve);
    }
}
