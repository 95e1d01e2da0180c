using OrvikEngine;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App;

/// <summary>One job of the start-up queue, which it joins when it is created.</summary>
public abstract class InitialisationObject : Component, JobManager.IJob
{
    /// <summary>The jobs that this one waits for.</summary>
    public List<InitialisationObject> _initDepends = [];

    protected InitialisationState _currentState;

    public InitialisationState _pInitialisationState => _currentState;

    string JobManager.IJob._pName => Name;

    bool JobManager.IJob._pIsFinished => _currentState == InitialisationState.FINISHED;

    bool JobManager.IJob.Start()
    {
        startInitialising();
        return _currentState != InitialisationState.WAITING_TO_START;
    }

    void JobManager.IJob.Update() => _currentState = updateInitialisation();

    protected override void OnCreated()
    {
        InitialisationFacade._pInstance.addToQueue(this);
        _currentState = InitialisationState.WAITING_TO_START;
    }

    protected override void OnDestroyed()
    {
        _currentState = InitialisationState.FINISHED;
        if (InitialisationFacade._pExists)
            InitialisationFacade._pInstance.removeFromQueue(this);
    }

    /// <summary>Does the work and sets the state to INITIALISING or FINISHED; left at WAITING_TO_START it is asked again in the next frame.</summary>
    protected virtual void startInitialising() { }

    /// <summary>One step per frame; returns the state after it.</summary>
    protected virtual InitialisationState updateInitialisation() => _currentState;
}
