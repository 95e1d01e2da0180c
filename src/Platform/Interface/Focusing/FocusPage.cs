using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Tells whether the player has just come to another page, and the focus is still on the way to what that is there for.</summary>
internal static class FocusPage
{
    /// <summary>Seconds within which a page has come in with something to choose.</summary>
    private const double SecondsToArrive = 3;

    /// <summary>When the page has come. Infinite until it is there.</summary>
    private static double _arrival = double.NegativeInfinity;

    static FocusPage() => StaticState.OnReset(OnReached);

    /// <summary>One page makes room for another.</summary>
    public static bool IsChanging => double.IsPositiveInfinity(_arrival);

    public static bool IsNew => Clock.SeenTime < _arrival + SecondsToArrive;

    public static void Leave() => _arrival = double.PositiveInfinity;

    public static void Enter()
    {
        if (IsChanging)
            _arrival = Clock.SeenTime;
    }

    /// <summary>The focus has found something, or the player has led it elsewhere.</summary>
    public static void OnReached() => _arrival = double.NegativeInfinity;
}
