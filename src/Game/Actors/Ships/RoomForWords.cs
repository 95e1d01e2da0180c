using System.Numerics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Ships that fly side by side have much to say, in the same place. Their words stand one above the other.</summary>
internal static class RoomForWords
{
    /// <summary>How far something has to rise above its usual place to cover neither those below it nor this other one.</summary>
    /// <param name="rise">How far it had to rise so far.</param>
    /// <param name="other">The way from the usual place to the other one.</param>
    /// <param name="room">How far apart both have to be, from middle to middle.</param>
    public static float RiseOver(float rise, Vector2 other, Vector2 room) =>
        MathF.Abs(other.X) < room.X && MathF.Abs(other.Y - rise) < room.Y ? other.Y + room.Y : rise;
}
