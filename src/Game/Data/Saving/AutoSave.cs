using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace OrvikEngine.SaveData;

/// <summary>Saves while the player plays, so that a crash costs no more than half a minute.</summary>
internal sealed class AutoSave : Component
{
    private const double SecondsBetweenSaves = 30;

    private double _nextSave = SecondsBetweenSaves;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        if (Clock.RealTime < _nextSave)
            return;
        _nextSave = Clock.RealTime + SecondsBetweenSaves;
        SaveDataFacade.Save();
    }
}
