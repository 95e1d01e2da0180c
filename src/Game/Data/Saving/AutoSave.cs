using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Saves every frame that changed something, all of it together. So a kill costs the player a moment at most, and what is on
/// the disk is never half of a purchase. What a full disk has refused comes as soon as there is room.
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
        SaveDataFacade.Save();
    }
}
