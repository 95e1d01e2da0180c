namespace Quennarvolt.Platform.Timing;

/// <summary>Something a routine can yield to wait for. Yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Whether the wait is over. A routine asks once per frame, after the updates.</summary>
    public abstract bool IsOver { get; }

    /// <summary>Waits until this frame was drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Waits for seconds of scaled game time.</summary>
    public static Wait Seconds(double seconds) => new Until(seconds, isUnscaled: false);

    /// <summary>Waits for seconds of <see cref="Clock.UnscaledTime"/>; 0 still waits for the next frame.</summary>
    public static Wait UnscaledSeconds(double seconds) => new Until(seconds, isUnscaled: true);

    public static Wait While(Func<bool> condition) => new Condition(condition, waitsWhile: true);

    public static Wait For(Func<bool> condition) => new Condition(condition, waitsWhile: false);

    /// <summary>The same wait, which also ends as soon as something else is so.</summary>
    public Wait Or(Func<bool> isEnough) => For(() => isEnough() || IsOver);

    private sealed class FrameEnd : Wait
    {
        public override bool IsOver => true;
    }

    private sealed class Until(double seconds, bool isUnscaled) : Wait
    {
        private readonly double _end = (isUnscaled ? Clock.UnscaledTime : Clock.Time) + seconds;

        public override bool IsOver => (isUnscaled ? Clock.UnscaledTime : Clock.Time) >= _end;
    }

    private sealed class Condition(Func<bool> condition, bool waitsWhile) : Wait
    {
        public override bool IsOver => condition() != waitsWhile;
    }
}
