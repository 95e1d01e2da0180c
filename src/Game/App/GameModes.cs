using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.App;

/// <summary>The mode that the whole game is in.</summary>
public static class GameModes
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

        /// <summary>The opening story for a new player.</summary>
        CoreFtue,
        MergeTrackPreview,
    }

    private static GameMode _gameModeCurrent;

    static GameModes() => StaticState.OnReset(static () => _gameModeCurrent = GameMode.FrontEnd);

    /// <summary>Gets the mode before and the current one.</summary>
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

    /// <summary>Two ships race each other, in the championship or elsewhere. The opening story tells of such a race.</summary>
    public static bool GameModeIsRaceType =>
        _gameModeCurrent is GameMode.QuickRace or GameMode.Championship or GameMode.Event or GameMode.CoreFtue;

    public static bool GameModeIsMerge => _gameModeCurrent is GameMode.Merge or GameMode.Dev;
}
