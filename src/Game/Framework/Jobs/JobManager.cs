using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// Runs jobs that may wait for each other, with one pass in each frame. A job that fails counts as finished. If a job takes
/// longer than the time-out, the others don't wait for it any more. Its time begins when all that it has to wait for is finished.
/// </summary>
public sealed class JobManager(JobManager.IOwner? owner = null, float timeOut = float.PositiveInfinity)
{
    private readonly List<IJob> _jobs = [];
    private readonly Dictionary<IJob, JobData> _jobDataDict = [];
    private int _numUnfinishedJobs;

    /// <summary>Raised each time a job is asked to start, also when it declines.</summary>
    public event Action<IJob>? JobStarting;

    public event Action<IJob>? JobStarted;

    public event Action<IJob>? JobFinished;

    /// <summary>Raised each time the last unfinished job has finished.</summary>
    public event Action? AllJobsFinished;

    public interface IJob
    {
        string Name { get; }

        bool IsFinished { get; }

        /// <summary>False: the job can't start yet, and is asked again in the next pass.</summary>
        bool Start();

        void Update();
    }

    public interface IOwner
    {
        string Name { get; }

        bool CanStartJobs { get; }
    }

    public enum JobState
    {
        /// <summary>Other jobs wait for this one, but it isn't enabled yet.</summary>
        Null = 0,
        WaitingToStart = 1,
        Running = 2,

        /// <summary>The job itself is done, but one that it depends on was added later and isn't.</summary>
        WaitingToFinish = 3,
        Finished = 4,
    }

    public bool HasAllJobsFinished => _numUnfinishedJobs == 0;

    private string LogTag => $"[JobManager:{owner?.Name ?? "[no owner]"}] ";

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
        if (!_jobDataDict.TryGetValue(job, out var data) || data.State != JobState.Null)
            return;
        data.State = JobState.WaitingToStart;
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

    public void RemoveDependency(IJob job, IJob dependency)
    {
        if (_jobDataDict.TryGetValue(job, out var data) && _jobDataDict.TryGetValue(dependency, out var dependencyData))
            data.Dependencies.Remove(dependencyData);
    }

    public void UnregisterJob(IJob job)
    {
        foreach (var waiting in _jobDataDict.Keys)
            RemoveDependency(waiting, job);
        if (_jobDataDict.Remove(job))
            _jobs.Remove(job);
    }

    public void Update()
    {
        int unfinishedBefore = _numUnfinishedJobs;
        int unfinished = 0;
        for (int i = 0; i < _jobs.Count; i++)
        {
            var job = _jobs[i];
            var data = _jobDataDict[job];
            if (data.State == JobState.Finished)
                continue;
            if (owner is not { CanStartJobs: false } || data.State != JobState.WaitingToStart)
                Continue(job, data);
            if (data.HoldsBack)
                unfinished++;
        }
        _numUnfinishedJobs = unfinished;
        if (unfinishedBefore > 0 && unfinished == 0)
            AllJobsFinished.Raise();
    }

    private void Continue(IJob job, JobData data)
    {
        try
        {
            if (data.State == JobState.WaitingToStart && !data.HasUnfinishedDependencies)
                Start(job, data);
            if (data.State == JobState.Running)
            {
                job.Update();
                if (job.IsFinished)
                    data.State = JobState.WaitingToFinish;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{LogTag}Job '{job.Name}' failed");
            data.State = JobState.WaitingToFinish;
        }
        if (data.HasUnfinishedDependencies)
            return;
        if (data.State == JobState.WaitingToFinish)
        {
            data.State = JobState.Finished;
            JobFinished.Raise(job);
        }
        else if (!data.IsOverdue && (data.TimeTaken += Clock.UnscaledDelta) > timeOut)
        {
            data.IsOverdue = true;
            Log.Error($"{LogTag}Job '{job.Name}' hangs ({data.State}); the others go on without it");
        }
    }

    private void Start(IJob job, JobData data)
    {
        JobStarting.Raise(job);
        if (!job.Start())
            return;
        data.State = JobState.Running;
        JobStarted.Raise(job);
    }

    private sealed class JobData
    {
        public JobState State { get; set; }

        public float TimeTaken { get; set; }

        public bool IsOverdue { get; set; }

        public List<JobData> Dependencies { get; } = [];

        public bool HoldsBack => State != JobState.Finished && !IsOverdue;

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
