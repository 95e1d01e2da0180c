using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Hosting;

/// <summary>
/// Runs the game for whoever gives it frames: the window or a test. Each start has three steps: the platform with nothing in it,
/// <see cref="Register"/> and <see cref="Begin"/>.
/// </summary>
/// <param name="cacheFolder">Null: the cache lies in the data folder.</param>
public abstract class GameHost(string? cacheFolder = null)
{
    /// <summary>
    /// Names everything that the game brings along. A window may open meanwhile on the main thread, so what needs the world or the player's
    /// data waits for <see cref="Application.Starting"/>.
    /// </summary>
    public abstract void Register();

    /// <summary>Lets begin what runs from the start, once everything is registered and the window is there.</summary>
    public void Begin() => Application.TellStarting();

    /// <summary>Runs one frame that lasted the given real seconds. While the game is put away, it stands still.</summary>
    public void Frame(double realSeconds)
    {
        if (Application.IsPaused || !Application.HasFocus)
            Notices.ShowDue();
        if (Application.IsPaused)
            return;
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

    /// <summary>Ends the game and starts it again with this data folder, as if the program had ended in between.</summary>
    protected void Restart(string dataFolder)
    {
        Quit();
        Start(dataFolder);
    }

    protected void Start(string dataFolder)
    {
        Open(dataFolder);
        Register();
        Begin();
    }

    /// <summary>Starts the platform with nothing in it.</summary>
    /// <param name="dataFolder">Null: the player's own.</param>
    protected void Open(string? dataFolder)
    {
        StaticState.Reset();
        if (dataFolder is not null)
            Folders.Data = dataFolder;
        if (cacheFolder is not null)
            Folders.Cache = cacheFolder;
        World.AddSystem(new TouchSystem());
        World.AddSystem(new AnimationSystem());
        World.AddSystem(new ParticleStreams());
        World.AddSystem(new AudioSystem());
        World.AddSystem(new InterfaceSystem());
        World.AddSystem(new Pages());
        Prepare();
    }

    /// <summary>Sets what each start needs before anything is registered.</summary>
    protected abstract void Prepare();
}
