/*
 * Hands out ids from a counter kept per instance.
 */
namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>Returns 0, 1, 2 and so on.</summary>
public sealed class SimpleIntegerIdGenerator
{
    private int _next;

    public int TakeNew() => _next++;

    /// <summary>
    /// Ids taken earlier will be handed out again.
    /// </summary>
    public void Reset() => _next = 0;
}
