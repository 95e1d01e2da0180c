using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>Lets another component of its object be a job of the start-up queue.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private ITarget Target => Get<ITarget>()!;

    public interface ITarget
    {
        /// <summary>Returns the new state. If that is still WaitingToStart, this is called again in the next frame.</summary>
        InitialisationState StartInitialising();

        /// <summary>Called in each frame until it returns Finished.</summary>
        InitialisationState UpdateInitialisation() => InitialisationState.Finished;
    }

    /// <summary>Whether the component is a job of the start-up queue in this way.</summary>
    public static bool IsProxied(Component component) => component.Get<InitialisationProxy>() is { } proxy && ReferenceEquals(proxy.Target, component);

    protected override void StartInitialising() => CurrentState = Target.StartInitialising();

    protected override InitialisationState UpdateInitialisation() =>
        CurrentState == InitialisationState.Finished ? CurrentState : Target.UpdateInitialisation();
}
