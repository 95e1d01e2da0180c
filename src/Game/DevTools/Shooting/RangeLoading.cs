using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>The range is loading for as long as the start-up takes, but never so short that it would only flash up.</summary>
public sealed class RangeLoading : InitialisationObject
{
    private const double LeastSeconds = 4;

    private double _began;

    protected override void OnCreated()
    {
        base.OnCreated();
        _began = Clock.Time;
    }

    protected override void StartInitialising() => CurrentState = InitialisationState.Initialising;

    protected override InitialisationState UpdateInitialisation() =>
        Clock.Time - _began < LeastSeconds ? InitialisationState.Initialising : InitialisationState.Finished;
}
