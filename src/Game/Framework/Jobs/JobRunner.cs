using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// Runs jobs that may wait for each other, with one pass in each frame. A job that fails counts as finished. One that never ends
/// holds back the others for ever.
/// </summary>
public sealed class JobRunner(JobRunner.IOwner? owner = null)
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
        for (int i = 0; i < _jobs.Count; i++)
        {
            var job = _jobs[i];
            var data = _jobDataDict[job];
            if (data.State == JobState.Finished)
                continue;
            if (owner is not { CanStartJobs: false } || data.State != JobState.WaitingToStart)
                Continue(job, data);
        }
        _numUnfinishedJobs = CountUnfinishedJobs();
        if (unfinishedBefore > 0 && _numUnfinishedJobs == 0)
            AllJobsFinished.Raise();
    }

    /// <summary>Counts all jobs, also one that this pass has missed because another one left in its own step.</summary>
    private int CountUnfinishedJobs()
    {
        int count = 0;
        foreach (var data in _jobDataDict.Values)
            if (data.State != JobState.Finished)
                count++;
        return count;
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
        if (data.State != JobState.WaitingToFinish || data.HasUnfinishedDependencies)
            return;
        data.State = JobState.Finished;
        JobFinished.Raise(job);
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

        public List<JobData> Dependencies { get; } = [];

        public bool HasUnfinishedDependencies
        {
            get
            {
                foreach (var dependency in Dependencies)
                    if (dependency.State != JobState.Finished)
                        return true;
                return false;
            }
        }
    }
}
