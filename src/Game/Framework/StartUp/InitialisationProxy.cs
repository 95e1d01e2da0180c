using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App;

/// <summary>Runs another component as a start-up job.</summary>
public sealed class InitialisationProxy : InitialisationObject
{
    private const string LOG_TAG = "[InitialisationProxy] ";

    public Component? _targetScript;

    private ITarget? _target;

    public interface ITarget
    {
        InitialisationState _pInitialisationState { get; set; }

        void OnStartInitialising();

        InitialisationState OnUpdateInitialising();
    }

    protected override void OnCreated()
    {
        _target = _targetScript as ITarget;
        if (!_target.Exists())
        {
            Log.Error($"{LOG_TAG}Target script '{_targetScript}' does not implement ITarget interface", this);
            return;
        }
        _target._pInitialisationState = InitialisationState.WAITING_TO_START;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        if (_target.Exists())
            _target._pInitialisationState = InitialisationState.FINISHED;
        base.OnDestroyed();
    }

    protected override void startInitialising()
    {
        _target!.OnStartInitialising();
        _currentState = _target._pInitialisationState;
    }

    protected override InitialisationState updateInitialisation() => _target!.OnUpdateInitialising();
}
