using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>Notices when the grid has to be arranged anew: in a window of another form, or with another slot.</summary>
internal sealed class GridShape : Component
{
    /// <summary>Gets whether the window is wide, and the number of slots that the player has.</summary>
    public Action<bool, int> Changed = null!;

    private (bool IsWide, int Slots) _shown;

    protected override void OnEnabled() => Follow();

    protected override void OnUpdate() => Follow();

    private void Follow()
    {
        var now = (Canvas.IsWindowWide, CountSlots());
        if (_shown == now)
            return;
        _shown = now;
        Changed(_shown.IsWide, _shown.Slots);
    }

    private int CountSlots()
    {
        int slots = 0;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.IsActive)
                slots++;
        return slots;
    }
}
