using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>Where a comic strip stops until the player taps; a tap before jumps there. The tap at the last stop closes it.</summary>
public sealed class ComicTapControl : Component
{
    /// <summary>Seconds of the strip's own time.</summary>
    public float[] TapTimes = [];

    /// <summary>At the first stop it closes by itself.</summary>
    public bool AutoDismiss;
}
