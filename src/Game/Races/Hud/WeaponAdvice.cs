namespace Quennarvolt.Game.Races.Hud;

/// <summary>What a player should do otherwise with the weapon.</summary>
public enum WeaponAdvice
{
    None,

    /// <summary>The shot was wasted, because the last one may still hit, or the weapon hadn't locked on yet.</summary>
    Wait,

    /// <summary>The shot was wasted, because nobody was in reach.</summary>
    WaitForTarget,

    /// <summary>The weapon was let go before it was charged.</summary>
    HoldLonger,

    /// <summary>The weapon only fires when it is let go.</summary>
    LetGo,

    /// <summary>The charged shot has left. If fire stays held, the next one leaves before anybody knows whether the first has hit.</summary>
    LetGoAfterShot,
}
