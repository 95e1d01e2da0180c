using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>The zoom of somebody who films by hand: every few seconds it moves to another value.</summary>
public sealed class ZoomDrift
{
    private const float ChangePerSecond = 1.25f;

    /// <summary>A race must not run differently because of a camera.</summary>
    private static readonly RandomSource Chance = new(1);

    private float _goal = 1;
    private float _untilNext = NextInterval;

    private static float NextInterval => Chance.Range(1f, 3f);

    /// <summary>Of the field of view.</summary>
    public float Factor { get; private set; } = 1;

    /// <param name="isHeld">It comes to rest where it is going.</param>
    public void Advance(float seconds, bool isHeld)
    {
        if (!isHeld)
            _untilNext -= seconds;
        if (_untilNext < 0)
            (_goal, _untilNext) = (Chance.Range(0.8f, 1.2f), NextInterval);
        Factor = Scalars.MoveTowards(Factor, _goal, ChangePerSecond * seconds);
    }
}
