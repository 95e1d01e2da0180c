namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>One kind of story that the cameras follow.</summary>
internal abstract class State
{
    public PoIController Controller { protected get; set; } = null!;

    public virtual void OnEnter() { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnExit() { }

    public virtual void OnPoIRegistered(PoI poi) { }

    public virtual void OnPoIUnregistered(PoI poi) { }

    public virtual void OnMostInterestingPoIChanged(PoI poi) { }

    protected void SwitchTo(State state) => Controller.SetState(state);
}
