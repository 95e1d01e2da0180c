using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace OrvikEngine;

/// <summary>
/// Runs jobs that may wait for each other, one pass per frame. A job that fails counts as finished. One that takes longer
/// than the time-out, counted from when nothing but itself holds it up, runs on without holding anybody back.
/// </summary>
public sealed class JobManager(JobManager.IOwner owner, float timeOut = float.PositiveInfinity)
{
    private readonly List<IJob> _jobs = [];
    private readonly Dictionary<IJob, JobData> _jobDataDict = [];
    private int _numUnfinishedJobs;

    /// <summary>Each time a job is asked to start, also when it declines.</summary>
    public event Action<IJob>? _pOnJobStarting;

    public event Action<IJob>? _pOnJobStarted;

    public event Action<IJob>? _pOnJobFinished;

    /// <summary>Each time the number of unfinished jobs falls to none.</summary>
    public event Action? _pOnAllJobsFinished;

    public interface IJob
    {
        string _pName { get; }

        bool _pIsFinished { get; }

        /// <summary>False: ask again in the next pass.</summary>
        bool Start();

        void Update();
    }

    public interface IOwner
    {
        string _pName { get; }

        bool _pCanStartJobs { get; }
    }

    public enum EJobState
    {
        /// <summary>Known, because others wait for it, but not enabled yet.</summary>
        NULL = 0,
        WAITING_TO_START = 1,
        RUNNING = 2,

        /// <summary>Done itself, but a dependency that came later is not.</summary>
        WAITING_TO_FINISH = 3,
        FINISHED = 4,
    }

    public bool _pHasAllJobsFinished => _numUnfinishedJobs == 0;

    public void RegisterJob(IJob job, bool enable)
    {
        if (!_jobDataDict.ContainsKey(job))
        {
            _jobs.Add(job);
            _jobDataDict.Add(job, new JobData());
        }
        if (enable)
            EnableJob(job);
    }

    public void EnableJob(IJob job)
    {
        if (!_jobDataDict.TryGetValue(job, out var data) || data.State != EJobState.NULL)
            return;
        data.State = EJobState.WAITING_TO_START;
        _numUnfinishedJobs++;
    }

    /// <summary>Makes a registered job wait for another one, which may be registered and enabled later.</summary>
    public void AddDependency(IJob job, IJob dependency)
    {
        if (!_jobDataDict.TryGetValue(job, out var data))
            return;
        RegisterJob(dependency, enable: false);
        var dependencyData = _jobDataDict[dependency];
        if (!data.Dependencies.Contains(dependencyData))
            data.Dependencies.Add(dependencyData);
    }

    public void UnregisterJob(IJob job)
    {
        if (!_jobDataDict.Remove(job, out var removed))
            return;
        _jobs.Remove(job);
        foreach (var data in _jobDataDict.Values)
            data.Dependencies.Remove(removed);
    }

    public void Update()
    {
        int unfinishedBefore = _numUnfinishedJobs;
        int unfinished = 0;
        for (int i = 0; i < _jobs.Count; i++)
        {
            var job = _jobs[i];
            var data = _jobDataDict[job];
            if (data.State == EJobState.FINISHED)
                continue;
            if (owner._pCanStartJobs || data.State != EJobState.WAITING_TO_START)
                Continue(job, data);
            if (data.HoldsBack)
                unfinished++;
        }
        _numUnfinishedJobs = unfinished;
        if (unfinishedBefore > 0 && unfinished == 0)
            _pOnAllJobsFinished.Raise();
    }

    private void Continue(IJob job, JobData data)
    {
        try
        {
            if (data.State == EJobState.WAITING_TO_START && !data.HasUnfinishedDependencies)
                Start(job, data);
            if (data.State == EJobState.RUNNING)
            {
                job.Update();
                if (job._pIsFinished)
                    data.State = EJobState.WAITING_TO_FINISH;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{owner._pName}: job '{job._pName}' failed");
            data.State = EJobState.WAITING_TO_FINISH;
        }
        if (data.HasUnfinishedDependencies)
            return;
        if (data.State == EJobState.WAITING_TO_FINISH)
        {
            data.State = EJobState.FINISHED;
            _pOnJobFinished.Raise(job);
        }
        else if (!data.IsOverdue && (data.TimeTaken += Clock.UnscaledDelta) > timeOut)
        {
            data.IsOverdue = true;
            Log.Error($"{owner._pName}: job '{job._pName}' hangs ({data.State}); the others go on without it");
        }
    }

    private void Start(IJob job, JobData data)
    {
        _pOnJobStarting.Raise(job);
        if (!job.Start())
            return;
        data.State = EJobState.RUNNING;
        _pOnJobStarted.Raise(job);
    }

    private sealed class JobData
    {
        public EJobState State { get; set; }

        public float TimeTaken { get; set; }

        public bool IsOverdue { get; set; }

        public List<JobData> Dependencies { get; } = [];

        public bool HoldsBack => State != EJobState.FINISHED && !IsOverdue;

        public bool HasUnfinishedDependencies
        {
            get
            {
                foreach (var dependency in Dependencies)
                    if (dependency.HoldsBack)
                        return true;
                return false;
            }
        }
    }
}
