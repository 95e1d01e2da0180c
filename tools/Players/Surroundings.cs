using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Players;

/// <summary>What the player can touch now, and how often each thing was pressed before.</summary>
public sealed class Surroundings(Random random)
{
    private readonly Dictionary<string, int> _presses = [];

    /// <summary>All elements in reach that listen to a kind of touch, such as <see cref="IPointerClick"/>.</summary>
    public static InterfaceRect[] FindAll<T>()
        where T : class =>
        [
            .. World
                .FindAll<T>()
                .Select(static listener => ((Component)(object)listener).Transform)
                .OfType<InterfaceRect>()
                .Where(Elements.CanReach)
                .Distinct(),
        ];

    public InterfaceRect? FindAny<T>()
        where T : class => FindAll<T>() is [_, ..] things ? random.GetItems(things, 1)[0] : null;

    /// <summary>One of the things that were pressed the least, so that a player comes everywhere; null if there is nothing to press.</summary>
    public InterfaceRect? FindRarest()
    {
        var things = Array.FindAll(FindAll<IPointerClick>(), static thing => thing.Object.Get<Control>() is not { CanBeUsed: false });
        if (things.Length == 0)
            return null;
        int fewest = things.Min(Count);
        var rarest = random.GetItems(Array.FindAll(things, thing => Count(thing) == fewest), 1)[0];
        _presses[rarest.Object.Path] = fewest + 1;
        return rarest;

        int Count(InterfaceRect thing) => _presses.GetValueOrDefault(thing.Object.Path);
    }
}
