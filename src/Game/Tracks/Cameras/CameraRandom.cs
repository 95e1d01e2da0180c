using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Random numbers for cameras alone, so that what they do doesn't change how a race goes.</summary>
internal static class CameraRandom
{
    static CameraRandom() => StaticState.OnReset(static () => Source = new RandomSource(1));

    public static RandomSource Source { get; private set; } = new(1);
}
