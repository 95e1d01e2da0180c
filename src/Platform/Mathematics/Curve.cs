namespace Quennarvolt.Platform.Mathematics;

/// <summary>A point of a curve with its slopes before and behind it.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

public enum CurveEnd
{
    Clamp,
    Loop,
    PingPong,
}

/// <summary>A value over time through smooth keys.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    private readonly CurveKey[] _keys = [.. keys.OrderBy(key => key.Time)];

    public CurveEnd Ends { get; init; }

    public float StartTime => _keys.Length == 0 ? 0 : _keys[0].Time;

    public float EndTime => _keys.Length == 0 ? 0 : _keys[^1].Time;

    /// <summary>A straight line between two points.</summary>
    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        float slope = startTime == endTime ? 0 : (endValue - startValue) / (endTime - startTime);
        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>A smooth step that is level at both ends.</summary>
    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    /// <summary>A cubic curve that begins level and ends steep.</summary>
    public static Curve EaseIn(float from, float to, float seconds) =>
        new(new CurveKey(0, from), new CurveKey(seconds, to, SlopeIn: 3 * (to - from) / seconds));

    /// <summary>A cubic curve that begins steep and ends level.</summary>
    public static Curve EaseOut(float from, float to, float seconds) =>
        new(new CurveKey(0, from, SlopeOut: 3 * (to - from) / seconds), new CurveKey(seconds, to));

    /// <summary>The curve with its last key put there, and none behind it. One with a single key stays as it is.</summary>
    public Curve EndingAt(float time, float value) =>
        _keys.Length < 2
            ? this
            : new([
                .. _keys[..^1].Select(key => key with { Time = MathF.Min(key.Time, time) }),
                _keys[^1] with
                {
                    Time = time,
                    Value = value,
                },
            ])
            {
                Ends = Ends,
            };

    public float At(float time)
    {
        if (_keys.Length == 0)
            return 0;
        time = Fold(time);
        if (time <= StartTime)
            return _keys[0].Value;
        if (time >= EndTime)
            return _keys[^1].Value;
        int next = 1;
        while (_keys[next].Time <= time)
            next++;
        return Between(_keys[next - 1], _keys[next], time);
    }

    private static float Between(CurveKey a, CurveKey b, float time)
    {
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value
            + (t3 - 2 * t2 + t) * length * a.SlopeOut
            + (3 * t2 - 2 * t3) * b.Value
            + (t3 - t2) * length * b.SlopeIn;
    }

    private float Fold(float time)
    {
        float length = EndTime - StartTime;
        if (Ends == CurveEnd.Clamp || length <= 0)
            return time;
        float offset = time - StartTime;
        return StartTime + (Ends == CurveEnd.Loop ? Scalars.Repeat(offset, length) : Scalars.PingPong(offset, length));
    }
}
