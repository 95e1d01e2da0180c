using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Tutorials;

/// <summary>Remembers the new ships whose story or praise the player has had. Neither comes twice.</summary>
internal static class ToldShips
{
    private static readonly Dictionary<int, Saved<int>> _told = new[] { 4, 8, 24, 36, 48, 60 }.ToDictionary(
        static level => level,
        static level => Saved.Int($"CMP_SHIP_{level}")
    );

    public static bool Contains(int level) => _told.TryGetValue(level, out var told) && told.Value > 0;

    public static void Add(int level)
    {
        if (_told.TryGetValue(level, out var told))
            told.Value = 1;
    }
}
