namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>Lets another component of its object be a job of the start-up queue.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private ITarget _target = null!;

    public interface ITarget
    {
        /// <summary>Returns the new state. If that is still WaitingToStart, this is called again in the next frame.</summary>
        InitialisationState StartInitialising();

        /// <summary>Called in each frame until it returns Finished.</summary>
        InitialisationState UpdateInitialisation() => InitialisationState.Finished;
    }

    protected override void StartInitialising()
    {
        _target = Get<ITarget>()!;
        CurrentState = _target.StartInitialising();
    }

    protected override InitialisationState UpdateInitialisation() =>
        CurrentState == InitialisationState.Finished ? CurrentState : _target.UpdateInitialisation();
}
