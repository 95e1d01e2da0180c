/*
 * Checks on a headless host when the jobs of a start-up queue run, when its finished handlers are
 * called, and what a destroyed job or a proxy does to the rest. Load builds a scene in which Step
 * jobs hang under a queue that orders by number prefix, and advancing the host lets them run. A
 * Step writes its name into the static list Started when it starts, and the tests read the order
 * from there.
 */
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class StartUpQueueTests : IDisposable
{
    private static readonly List<string> Started = [];

    private readonly HeadlessHost _host = new(() => { });

    /// <summary>
    /// xUnit makes a new instance for each test but the static list outlives it, so names from an
    /// earlier test would still be in it.
    /// </summary>
    public StartUpQueueTests() => Started.Clear();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_children_of_the_queue_start_in_the_order_of_their_numbers()
    {
        // 2.10 has to start after 2.2, so the parts around the dot are compared as whole numbers;
        // as text or as a decimal fraction it would come first.
        Load("2.10 X", "Zeta", "2.2 Y", "1 Boot", "2.1 Sound");
        int finished = 0;
        StartUpQueue.Instance.Finished.AddNext(() => finished++);
        // False sorts before true and OrderBy is stable, so the check after this moves Zeta to the
        // front and leaves the others as they started.
        _host.Advance(1);

        // Where those without a number come doesn't matter.
        Assert.Equal(["Zeta", "1 Boot", "2.1 Sound", "2.2 Y", "2.10 X"], Started.OrderBy(name => name != "Zeta"));
        Assert.True(StartUpQueue.Instance.HasFinished);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void A_handler_that_is_added_while_the_others_run_waits_for_the_next_time()
    {
        Load("1 Boot");
        var heard = new List<string>();
        var queue = StartUpQueue.Instance;
        queue.Finished.AddNext(() =>
        {
            heard.Add("first");
            queue.Finished.AddNext(() => heard.Add("second"));
        });
        _host.Advance(0.5);
        Assert.Equal(["first"], heard);

        // A job that arrives after the queue has finished makes it finish again, which runs the
        // handler that was added during the first round.
        new SceneObject("late").Add<Step>();
        _host.Advance(0.5);
        Assert.Equal(["first", "second"], heard);
    }

    [Fact]
    public void A_destroyed_start_up_object_lets_the_others_go_on()
    {
        Load("1 Endless", "2 Next");
        _host.Advance(0.2);
        Assert.Equal(["1 Endless"], Started);

        World.FindAll<Transform>().Single(static place => place.Name == "1 Endless").Object.Destroy();
        _host.Advance(0.2);
        Assert.Equal(["1 Endless", "2 Next"], Started);
    }

    [Fact]
    public void Several_components_of_one_object_can_be_jobs()
    {
        Component[] services = [];
        Scenes.Register(
            "Services",
            () =>
            {
                var place = new SceneObject("services");
                services = [place.Add<Service>(), place.Add<Service>(), place.Add<Service>(), place.Add<Bystander>()];
                // The first service gets no proxy, so it is never started and its count stays 0.
                foreach (var service in services[1..])
                    place.Add<InitialisationProxy>().TargetScript = service;
            }
        );
        Scenes.Load("Services");
        _host.Advance(0.2);
        Assert.Equal([0, 1, 1], services.OfType<Service>().Select(static service => service.Starts));
        Assert.Equal([false, true], services[..2].Select(InitialisationProxy.IsProxied));
        // The bystander is no ITarget: its proxy reports one error, and the queue finishes
        // nevertheless.
        Assert.Contains("services (Bystander)", Assert.Single(_host.Errors));
        Assert.True(StartUpQueue.Instance.HasFinished);
    }

    private static void Load(params string[] names)
    {
        Scenes.Register(
            "Start",
            () =>
            {
                var queue = new SceneObject("queue");
                queue.Add<StartUpQueue>().OrderByNumberPrefix = true;
                foreach (string name in names)
                    new SceneObject(name, queue.Transform).Add<Step>();
            }
        );
        Scenes.Load("Start");
    }

    private sealed class Step : InitialisationObject
    {
        protected override void StartInitialising()
        {
            Started.Add(Name);
            CurrentState = InitialisationState.Initialising;
        }

        /// <summary>
        /// A job with Endless in its name never finishes, so it holds up the next one until its
        /// object is destroyed.
        /// </summary>
        protected override InitialisationState UpdateInitialisation() =>
            Name.Contains("Endless") ? InitialisationState.Initialising : InitialisationState.Finished;
    }

    private sealed class Service : Component, InitialisationProxy.ITarget
    {
        public int Starts { get; private set; }

        InitialisationState InitialisationProxy.ITarget.StartInitialising()
        {
            Starts++;
            return InitialisationState.Finished;
        }
    }

    /// <summary>A component that can't be a job.</summary>
    private sealed class Bystander : Component;
}
