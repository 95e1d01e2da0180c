namespace Quennarvolt.Benchmarks;

/// <summary>A figure that a run of the real program tells.</summary>
public abstract class ProgramFigure(string name, string unit, Func<double> read) : Figure(name, unit)
{
    public sealed override double Measure() => read();
}

/// <summary>The hub in a window of 720 x 1280 pixels, drawn without a graphics card in low fidelity.</summary>
public sealed class HubFps() : ProgramFigure("hub-fps", "frames a second", static () => ProgramRun.Hub.FramesPerSecond);

/// <summary>
/// Resident memory of the program in the hub: also the files of shared libraries, and all that a renderer without a graphics
/// card needs, such as its compiler and the textures that would lie on the card.
/// </summary>
public sealed class HubMemory() : ProgramFigure("hub-memory", "MB", static () => ProgramRun.Hub.Megabytes);

/// <summary>Time from the start of the program until the player sees the hub.</summary>
public sealed class HubSeconds() : ProgramFigure("hub-seconds", "seconds", static () => ProgramRun.Hub.SecondsToScene);

/// <summary>
/// The most memory that the program takes at any moment from its first start through a race and back to the hub, while it makes all
/// sounds and music.
/// </summary>
public sealed class MostMemory() : ProgramFigure("most-memory", "MB", static () => ProgramRun.LoudRace.MostMegabytes);

/// <summary>
/// Time from the tap on RACE to the first picture of the ships on the grid, without what the versus screen has for itself.
/// </summary>
public sealed class RaceLoad() : ProgramFigure("race-load", "seconds", static () => ProgramRun.Race.SecondsToRace);

/// <summary>Time from the start of the program to the running race.</summary>
public sealed class SceneSeconds() : ProgramFigure("scene-seconds", "seconds", static () => ProgramRun.Track.SecondsToScene);

/// <summary>Time from the start of the program to its first picture.</summary>
public sealed class StartSeconds() : ProgramFigure("start-seconds", "seconds", static () => ProgramRun.Track.SecondsToPicture);

/// <summary>A whole race with its display, from the grid to the finish, in a window of 720 x 1280 pixels, drawn without a graphics card in low fidelity.</summary>
public sealed class WindowFps() : ProgramFigure("window-fps", "frames a second", static () => ProgramRun.Race.FramesPerSecond);
