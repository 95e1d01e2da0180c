using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App;

/// <summary>The one mode in which the whole game is.</summary>
public static class ControllerGameMode
{
    public enum GameMode
    {
        FrontEnd,
        Merge,
        QuickRace,
        Championship,
        Dev,
        Event,
        PrinterRoom,

        /// <summary>A new player is told how it all began.</summary>
        CoreFtue,
        MergeTrackPreview,
    }

    private static GameMode _gameModeCurrent;

    static ControllerGameMode() => StaticState.OnReset(static () => _gameModeCurrent = GameMode.FrontEnd);

    /// <summary>The mode before, the mode now.</summary>
    public static event Action<GameMode, GameMode>? GameModeChanged;

    public static GameMode Current
    {
        get => _gameModeCurrent;
        set
        {
            var previous = _gameModeCurrent;
            _gameModeCurrent = value;
            if (previous != value)
                GameModeChanged.Raise(previous, value);
        }
    }

    /// <summary>Two ships race each other, whoever arranged it.</summary>
    public static bool GameModeIsRaceType =>
        _gameModeCurrent is GameMode.QuickRace or GameMode.Championship or GameMode.Event or GameMode.CoreFtue;

    public static bool GameModeIsMerge => _gameModeCurrent is GameMode.Merge or GameMode.Dev;
}
