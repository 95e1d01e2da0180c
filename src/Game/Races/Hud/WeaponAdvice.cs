namespace Quennarvolt.Game.Races.Hud;

/// <summary>What a player should do otherwise with the weapon.</summary>
public enum WeaponAdvice
{
    None,

    /// <summary>The shot came too soon to hit anybody.</summary>
    Wait,

    /// <summary>The weapon was let go before it was charged.</summary>
    HoldLonger,

    /// <summary>
    /// The charged shot has left, and the next one would leave before anybody knows whether the first has hit. Or the weapon only fires when
    /// it is let go.
    /// </summary>
    LetGo,
}
