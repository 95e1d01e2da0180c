using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>
/// The start-up queue: runs the start-up objects of all scenes in the order of their dependencies. Objects of scenes that
/// are loaded later join it, too.
/// </summary>
public sealed class StartUpQueue : OneOnDemand<StartUpQueue>, JobRunner.IOwner
{
    /// <summary>Objects whose names begin with a dotted number wait for the object with the number before.</summary>
    public bool OrderByNumberPrefix;

    private readonly List<InitialisationObject> _objects = [];
    private JobRunner? _jobs;
    private double _queueStartTime;

    /// <summary>Raised whenever the last job has finished. Later scenes can bring new ones.</summary>
    public AutoEvent Finished { get; } = new();

    public bool HasFinished => _jobs is not { HasAllJobsFinished: false };

    string JobRunner.IOwner.Name => "InitialisationFacade";

    /// <summary>No job starts before all children of the queue have joined it with their dependencies.</summary>
    bool JobRunner.IOwner.CanStartJobs => _queueStartTime > 0;

    public void AddToQueue(InitialisationObject startUpObject)
    {
        if (!_objects.Contains(startUpObject))
        {
            _objects.Add(startUpObject);
            if (OrderByNumberPrefix)
                OrderByNumber();
        }
        if (_jobs is null)
            return;
        Log.Step($"Added new init job [{startUpObject.Name}]");
        _jobs.RegisterJob(startUpObject, enable: false);
        foreach (var dependency in startUpObject.InitDepends)
            if (dependency)
                _jobs.AddDependency(startUpObject, dependency);
        _jobs.EnableJob(startUpObject);
    }

    public void RemoveFromQueue(InitialisationObject startUpObject)
    {
        _jobs?.UnregisterJob(startUpObject);
        _objects.Remove(startUpObject);
    }

    protected override void OnInitialise()
    {
        _jobs = new JobRunner(this);
        _jobs.JobStarting += static job => Log.Step($"Starting job '{job.Name}'");
        _jobs.JobStarted += static job => Log.Step($"Job '{job.Name}' started");
        _jobs.JobFinished += static job => Log.Step($"Job '{job.Name}' finished");
        _jobs.AllJobsFinished += OnAllJobsFinished;
    }

    protected override void OnStart()
    {
        _queueStartTime = Clock.RealTime;
        foreach (var child in Transform.Children.ToArray())
            if (child.Get<InitialisationObject>() is { } startUpObject)
                AddToQueue(startUpObject);
    }

    protected override void OnUpdate() => _jobs?.Update();

    private void OnAllJobsFinished()
    {
        Log.Step($"All jobs finished. Time taken: [{Clock.RealTime - _queueStartTime:0.00}] secs.");
        Finished.Raise();
    }

    private void OrderByNumber()
    {
        _objects.Sort(static (a, b) => NumberPrefix.Compare(a.Name, b.Name));
        for (int i = 1; i < _objects.Count; i++)
            if (NumberPrefix.IsNumbered(_objects[i - 1].Name) && !_objects[i].InitDepends.Contains(_objects[i - 1]))
                _objects[i].InitDepends.Add(_objects[i - 1]);
    }
}
