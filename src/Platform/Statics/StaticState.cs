namespace Quennarvolt.Platform.Statics;

/// <summary>
/// Returns all static state to where it was when the program started, so that one process can start the game many times.
/// A class with static state registers its reset once, in its static constructor or field initialiser. Static events need none.
/// </summary>
public static class StaticState
{
    [NeedsNoReset]
    private static readonly List<Action> Resets = [];

    [NeedsNoReset]
    private static bool _hasBegun;

    /// <param name="isFirst">For what all others build on.</param>
    public static void OnReset(Action reset, bool isFirst = false)
    {
        lock (Resets)
            Resets.Insert(isFirst ? 0 : Resets.Count, reset);
    }

    public static void Reset()
    {
        Action[] resets;
        lock (Resets)
            resets = [.. Resets];
        // Finding them takes a while, and nobody listens before the first game of a program.
        if (_hasBegun)
            StaticEvents.Empty();
        _hasBegun = true;
        foreach (var reset in resets)
            reset();
    }
}
