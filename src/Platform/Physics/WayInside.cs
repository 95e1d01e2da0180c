namespace Quennarvolt.Platform.Physics;

/// <summary>The part of a straight way on which something is inside, narrowed by one limit after the other.</summary>
internal struct WayInside(float length)
{
    public float Start { get; private set; }

    public float End { get; private set; } = length;

    /// <summary>Keeps only where a value that changes evenly stays between plus and minus the reach.</summary>
    /// <param name="value">The value at the start of the way.</param>
    /// <param name="slope">How much it changes for each unit of the way.</param>
    /// <returns>Whether anything is left.</returns>
    public bool Narrow(float value, float slope, float reach)
    {
        if (slope == 0)
            return MathF.Abs(value) <= reach;
        float a = (-reach - value) / slope;
        float b = (reach - value) / slope;
        Start = float.MaxNative(Start, float.MinNative(a, b));
        End = float.MinNative(End, float.MaxNative(a, b));
        return Start <= End;
    }
}
