using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Something on the screen over whose upper edge people look who speak to the player.</summary>
public sealed class Ledge : Component
{
    private static readonly List<Ledge> _all = [];

    static Ledge() => StaticState.OnReset(_all.Clear);

    /// <summary>The heights of those below the middle of a page, in its space.</summary>
    internal static IEnumerable<float> HeightsOn(InterfaceRect page)
    {
        float middle = Elements.MiddleOf(page).X;
        foreach (var ledge in _all)
        {
            var area = ((InterfaceRect)ledge.Transform).GetScreenArea();
            if (area.X < middle && area.Max.X > middle && page.ScreenToLocal(area.Max, out var corner))
                yield return corner.Y;
        }
    }

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}
