using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>A number that runs to its new value instead of jumping there.</summary>
internal struct RunningNumber
{
    private const float Lambda = 0.07f;
    private const double CloseEnough = 0.0005;

    public RunningNumber() { }

    /// <summary>The number that is shown while it runs, or -1 before the first one.</summary>
    public double Shown { get; private set; } = -1;

    /// <summary>Returns true when the shown number has changed.</summary>
    public bool RunTo(double value)
    {
        if (Shown == value)
            return false;
        double way = value - Shown;
        bool arrives = Shown < 0 || Math.Abs(way) <= Math.Max(0.5, Math.Abs(value) * CloseEnough);
        Shown = arrives ? value : Shown + way * Maths.LambdaDecay(Lambda, Clock.UnscaledDelta);
        return true;
    }
}
