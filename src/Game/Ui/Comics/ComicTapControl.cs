using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>Where a comic strip stops until the player taps. The tap at the last stop closes it.</summary>
public sealed class ComicTapControl : Component
{
    /// <summary>Seconds of the strip's own time.</summary>
    public float[] TapTimes = [];

    /// <summary>A tap before a stop jumps there.</summary>
    public bool CanTapToSkip = true;

    /// <summary>At the first stop it closes by itself.</summary>
    public bool AutoDismiss;
}
