using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>Runs the routines that must outlive the scene in which they were started.</summary>
public sealed class LastingRoutines : OneOnDemand<LastingRoutines>
{
    public LastingRoutines() => AllowBeingDestroyed = true;

    protected override void OnInitialise() => Object.Name = nameof(LastingRoutines);
}
