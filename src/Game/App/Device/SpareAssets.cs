using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.App.Device;

/// <summary>What is loaded, but neither seen nor heard at the moment. It comes back by itself when somebody needs it.</summary>
public static class SpareAssets
{
    static SpareAssets() => StaticState.OnReset(static () => UseLowMemGameplay = false);

    /// <summary>Unloads spare assets after each loading screen, for machines with little memory. Only developers switch this on.</summary>
    public static bool UseLowMemGameplay { get; set; }

    /// <returns>How many assets have gone.</returns>
    public static int Unload() => UnusedAssets.Unload() + (SoundSystem.Instance?.ReleaseUnused() ?? 0);
}
