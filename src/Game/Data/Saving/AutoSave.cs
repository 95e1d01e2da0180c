using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Saves after every frame that has changed something. So a crash costs the player a moment at most, and the disk never has half
/// of a purchase. If the disk is full, the changes are saved as soon as there is room.
/// </summary>
internal sealed class AutoSave : Component
{
    private const double SecondsBetweenAttempts = 1;

    private double _nextAttempt;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnLateUpdate()
    {
        if (!Preferences.HaveChanged && !(Preferences.HaveFailed && Clock.RealTime >= _nextAttempt))
            return;
        _nextAttempt = Clock.RealTime + SecondsBetweenAttempts;
        SaveData.Save();
    }
}
