using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>One kind of story that the cameras follow.</summary>
internal abstract class State
{
    public CameraDirector Director { protected get; set; } = null!;

    public virtual void OnEnter() { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnExit() { }

    public virtual void OnRegistered(PointOfInterest poi) { }

    public virtual void OnUnregistered(PointOfInterest poi) { }

    public virtual void OnMostInterestingChanged(PointOfInterest poi) { }

    /// <summary>Logs an error if there is no point of interest, or one of another type.</summary>
    protected bool AssertType(PointOfInterest? poi, PointOfInterestType type)
    {
        if (poi?.Type == type)
            return true;
        string fault = poi is { } other ? $"is incorrect type: {other.Type} - expected: {type}" : "is null";
        Log.Error($"{GetType().Name} AssertPoIType: {nameof(poi)} {fault}");
        return false;
    }

    protected void SwitchTo(State state) => Director.SetState(state);
}
