using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Runs the platform for whoever gives it frames: the window or a test.</summary>
public class GameHost
{
    /// <summary>Starts the platform with nothing in it. Whoever made the host then registers the scenes and assets.</summary>
    /// <param name="cacheFolder">Without it, the cache lies in the data folder.</param>
    public GameHost(string? dataFolder = null, string? cacheFolder = null)
    {
        Begin(dataFolder);
        if (cacheFolder is not null)
            Application.CacheFolder = cacheFolder;
    }

    /// <summary>Runs one frame that lasted the given real seconds. While the game is put away, it stands still.</summary>
    public void Frame(double realSeconds)
    {
        if (Application.IsPaused)
        {
            Notices.ShowDue();
            return;
        }
        RenderList.OneFrameMeshes.Clear();
        World.Step(realSeconds);
    }

    /// <summary>The player puts the game away or takes it up again.</summary>
    public void SetPaused(bool isPaused)
    {
        if (isPaused == Application.IsPaused)
            return;
        AudioSystem.Mix.IsPaused = isPaused;
        InterfaceEvents.Cancel();
        Application.SetPaused(isPaused);
        if (isPaused)
            Preferences.Save();
    }

    /// <summary>The player turns to another program or comes back. What was held is let go without a click.</summary>
    public void SetFocus(bool hasFocus)
    {
        if (!hasFocus)
            InterfaceEvents.Cancel();
        Application.SetFocus(hasFocus);
    }

    /// <summary>
    /// Lets everybody store their last values and ends all routines while all objects still exist, destroys the objects, and waits until
    /// the disk has everything.
    /// </summary>
    public void Quit()
    {
        Application.TellQuitting();
        Notices.TakeAway();
        World.Routines.StopAll();
        Scenes.UnloadAll();
        Preferences.SaveAndWait();
    }

    protected static void Begin(string? dataFolder)
    {
        StaticState.Reset();
        if (dataFolder is not null)
            Application.DataFolder = dataFolder;
        World.AddSystem(new TouchSystem());
        World.AddSystem(new AnimationSystem());
        World.AddSystem(new ParticleStreams());
        World.AddSystem(new AudioSystem());
        World.AddSystem(new InterfaceSystem());
        World.AddSystem(new Pages());
    }
}
