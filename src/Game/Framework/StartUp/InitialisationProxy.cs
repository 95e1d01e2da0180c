using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>Lets another component be a job of the start-up queue.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private const string LogTag = "[InitialisationProxy] ";

    /// <summary>The component that does the work. Without one the job never starts, and those that depend on it wait, too.</summary>
    public Component? TargetScript;

    public interface ITarget
    {
        /// <summary>Returns the new state. If that is still WaitingToStart, this is called again in the next frame.</summary>
        InitialisationState StartInitialising();

        /// <summary>Called in each frame until it returns Finished.</summary>
        InitialisationState UpdateInitialisation() => InitialisationState.Finished;
    }

    /// <summary>Whether a proxy on the component's object makes it a job of the start-up queue.</summary>
    public static bool IsProxied(Component component) =>
        component.Object.Components.OfType<InitialisationProxy>().Any(proxy => proxy.TargetScript == component);

    /// <summary>With a target that can't be a job it never joins the queue.</summary>
    protected override void OnCreated()
    {
        if (TargetScript && TargetScript is not ITarget)
            Log.Error($"{LogTag}Target script '{TargetScript}' does not implement ITarget interface", this);
        else
            base.OnCreated();
    }

    protected override void StartInitialising()
    {
        if (TargetScript.OrNone() is ITarget target)
            CurrentState = target.StartInitialising();
    }

    protected override InitialisationState UpdateInitialisation() =>
        CurrentState != InitialisationState.Finished && TargetScript.OrNone() is ITarget target
            ? target.UpdateInitialisation()
            : CurrentState;
}
