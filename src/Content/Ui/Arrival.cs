using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>A movement of its own that an element makes whenever it appears.</summary>
internal sealed class Arrival : Component
{
    public float Seconds;

    /// <summary>Poses the element; called with the progress from 0 to 1.</summary>
    public Action<float> Pose = null!;

    private float _time;

    protected override void OnEnabled()
    {
        _time = 0;
        Pose(0);
    }

    protected override void OnUpdate()
    {
        if (_time >= Seconds)
            return;
        _time += Clock.UnscaledDelta;
        Pose(Scalars.Clamp01(_time / Seconds));
    }
}

internal static class Arrivals
{
    public static void Arrive(this InterfaceRect element, float seconds, Action<float> pose)
    {
        var arrival = element.Object.Add<Arrival>();
        (arrival.Seconds, arrival.Pose) = (seconds, pose);
    }
}
