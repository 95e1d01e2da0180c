using System.Numerics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Players;

/// <summary>The hand that shows what to do, as a player sees it.</summary>
public static class PointingHand
{
    private const double LongestWait = 5;

    public static bool IsThere => ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };

    /// <summary>Watches until the hand presses: only then it shows whether it taps or drags.</summary>
    /// <returns>From where to where it drags, or twice the place that it taps; null if it goes away first.</returns>
    public static (Vector2 From, Vector2 To)? Watch(Hands hands)
    {
        var hand = ScreenLayerTutorialHand.Instance!;
        for (double end = Clock.RealTime + LongestWait; !hand.FingerPressed.IsActive; hands.Frame())
            if (!hand.IsShowing || Clock.RealTime > end)
                return null;
        if (!hand.IsShowing)
            return null;
        if (hand.Guide.Object.IsActiveInHierarchy && hand.Guide.Dots is [var first, var second, .., var beforeLast, var last])
            return (Beyond(first, second), Beyond(last, beforeLast));
        var place = Elements.MiddleOf(hand.Hand);
        return (place, place);

        // The dots lie between both ends, at equal distances.
        static Vector2 Beyond(InterfaceRect end, InterfaceRect before) => 2 * Elements.MiddleOf(end) - Elements.MiddleOf(before);
    }
}
