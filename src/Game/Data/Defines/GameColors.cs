/*
 * Fixes the colours of coins, gems and the two racing sides, and picks a side's colour from the
 * same fields in both OfSide overloads.
 */
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>Colours that mean something to the player wherever they are seen.</summary>
public static class GameColors
{
    public static readonly Color Coins = Color.Hex(0xFFFA53);
    public static readonly Color Gems = Color.Hex(0x7CFAB0);
    public static readonly Color Player = Color.Hex(0x0075FF);
    public static readonly Color Opponent = Color.Hex(0xFF008B);

    public static Color OfSide(Allegiance side) =>
        side switch
        {
            Allegiance.Player => Player,
            Allegiance.Enemy => Opponent,
            Allegiance.Neutral => Color.White,
        };

    /// <summary>
    /// Has no neutral case: false gives the opponent's colour.
    /// </summary>
    public static Color OfSide(bool isPlayer) => isPlayer ? Player : Opponent;
}
