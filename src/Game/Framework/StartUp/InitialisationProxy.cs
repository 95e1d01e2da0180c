using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>Runs another component as a start-up job.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private const string LogTag = "[InitialisationProxy] ";

    public Component? TargetScript;

    private ITarget? _target;

    public interface ITarget
    {
        InitialisationState InitialisationState { get; set; }

        void OnStartInitialising();

        InitialisationState OnUpdateInitialising();
    }

    protected override void OnCreated()
    {
        _target = TargetScript as ITarget;
        if (!_target.Exists())
        {
            Log.Error($"{LogTag}Target script '{TargetScript}' does not implement ITarget interface", this);
            return;
        }
        _target.InitialisationState = InitialisationState.WaitingToStart;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        if (_target.Exists())
            _target.InitialisationState = InitialisationState.Finished;
        base.OnDestroyed();
    }

    protected override void StartInitialising()
    {
        _target!.OnStartInitialising();
        CurrentState = _target.InitialisationState;
    }

    protected override InitialisationState UpdateInitialisation() => _target!.OnUpdateInitialising();
}
