using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Knows whether the game runs for the first time. As a start-up job it makes sure that every run counts.</summary>
public sealed class FirstLaunchChecker : InitialisationObject
{
    /// <summary>A further preference that only players of an earlier version have. Empty if there is none.</summary>
    public string AltCheckPlayerPrefsKey = "";

    private static readonly Saved<bool> _hasDoneFirstLaunch = Saved.Bool("FLC_HDFL", ofDevice: true);

    private static bool? _isFirstLaunch;

    static FirstLaunchChecker() => StaticState.OnReset(() => _isFirstLaunch = null);

    /// <summary>The answer holds for the whole run.</summary>
    public static bool IsFirstLaunch => _isFirstLaunch ??= Decide("");

    protected override void StartInitialising()
    {
        _isFirstLaunch ??= Decide(AltCheckPlayerPrefsKey);
        CurrentState = InitialisationState.Finished;
    }

    private static bool Decide(string otherKey)
    {
        if (_hasDoneFirstLaunch.Value || (otherKey.Length > 0 && Preferences.Has(otherKey)))
            return false;
        _hasDoneFirstLaunch.Value = true;
        Preferences.Save();
        return true;
    }
}
