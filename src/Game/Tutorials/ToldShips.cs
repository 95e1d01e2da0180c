using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Tutorials;

/// <summary>Remembers, by their numbers, the new ships whose story or praise the player has had. Neither comes twice.</summary>
internal static class ToldShips
{
    private static readonly Dictionary<int, Saved<int>> _told = new[] { 4, 8, 24, 36, 48, 60 }.ToDictionary(
        static number => number,
        static number => Saved.Int($"CMP_SHIP_{number}")
    );

    public static bool Contains(int number) => _told.TryGetValue(number, out var told) && told.Value > 0;

    public static void Add(int number)
    {
        if (_told.TryGetValue(number, out var told))
            told.Value = 1;
    }
}
