using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>The one mode in which the whole game is.</summary>
public static class ControllerGameMode
{
    public enum eGameMode
    {
        FRONT_END,
        MERGE,
        QUICK_RACE,
        CHAMPIONSHIP,
        DEV,
        EVENT,
        PRINTER_ROOM,
        CORE_FTUE,
        MERGE_TRACK_PREVIEW,
    }

    private static eGameMode _gameModeCurrent;

    static ControllerGameMode() =>
        StaticState.OnReset(() =>
        {
            _gameModeCurrent = eGameMode.FRONT_END;
            _OnGameModeChanged = null;
        });

    /// <summary>The mode before, the mode now.</summary>
    public static event Action<eGameMode, eGameMode>? _OnGameModeChanged;

    public static eGameMode _pGameMode
    {
        get => _gameModeCurrent;
        set
        {
            var previous = _gameModeCurrent;
            _gameModeCurrent = value;
            if (previous != value)
                _OnGameModeChanged.Raise(previous, value);
        }
    }

    /// <summary>Two ships race each other, whoever arranged it.</summary>
    public static bool _pGameModeIsRaceType =>
        _gameModeCurrent is eGameMode.QUICK_RACE or eGameMode.CHAMPIONSHIP or eGameMode.EVENT or eGameMode.CORE_FTUE;

    public static bool _pGameModeIsMerge => _gameModeCurrent is eGameMode.MERGE or eGameMode.DEV;
}
