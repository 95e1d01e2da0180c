using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Saves every frame that changed something, all of it together. So a kill costs the player a moment at most, and what is on
/// the disk is never half of a purchase.
/// </summary>
internal sealed class AutoSave : Component
{
    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnLateUpdate()
    {
        if (Preferences.HaveChanged)
            SaveDataFacade.Save();
    }
}
