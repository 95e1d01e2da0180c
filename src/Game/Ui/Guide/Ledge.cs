using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Something on the screen over whose upper edge people look who speak to the player.</summary>
public sealed class Ledge : Component
{
    private static readonly List<Ledge> _all = [];

    static Ledge() => StaticState.OnReset(_all.Clear);

    /// <summary>The heights of those on the screen, in the space of a page.</summary>
    internal static IEnumerable<float> HeightsOn(InterfaceRect page)
    {
        foreach (var ledge in _all)
            if (page.ScreenToLocal(((InterfaceRect)ledge.Transform).GetScreenArea().Max, out var corner))
                yield return corner.Y;
    }

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}
