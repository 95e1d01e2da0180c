using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>A switch with two states.</summary>
public sealed class Toggle : Control, IPointerClick
{
    /// <summary>Shown only while the toggle is on.</summary>
    public SceneObject? OnMark;

    /// <summary>Shown only while the toggle is off.</summary>
    public SceneObject? OffMark;

    [field: Designer]
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowMarks();
            Changed.Raise(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed)
            IsOn = !IsOn;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowMarks();
    }

    private void ShowMarks()
    {
        OnMark.OrNone()?.SetActive(IsOn);
        OffMark.OrNone()?.SetActive(!IsOn);
    }
}
