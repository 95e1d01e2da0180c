using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Fades an element with everything below it and decides whether they can be touched.</summary>
public sealed class FadeGroup : Component
{
    /// <summary>The pointer can hit elements below the group.</summary>
    public bool TakesTouches = true;

    /// <summary>Controls below the group react.</summary>
    public bool IsInteractable = true;

    /// <summary>Controls below the group react even if a group around this one doesn't let them.</summary>
    public bool IgnoresGroupsAround;

    public float Alpha
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            InterfaceSystem.MarkChanged();
        }
    } = 1;

    protected override void OnEnabled() => Show(this);

    protected override void OnDisabled() => Show(null);

    private void Show(FadeGroup? group)
    {
        if (Transform is InterfaceRect rect)
            rect.Parts.Group = group;
        InterfaceSystem.MarkChanged();
    }
}
