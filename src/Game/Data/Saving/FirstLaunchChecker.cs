using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Knows whether the game runs for the first time. As a start-up job it makes sure that every run counts.</summary>
public sealed class FirstLaunchChecker : InitialisationObject
{
    private static readonly Saved<bool> _hasDoneFirstLaunch = Saved.Bool("FLC_HDFL", ofDevice: true);

    private static bool? _isFirstLaunch;

    static FirstLaunchChecker() => StaticState.OnReset(() => _isFirstLaunch = null);

    /// <summary>The answer holds for the whole run.</summary>
    public static bool IsFirstLaunch
    {
        get
        {
            if (_isFirstLaunch is null)
            {
                _isFirstLaunch = !_hasDoneFirstLaunch.Value;
                _hasDoneFirstLaunch.Value = true;
                Preferences.Save();
            }
            return _isFirstLaunch.Value;
        }
    }

    protected override void StartInitialising()
    {
        _ = IsFirstLaunch;
        CurrentState = InitialisationState.Finished;
    }
}
