using System.Diagnostics;
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App;

/// <summary>
/// The start-up queue: runs the start-up objects of all scenes in the order of their dependencies. Objects of scenes that
/// are loaded later join it, too.
/// </summary>
public sealed class InitialisationFacade : OrvikMonoSingleton<InitialisationFacade>, JobManager.IOwner
{
    private const float JobTimeOut = 20;

    /// <summary>Objects whose names begin with a dotted number wait for the one with the number before.</summary>
    public bool _orderByNumberPrefix;

    private readonly List<InitialisationObject> _objects = [];
    private JobManager? _jobManager;
    private double _queueStartTime;

    /// <summary>Each handler is called once, the next time that the queue has nothing left to do.</summary>
    public event Action? _pOnFinished;

    public bool _pHasFinished => _jobManager is not { _pHasAllJobsFinished: false };

    string JobManager.IOwner._pName => nameof(InitialisationFacade);

    /// <summary>Nothing starts before every child of the queue has joined it with all its dependencies.</summary>
    bool JobManager.IOwner._pCanStartJobs => _queueStartTime > 0;

    public void addToQueue(InitialisationObject startUpObject)
    {
        if (!_objects.Contains(startUpObject))
        {
            _objects.Add(startUpObject);
            if (_orderByNumberPrefix)
                OrderByNumber();
        }
        if (_jobManager is null)
            return;
        _jobManager.RegisterJob(startUpObject, enable: false);
        foreach (var dependency in startUpObject._initDepends)
            if (dependency)
                _jobManager.AddDependency(startUpObject, dependency);
        _jobManager.EnableJob(startUpObject);
    }

    public void removeFromQueue(InitialisationObject startUpObject)
    {
        _jobManager?.UnregisterJob(startUpObject);
        _objects.Remove(startUpObject);
    }

    protected override void OnInitialise()
    {
        _jobManager = new JobManager(this, JobTimeOut);
        _jobManager._pOnJobStarted += static job => Tell($"Job '{job._pName}' started");
        _jobManager._pOnJobFinished += static job => Tell($"Job '{job._pName}' finished");
        _jobManager._pOnAllJobsFinished += OnAllJobsFinished;
    }

    protected override void OnStart()
    {
        _queueStartTime = Clock.RealTime;
        foreach (var child in Transform.Children.ToArray())
            if (child.Get<InitialisationObject>() is { } startUpObject)
                addToQueue(startUpObject);
    }

    protected override void OnUpdate() => _jobManager?.Update();

    private void OnAllJobsFinished()
    {
        Tell($"All jobs finished. Time taken: [{Clock.RealTime - _queueStartTime:0.00}] secs.");
        var onFinished = _pOnFinished;
        _pOnFinished = null;
        onFinished.Raise();
    }

    private void OrderByNumber()
    {
        _objects.Sort(static (a, b) => NumberPrefix.Compare(a.Name, b.Name));
        for (int i = 1; i < _objects.Count; i++)
            if (NumberPrefix.IsNumbered(_objects[i - 1].Name) && !_objects[i]._initDepends.Contains(_objects[i - 1]))
                _objects[i]._initDepends.Add(_objects[i - 1]);
    }

    [Conditional("DEBUG")]
    private static void Tell(string message) => Log.Info(message);
}
