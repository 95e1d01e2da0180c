/*
 * Checks when components receive their callbacks, with a Recorder on an object writing one note
 * per callback. A test builds objects, lets Host.Frame run one frame and compares Recorder.Take
 * with the expected text. Take also empties the list, so an assertion covers only what happened
 * since the Take before it, and a bare call throws setup notes away. Through the On table a test
 * makes objects appear, move, switch or fail in the middle of a callback.
 */
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Objects;

public sealed class LifecycleTests : PlatformTest
{
    [Fact]
    public void Callbacks_come_in_their_order_from_creation_to_destruction()
    {
        var a = NewRecorder("a");
        Assert.Equal("a.Created a.Enabled", Recorder.Take());

        Host.Frame();
        Assert.Equal("a.Start a.PhysicsStep a.Update a.LateUpdate", Recorder.Take());

        // Destroy only marks the object: it still counts as alive and gets one more round of
        // updates, and Disabled and Destroyed come at the end of the next frame.
        a.Object.Destroy();
        Assert.True(a);
        Host.Frame();
        Assert.Equal("a.PhysicsStep a.Update a.LateUpdate a.Disabled a.Destroyed", Recorder.Take());
        Assert.True(a == null);
    }

    [Fact]
    public void An_inactive_object_is_created_when_it_is_first_switched_on_and_only_once()
    {
        var holder = new SceneObject("holder");
        holder.SetActive(false);
        var a = NewRecorder("a", holder.Transform);
        Host.Frame();
        Assert.Equal("", Recorder.Take());

        // On and off without a frame between them tells Created, Enabled and Disabled but no
        // Start. The second switch adds only Enabled, and Start waits for the frame after it.
        holder.SetActive(true);
        holder.SetActive(false);
        Host.Frame();
        holder.SetActive(true);
        Assert.Equal("a.Created a.Enabled a.Disabled a.Enabled", Recorder.Take());
        Host.Frame();
        Assert.StartsWith("a.Start", Recorder.Take());
        Assert.True(a.IsActiveAndEnabled);
    }

    /// <summary>The press that opens a screen must not be seen by the screen's own first update as well.</summary>
    [Fact]
    public void What_an_update_switches_on_starts_and_updates_late_in_this_frame_but_updates_from_the_next()
    {
        var a = NewRecorder("a");
        var b = NewRecorder("b");
        b.Object.SetActive(false);
        Recorder.Take();
        a.On["Update"] = _ => b.Object.SetActive(true);

        Host.Frame();
        Assert.Equal("a.Start a.PhysicsStep a.Update b.Enabled b.Start a.LateUpdate b.LateUpdate", Recorder.Take());
        Host.Frame();
        Assert.Contains("b.Update", Recorder.Take());
    }

    [Fact]
    public void What_a_start_creates_starts_before_its_own_first_update()
    {
        var a = NewRecorder("a");
        a.On["Start"] = _ => NewRecorder("b");
        Host.Frame();
        Assert.Equal(
            "a.Created a.Enabled a.Start b.Created b.Enabled b.Start a.PhysicsStep b.PhysicsStep a.Update b.Update a.LateUpdate b.LateUpdate",
            Recorder.Take()
        );
    }

    [Fact]
    public void A_component_may_switch_its_object_off_while_it_is_being_created()
    {
        var holder = new SceneObject("holder");
        holder.SetActive(false);
        var a = NewRecorder("a", holder.Transform);
        NewRecorder("b", a.Transform);
        a.On["Created"] = self => self.Object.SetActive(false);
        holder.SetActive(true);
        Host.Frame();
        Assert.Equal("a.Created", Recorder.Take());
    }

    [Theory]
    [InlineData("leaves its parent")]
    [InlineData("becomes the last child")]
    public void A_child_that_moves_while_its_parent_is_switched_lets_nobody_be_forgotten(string move)
    {
        var holder = new SceneObject("holder");
        holder.SetActive(false);
        // Both moves change the child list while the parent is walking through it. With a plain
        // index, a leaving place 0 would put b there and the walk would go on to c.
        void Move(Recorder child)
        {
            if (move == "becomes the last child")
                child.Transform.SetAsLastSibling();
            else
                child.Transform.SetParent(null);
        }
        string[] names = ["a", "b", "c", "d"];
        var children = names.Select(name => NewRecorder(name, holder.Transform)).ToArray();
        foreach (var child in children)
            child.On["Enabled"] = child.On["Disabled"] = Move;

        holder.SetActive(true);
        Assert.Equal("a.Created a.Enabled b.Created b.Enabled c.Created c.Enabled d.Created d.Enabled", Recorder.Take());
        // Children that left are brought back for the second half. Those that went last stand in
        // order again: a b c d became b c d a, and after four moves a b c d.
        foreach (var child in children)
            child.Transform.SetParent(holder.Transform);
        holder.SetActive(false);
        // Only the Disabled notes count, because a child that leaves the inactive holder is
        // switched on again by its move.
        Assert.Equal(names.Select(name => $"{name}.Disabled"), Recorder.Take().Split(' ').Where(note => note.EndsWith(".Disabled")));
    }

    [Fact]
    public void What_a_callback_takes_out_of_the_switched_object_is_told_all_the_same()
    {
        var holder = NewRecorder("holder");
        holder.Object.SetActive(false);
        var shots = new[] { NewRecorder("a", holder.Transform), NewRecorder("b", holder.Transform), NewRecorder("c", holder.Transform) };
        var away = new SceneObject("away");
        // One handler serves two moments: the holder's Enabled and b's Disabled both carry the
        // three shots off to away, in the middle of the switch.
        holder.On["Enabled"] = shots[1].On["Disabled"] = _ => Array.ForEach(shots, shot => shot.Transform.SetParent(away.Transform));
        Recorder.Take();

        holder.Object.SetActive(true);
        Assert.Equal("holder.Enabled a.Created a.Enabled b.Created b.Enabled c.Created c.Enabled", Recorder.Take());
        Array.ForEach(shots, shot => shot.Transform.SetParent(holder.Transform));
        // With away inactive, the shots that b moves there stay off, so c is owed its Disabled
        // although it no longer hangs under the holder.
        away.SetActive(false);
        holder.Object.SetActive(false);
        Assert.Equal("holder.Disabled a.Disabled b.Disabled c.Disabled", Recorder.Take());
    }

    [Fact]
    public void What_leaves_a_destroyed_parent_lives_on_and_its_neighbours_are_told()
    {
        var holder = new SceneObject("holder");
        var a = NewRecorder("a", holder.Transform);
        var b = NewRecorder("b", holder.Transform);
        NewRecorder("c", holder.Transform);
        Host.Frame();
        Recorder.Take();
        // b has been disabled with its parent by now. Leaving it saves b and switches it on again,
        // while c after it must still be destroyed.
        a.On["Destroyed"] = _ => b.Transform.SetParent(null);
        holder.Destroy();
        Host.Frame();
        Assert.EndsWith("a.Destroyed b.Enabled c.Destroyed", Recorder.Take());
        Assert.True(b);
    }

    [Fact]
    public void Lists_survive_components_that_come_and_go_while_they_run()
    {
        var all = Enumerable.Range(0, 200).Select(i => NewRecorder($"{i}")).ToArray();
        for (int i = 0; i < all.Length; i += 3)
        {
            int next = i + 1;
            // Every third recorder switches itself off, destroys its right neighbour and makes a
            // new one while the updates are running. The last is 198, whose neighbour 199 still
            // exists.
            all[i].On["Update"] = self =>
            {
                self.IsEnabled = false;
                if (next < all.Length)
                    all[next].Object.Destroy();
                NewRecorder("new");
            };
        }
        Host.Frame();
        Recorder.Take();
        Host.Frame();
        var updated = Recorder.Take().Split(' ').Where(note => note.EndsWith(".Update")).ToArray();
        // The indices 0, 3 up to 198 are 67, and each made one new recorder in the first frame. Of
        // the old ones, 0, 3, 6 are off and 1, 4, 7 destroyed, which leaves 2, 5, 8 and so on.
        Assert.Equal(67, updated.Count(note => note == "new.Update"));
        Assert.Equal(
            Enumerable.Range(0, 200).Where(i => i % 3 == 2).Select(i => $"{i}.Update"),
            updated.Where(note => note != "new.Update")
        );
    }

    [Theory]
    [InlineData("Created")]
    [InlineData("Enabled")]
    [InlineData("Start")]
    [InlineData("PhysicsStep")]
    [InlineData("Update")]
    [InlineData("LateUpdate")]
    [InlineData("Disabled")]
    [InlineData("Destroyed")]
    public void A_failing_callback_is_logged_with_its_object_and_stops_nothing_else(string callback)
    {
        var root = new SceneObject("root");
        root.SetActive(false);
        NewRecorder("bad", root.Transform).On[callback] = _ => throw new InvalidOperationException("no");
        NewRecorder("good", root.Transform);
        root.SetActive(true);
        Host.Frame();
        root.Destroy();
        Host.Frame();
        Assert.Contains($"good.{callback}", Recorder.Take());
        // An update can fail in both frames, so the number of errors is left open. Assert.All
        // passes on an empty list, hence the check after it.
        Assert.All(Host.Errors, error => Assert.Equal("root/bad (Recorder): InvalidOperationException: no", error));
        Assert.NotEmpty(Host.Errors);
    }

    [Fact]
    public void A_destroyed_object_equals_null_also_behind_an_interface()
    {
        var a = NewRecorder("a");
        // On a variable of an interface type == compares references only, so a destroyed component
        // would not equal null there; Exists has to be asked.
        IComparable? other = new SceneObject("b").Add<Comparable>();
        a.Object.Destroy();
        ((Comparable)other).Object.Destroy();
        // An assertion that fails in a callback is caught and logged like other exceptions, so it
        // takes AssertNoErrors at the end to bring it to light.
        a.On["Destroyed"] = self => Assert.Equal("a", self.Get<Recorder>()!.Name);
        Host.Frame();

        Assert.True(a == null);
        Assert.False(a);
        Assert.Null(a.OrNone());
        Assert.False(other.Exists());
        Host.AssertNoErrors();
    }

    [Fact]
    public void Destroying_a_component_leaves_its_object()
    {
        var a = NewRecorder("a");
        a.Destroy();
        Host.Frame();
        Assert.False(a.IsAlive);
        Assert.True(a.Object);
        Assert.Null(a.Object.Get<Recorder>());
    }

    [Fact]
    public void Time_scale_is_the_product_of_all_requests_until_their_owners_let_go_or_are_gone()
    {
        var duel = new object();
        var finish = NewRecorder("finish");
        Clock.RequestTimeScale(duel, 0.5f);
        // A second request by the same owner replaces its first: 0.25 times 0.5 gives 0.125.
        Clock.RequestTimeScale(duel, 0.25f);
        Clock.RequestTimeScale(finish, 0.5f);
        Assert.Equal(0.125f, Clock.TimeScale);

        finish.Object.Destroy();
        Host.Frame();
        Host.Frame();
        Assert.Equal(0.25f, Clock.TimeScale);
        Assert.Equal(Clock.UnscaledDelta / 4, Clock.Delta);

        // Even a request of 0 leaves Delta above zero.
        Clock.RequestTimeScale(duel, 0);
        Host.Frame();
        Assert.True(Clock.Delta > 0);
        Clock.ReleaseTimeScale(duel);
        Assert.Equal(1, Clock.TimeScale);
    }

    private sealed class Comparable : Component, IComparable
    {
        public int CompareTo(object? other) => 0;
    }
}
