/*
 * Checks how scenes are built, replaced and unloaded. A scene is registered under a name with a
 * builder, either a plain action or an iterator that yields its progress, and Scenes.Load or
 * LoadAsync runs it. The notes in Recorder show when the objects of the new scene come to life and
 * those of the old one end.
 */
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Objects;

public sealed class SceneTests : PlatformTest
{
    [Fact]
    public void All_objects_of_a_scene_exist_before_the_first_is_created()
    {
        int found = 0;
        Scenes.Register(
            "race",
            () =>
            {
                var a = NewRecorder("a");
                NewRecorder("a1", a.Transform);
                NewRecorder("b");
                new SceneObject("manager").Add<Early>();
                // The handler is set after a was made and still catches Created, since callbacks
                // wait until the builder is through. It finds a, a1 and b.
                a.On["Created"] = _ => found = World.FindAll<Recorder>().Length;
            }
        );
        Scenes.Load("race");
        Assert.Equal(3, found);
        Assert.Equal("Early a.Created a.Enabled a1.Created a1.Enabled b.Created b.Enabled", Recorder.Take());
    }

    [Fact]
    public void A_callback_that_replaces_its_own_scene_can_finish_and_the_new_one_runs_in_the_next_frame()
    {
        Scenes.Register("first", () => NewRecorder("old"));
        Scenes.Register("second", () => NewRecorder("new"));
        Scenes.Load("first");
        var old = World.FindFirst<Recorder>()!;
        // kept begins as a child of old, so this also shows that KeepAcrossScenes saves it from
        // its parent's end.
        var kept = NewRecorder("kept", old.Transform);
        kept.Object.KeepAcrossScenes();
        bool hasFinished = false;
        old.On["Update"] = self =>
        {
            Scenes.Load("second");
            // The change waits for the next frame: right after Load the caller is still alive and
            // active.
            hasFinished = self && self.Object.IsActiveInHierarchy;
        };
        Host.Frame();
        Assert.True(hasFinished);
        Recorder.Take();

        Host.Frame();
        Assert.StartsWith("old.Disabled old.Destroyed new.Created new.Enabled new.Start", Recorder.Take());
        Assert.True(old == null);
        Assert.True(kept);
        Assert.Equal("second", Scenes.Active.Name);
    }

    [Fact]
    public void A_load_over_frames_tells_its_progress_and_leaves_the_old_scene_running_until_it_is_done()
    {
        static IEnumerable<float> Build()
        {
            NewRecorder("a");
            yield return 0.5f;
            NewRecorder("b");
        }
        Scenes.Register("slow", Build);
        var old = Scenes.Active;
        var load = Scenes.LoadAsync("slow");
        // One frame runs the builder up to its next yield. a exists by then but gets no callback
        // before the second frame finishes the builder and changes the scene.
        Host.Frame();
        Assert.Equal((0.5f, false, old), (load.Progress, load.IsOver, Scenes.Active));
        Assert.Equal("", Recorder.Take());
        Host.Frame();
        Assert.Equal((1f, true), (load.Progress, load.IsOver));
        Assert.StartsWith("a.Created a.Enabled b.Created", Recorder.Take());
        Assert.False(old.IsLive);
    }

    [Fact]
    public void A_scene_that_fails_to_build_leaves_the_old_one_running_and_nothing_of_itself()
    {
        static IEnumerable<float> Build()
        {
            NewRecorder("half");
            yield return 0.5f;
            throw new InvalidOperationException("no");
        }
        Scenes.Register("good", () => NewRecorder("a"));
        Scenes.Register("bad", Build);
        Scenes.Load("good");
        var (old, bad) = (Scenes.Active, Scenes.Load("bad"));
        Assert.Equal((true, true), (bad.IsOver, bad.HasFailed));
        Assert.Equal((true, true), (Scenes.Load("missing").IsOver, Scenes.Load("missing").HasFailed));
        // One error comes from the builder that throws and one from each of the two loads of
        // "missing".
        Assert.Equal(3, Host.Errors.Count());

        Recorder.Take();
        Host.Frame();
        Assert.Equal(old, Scenes.Active);
        Assert.Contains("a.Update", Recorder.Take());
        Assert.DoesNotContain(World.FindAll<Transform>(includeInactive: true), static transform => transform.Name == "half");
        Assert.DoesNotContain(Scenes.Loaded, scene => scene.Name == "bad");
    }

    [Fact]
    public void Unloading_the_active_scene_makes_another_one_active()
    {
        var menu = Scenes.Create("menu");
        Scenes.SetActive(menu);
        var a = NewRecorder("a");
        Scenes.Unload(menu);
        // Unload works at once, without a frame in between.
        Assert.True(a == null);
        Assert.True(Scenes.Active.IsLive);
        Assert.True(NewRecorder("b").IsActiveAndEnabled);
    }

    [Fact]
    public void The_game_can_quit_and_start_again_in_one_process()
    {
        var a = NewRecorder("a");
        a.Object.KeepAcrossScenes();
        // Destroyed comes during the restart, so what it saves must still reach the preferences
        // that the new run reads.
        a.On["Destroyed"] = _ => Preferences.SetInt("laps", 3);
        // Nobody releases this request; the restart has to drop it for the scale to be 1 again.
        var leftover = new object();
        Timing.Clock.RequestTimeScale(leftover, 0.1f);

        Host.Restart();
        Assert.True(a == null);
        Assert.Equal(3, Preferences.GetInt("laps"));
        Assert.Equal(1, Timing.Clock.TimeScale);
        Recorder.Take();
        Host.Frame();
        Assert.Equal("", Recorder.Take());
        Assert.Equal(1, Timing.Clock.Frame);
    }

    /// <summary>
    /// -1 puts it before components without the attribute, although the builder makes it last.
    /// </summary>
    [CreationOrder(-1)]
    private sealed class Early : Component
    {
        protected override void OnCreated() => Recorder.Notes.Add("Early");
    }
}
