using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Zooms like somebody who holds the camera: every few seconds it drifts to another value.</summary>
public sealed class ZoomDrift
{
    private const float ChangePerSecond = 1.25f;

    private float _goal = 1;
    private float _untilNext = NextInterval;

    private static float NextInterval => CameraRandom.Source.Range(1f, 3f);

    /// <summary>Factor on the field of view.</summary>
    public float Factor { get; private set; } = 1;

    public void ChooseGoal() => _goal = CameraRandom.Source.Range(0.8f, 1.2f);

    /// <param name="isHeld">Whether to choose no new value, so that the zoom comes to rest.</param>
    public void Advance(float seconds, bool isHeld)
    {
        if (!isHeld)
            _untilNext -= seconds;
        if (_untilNext < 0)
        {
            ChooseGoal();
            _untilNext = NextInterval;
        }
        Factor = Scalars.MoveTowards(Factor, _goal, ChangePerSecond * seconds);
    }
}
