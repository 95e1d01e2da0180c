using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Tells whether a press by mouse, key or gamepad counts, or was meant for what lay there before. What has just appeared takes no press for
/// a moment. Quick presses in a row stay with what the first of them hit, for a second or so. What could be pressed all the while takes each.
/// </summary>
internal static class PressRule
{
    /// <summary>Nobody sees something new and presses it in less time.</summary>
    private const double Moment = 0.35;

    /// <summary>Presses that follow each other so closely are one row.</summary>
    private const double RowPause = 0.5;

    /// <summary>Who presses again and again needs longer to notice something new.</summary>
    private const double MomentInRow = 1.2;

    /// <summary>How far apart a finger that presses in one place may come down, in design units.</summary>
    private const float Spread = 40;

    private static double _rowBegin;
    private static double _lastPress = double.NegativeInfinity;

    /// <summary>Where the pointer was at the last press.</summary>
    private static Vector2 _pressPosition;

    static PressRule() => StaticState.OnReset(static () => (_rowBegin, _lastPress, _pressPosition) = (0, double.NegativeInfinity, default));

    /// <summary>The player has gone somewhere else, and means what is there.</summary>
    public static void EndRow() => _rowBegin = Clock.SeenTime;

    /// <summary>Called in each frame, before anything is pressed.</summary>
    public static void Step()
    {
        if (Vector2.Distance(Pointer.Position, _pressPosition) > Spread * Canvas.WindowScale)
            EndRow();
        if (!LastInput.IsNew)
            return;
        double now = Clock.SeenTime;
        if (now - _lastPress >= RowPause)
            _rowBegin = now;
        (_lastPress, _pressPosition) = (now, Pointer.Position);
    }

    /// <summary>A press on the target was meant for something else, or would be.</summary>
    /// <param name="target">Null where nothing takes a press. Even there, one that is too early has no effect, such as to end the typing.</param>
    /// <param name="lastOffer">When the target was last chosen for the player, who may press quickly and not have noticed.</param>
    /// <param name="moment">Seconds for which something new takes no single press.</param>
    public static bool IsTooEarly(SceneObject? target, Vector2 position, double lastOffer = double.NegativeInfinity, double moment = Moment)
    {
        var thing = target.OrNone();
        if (thing?.Get<IAlwaysReady>() is not null)
            return false;
        double now = Clock.SeenTime;
        double arrival = Math.Max(PressHistory.FindArrival(position), thing?.Get<Control>()?.LastChange ?? double.NegativeInfinity);
        double news = Math.Max(arrival, lastOffer);
        bool isNewInRow = now - _lastPress < RowPause && news > _rowBegin;
        return isNewInRow ? now - news < MomentInRow : now - arrival < moment;
    }
}
