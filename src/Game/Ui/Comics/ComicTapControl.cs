using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>Says where a comic strip stops until the player taps. The tap at the last stop closes it.</summary>
public sealed class ComicTapControl : Component
{
    /// <summary>Times of the stops, in seconds of the strip.</summary>
    public float[] TapTimes = [];

    /// <summary>A tap before a stop jumps to that stop.</summary>
    public bool CanTapToSkip = true;

    /// <summary>The strip closes by itself at the first stop. Without one it waits for a tap.</summary>
    public bool AutoDismiss;
}
