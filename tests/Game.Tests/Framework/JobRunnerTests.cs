/*
 * Checks how a job runner orders, starts, updates and finishes its jobs. The constructor ties the
 * runner's events to one list of texts, so a test can compare the exact sequence of notices. Most
 * tests put jobs in with Enable and let time go on with Pass, and what they expect depends on the
 * number of passes made so far.
 */
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class JobRunnerTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly Owner _owner = new();
    private readonly JobRunner _runner;
    private readonly List<string> _told = [];

    public JobRunnerTests()
    {
        _runner = new JobRunner(_owner);
        _runner.JobStarting += job => _told.Add("starting " + job.Name);
        _runner.JobStarted += job => _told.Add("started " + job.Name);
        _runner.JobFinished += job => _told.Add("finished " + job.Name);
        _runner.AllJobsFinished += () => _told.Add("all");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Jobs_run_in_the_order_of_their_dependencies()
    {
        // Registered ahead of the job it depends on, so the order of registration can't explain
        // the result.
        var second = Enable(new Job("second"));
        var first = Enable(new Job("first"));
        _runner.AddDependency(second, first);

        Pass();
        Assert.Equal(["starting first", "started first", "finished first"], _told);
        // A job with one step starts and finishes within one pass, but its dependant has to wait
        // for the next one.
        Pass();
        Assert.Equal(["starting second", "started second", "finished second", "all"], _told[3..]);
    }

    [Fact]
    public void A_job_that_declines_to_start_is_asked_again()
    {
        var job = Enable(new Job("job") { Refusals = 2 });
        // Start answers false at 2 and at 1 and true at 0, so the third pass starts the job.
        // JobStarting is raised for refused attempts too, JobStarted only for the accepted one.
        Pass(3);

        Assert.Equal(["starting job", "starting job", "starting job", "started job", "finished job", "all"], _told);
        Assert.True(job.IsFinished);
    }

    [Fact]
    public void Nothing_starts_before_the_owner_allows_it()
    {
        _owner.CanStartJobs = false;
        Enable(new Job("job"));
        Pass();
        Assert.Empty(_told);
        Assert.False(_runner.HasAllJobsFinished);
    }

    [Fact]
    public void A_job_that_is_done_waits_for_a_dependency_that_came_late()
    {
        var job = Enable(new Job("job") { Steps = 2 });
        Pass();
        var late = new Job("late");
        // The late job is known to the runner through this call alone and isn't enabled, so it
        // can't run yet.
        _runner.AddDependency(job, late);
        // The second step brings the job to 0 in the first of these passes. Another update would
        // take it to -1, where it no longer counts as finished.
        Pass(2);
        Assert.DoesNotContain("finished job", _told);

        _runner.EnableJob(late);
        Pass(2);
        Assert.Contains("finished job", _told);
    }

    [Fact]
    public void A_failing_job_is_named_and_holds_nobody_back_but_a_long_one_does()
    {
        var next = Enable(new Job("next"));
        _runner.AddDependency(next, Enable(new Job("failing") { Steps = -1 }));
        var last = Enable(new Job("last"));
        _runner.AddDependency(last, Enable(new Job("long") { Steps = 5000 }));
        // The failing job throws on its first update, and its dependant still gets its turn. The
        // long job has 1000 steps left.
        Pass(4000);
        Assert.Equal((true, false, false), (next.IsFinished, last.IsFinished, _runner.HasAllJobsFinished));

        // Pass 5000 ends the long job and pass 5001 runs the last one, hence 4000 + 1001.
        Pass(1001);
        Assert.Equal((true, true), (last.IsFinished, _runner.HasAllJobsFinished));
        Assert.Contains("failing", Assert.Single(_host.Errors));
    }

    [Fact]
    public void A_job_that_no_longer_depends_on_another_one_starts_and_nobody_has_to_own_it()
    {
        var runner = new JobRunner();
        var job = new Job("job");
        var other = new Job("other");
        runner.RegisterJob(job, enable: true);
        // The other job gets registered here without being enabled, so it blocks its dependant
        // until the dependency is removed.
        runner.AddDependency(job, other);
        runner.Update();
        Assert.False(job.IsFinished);

        runner.RemoveDependency(job, other);
        runner.Update();
        Assert.True(job.IsFinished);
        // It never ran, so it has to leave before the runner can report that all jobs are
        // finished.
        runner.UnregisterJob(other);
        runner.Update();
        Assert.True(runner.HasAllJobsFinished);
    }

    [Fact]
    public void Not_all_jobs_are_done_while_one_is_left_that_another_has_made_room_for()
    {
        var leaving = Enable(new Job("leaving"));
        Enable(new Job("last"));
        // Takes the job out from inside the notice, while the runner is still busy with its pass.
        _runner.JobFinished += job =>
        {
            if (job == leaving)
                _runner.UnregisterJob(job);
        };
        Pass();
        Assert.False(_runner.HasAllJobsFinished);
        Pass(2);
        Assert.Equal(["finished last", "all"], _told[^2..]);
        Assert.Single(_told, "all");
    }

    private Job Enable(Job job)
    {
        _runner.RegisterJob(job, enable: true);
        return job;
    }

    private void Pass(int count = 1)
    {
        for (; count > 0; count--)
        {
            // One pass is a frame of the host and then one update of the runner, so steps and
            // passes can be counted against each other.
            _host.Frame();
            _runner.Update();
        }
    }

    private sealed class Owner : JobRunner.IOwner
    {
        public string Name => "owner";

        public bool CanStartJobs { get; set; } = true;
    }

    /// <summary>A job that needs so many steps. If the number is below 0, it fails.</summary>
    private sealed class Job(string name) : JobRunner.IJob
    {
        public int Refusals { get; set; }

        public int Steps { get; set; } = 1;

        public string Name => name;

        public bool IsFinished => Steps == 0;

        public bool Start() => Refusals-- <= 0;

        /// <summary>
        /// The exception comes before the assignment, so a failing job keeps its negative number
        /// and IsFinished stays false.
        /// </summary>
        public void Update() => Steps = Steps < 0 ? throw new InvalidOperationException("broken") : Steps - 1;
    }
}
