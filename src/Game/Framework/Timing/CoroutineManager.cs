using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>Runs the routines that must outlive the scene in which they were started.</summary>
public sealed class CoroutineManager : OneOnDemand<CoroutineManager>
{
    public CoroutineManager() => AllowBeingDestroyed = true;

    protected override void OnInitialise() => Object.Name = nameof(CoroutineManager);
}
