using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.App.Device;

/// <summary>What keys do that have no name in the interface of every program.</summary>
public static class GameKeys
{
    /// <summary>Buys the next ship on the track.</summary>
    public const Key Buy = Key.B;

    /// <summary>Destroys what is in hand. It lies where no finger comes by accident.</summary>
    public const Key Scrap = Key.Delete;

    public const Key DeveloperMenu = Key.F12;
    public const Key Slower = Key.A;
    public const Key Faster = Key.S;
    public const Key NormalSpeed = Key.D;

    /// <summary>Holds the ships on the grid back, for developers.</summary>
    public const Key StopGrid = Key.P;
}
