using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>Lets another component of its object be a job of the start-up queue.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private const string LogTag = "[InitialisationProxy] ";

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

    /// <summary>Without a target it never joins the queue.</summary>
    protected override void OnCreated()
    {
        if (Get<ITarget>() is null)
            Log.Error($"{LogTag}Target script '{Name}' does not implement ITarget interface", this);
        else
            base.OnCreated();
    }

    protected override void StartInitialising() => CurrentState = Target.StartInitialising();

    protected override InitialisationState UpdateInitialisation() =>
        CurrentState == InitialisationState.Finished ? CurrentState : Target.UpdateInitialisation();
}
