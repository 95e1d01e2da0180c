using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>One job of the start-up queue, which it joins when it is created.</summary>
public abstract class InitialisationObject : Component, JobRunner.IJob
{
    private const string LogTag = "[InitialisationObject] ";

    /// <summary>The jobs that this one waits for.</summary>
    public List<InitialisationObject> InitDepends = [];

    protected InitialisationState CurrentState;

    private double _startTime;

    public InitialisationState InitialisationState => CurrentState;

    string JobRunner.IJob.Name => Name;

    bool JobRunner.IJob.IsFinished => CurrentState == InitialisationState.Finished;

    bool JobRunner.IJob.Start()
    {
        _startTime = Clock.RealTime;
        StartInitialising();
        return CurrentState != InitialisationState.WaitingToStart;
    }

    void JobRunner.IJob.Update() => CurrentState = UpdateInitialisation();

    /// <summary>Makes this job wait for another one. It has to be called before the job joins the queue.</summary>
    public void AddInitialisationDependency(InitialisationObject newDep)
    {
        if (CurrentState == InitialisationState.Finished)
            Log.Warning(LogTag + "Adding dependency: New dependency will have no effect because initialisaion has already finished", this);
        if (!InitDepends.Contains(newDep))
            InitDepends.Add(newDep);
    }

    protected override void OnCreated()
    {
        StartUpQueue.Instance.AddToQueue(this);
        CurrentState = InitialisationState.WaitingToStart;
    }

    protected override void OnDestroyed()
    {
        CurrentState = InitialisationState.Finished;
        if (StartUpQueue.Exists)
            StartUpQueue.Instance.RemoveFromQueue(this);
    }

    /// <summary>
    /// Does the work and sets the state to Initialising or Finished. If the state stays WaitingToStart, this is called again in
    /// the next frame.
    /// </summary>
    protected virtual void StartInitialising() { }

    /// <summary>
    /// Whether so many seconds have passed since the work began. Jobs that wait for an answer from outside finish then: the queue itself
    /// would wait for ever.
    /// </summary>
    /// <param name="seconds">0 or below: the job waits as long as it takes.</param>
    protected bool HasTaken(double seconds) => seconds > 0 && Clock.RealTime > _startTime + seconds;

    /// <summary>Called in each frame. Returns the new state.</summary>
    protected virtual InitialisationState UpdateInitialisation() => CurrentState;
}
