using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>What an element wants from the layout that it is in.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>The layout leaves the element alone and gives it no space.</summary>
    public bool IsIgnored
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Width that the element asks for; negative for none.</summary>
    public float PreferredWidth
    {
        get;
        set => Set(ref field, value);
    } = -1;

    /// <summary>Height that the element asks for; negative for none.</summary>
    public float PreferredHeight
    {
        get;
        set => Set(ref field, value);
    } = -1;

    internal float Preferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    protected override void OnEnabled() => Show(this);

    protected override void OnDisabled() => Show(null);

    private void Show(LayoutItem? item)
    {
        if (Transform is not InterfaceRect rect)
            return;
        rect.Parts.Item = item;
        rect.MarkLayout();
    }

    private void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        (Transform as InterfaceRect)?.MarkLayout();
    }
}
