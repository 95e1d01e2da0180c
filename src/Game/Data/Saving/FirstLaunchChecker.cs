using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Knows whether the game runs for the first time. It is a start-up job, so that every run is counted.</summary>
public sealed class FirstLaunchChecker : InitialisationObject
{
    private const string LogTag = "[FirstLaunchChecker] ";

    /// <summary>Another preference, which only players of an earlier version have. Empty if there is none.</summary>
    public string AltCheckPreferenceKey = "";

    private static readonly Saved<bool> _hasDoneFirstLaunch = Saved.Bool("FLC_HDFL", ofDevice: true);

    private static bool? _isFirstLaunch;

    static FirstLaunchChecker() => StaticState.OnReset(() => _isFirstLaunch = null);

    /// <summary>The answer stays the same for the whole run. Without an instance, the other preference isn't considered.</summary>
    public static bool IsFirstLaunch
    {
        get
        {
            if (!Service<FirstLaunchChecker>.Instance.Exists())
                Log.Error(LogTag + "Missing singleton instance.  Please ensure placement in Main scene. StartUpScenes adds it there.");
            return _isFirstLaunch ??= Decide(Service<FirstLaunchChecker>.Instance.OrNone()?.AltCheckPreferenceKey ?? "");
        }
    }

    protected override void OnCreated()
    {
        if (!Service<FirstLaunchChecker>.RegisterOnly(this, LogTag + "Instance already exists"))
        {
            Destroy();
            return;
        }
        Object.KeepAcrossScenes();
        base.OnCreated();
        // This has to be decided before other jobs write the other preference.
        _ = IsFirstLaunch;
    }

    /// <summary>The next run has to know of this one.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ReferenceEquals(Service<FirstLaunchChecker>.Instance, this))
            Preferences.Save();
    }

    protected override void StartInitialising() => CurrentState = InitialisationState.Finished;

    private static bool Decide(string otherKey)
    {
        if (_hasDoneFirstLaunch.Value || (otherKey.Length > 0 && Preferences.Has(otherKey)))
            return false;
        _hasDoneFirstLaunch.Value = true;
        return true;
    }
}
