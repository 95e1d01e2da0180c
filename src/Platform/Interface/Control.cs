using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>What a control is to somebody who plays with keys.</summary>
public enum FocusRole
{
    /// <summary>One of the things on the page, where the choice can begin if there is no goal.</summary>
    Usual,

    /// <summary>What the player has come to the page for: the choice begins with the uppermost of these.</summary>
    Goal,

    /// <summary>
    /// Arrow keys reach it, but the choice doesn't begin there: it leads to another page, soon leaves again, or only lies beside what the player
    /// has come for.
    /// </summary>
    Way,

    /// <summary>
    /// A press buys or replaces something. The focus never comes there by itself: the confirm key, pressed once too often, would do it.
    /// </summary>
    Deliberate,
}

/// <summary>An element that the player can operate, by pointer or, when it has the focus, by keys.</summary>
public abstract class Control : InterfacePart, IPointerDown, IPointerUp
{
    /// <summary>The control's own switch. Groups around it may switch it off, too.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowState();
        }
    } = true;

    public FocusRole Role { get; set; }

    /// <summary>
    /// Only an arrow key from within this part of the page leads here, and nothing else does: a press too many would do something that the
    /// player doesn't want.
    /// </summary>
    public InterfaceRect? OnlyFrom { get; set; }

    /// <summary>Arrow keys come here even while the control is off, so that the way past it stays the same.</summary>
    public bool KeepsItsStep { get; set; }

    /// <summary>No key leads away from here: the control asks for a press at once, and soon goes by itself.</summary>
    public bool HoldsFocus { get; set; }

    /// <summary>The row in which nothing else can be used: arrow keys that go up and down through the rows come to the control.</summary>
    public InterfaceRect? Row { get; set; }

    /// <summary>Presses the control wherever the focus is.</summary>
    public Key? Shortcut { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>The focus never comes here by itself: the player has to choose this with an arrow.</summary>
    internal bool IsOnlyChosen => Role == FocusRole.Deliberate || OnlyFrom is not null;

    /// <summary>The control reacts: it is switched on, and so are the groups around it.</summary>
    public bool CanBeUsed
    {
        get
        {
            if (!IsInteractable || !IsActiveAndEnabled)
                return false;
            for (var at = Transform as InterfaceRect; at is not null; at = at.ParentRect)
                if (at.Parts.Group is { } group && (!group.IsInteractable || group.IgnoresGroupsAround))
                    return group.IsInteractable;
            return true;
        }
    }

    /// <summary>The moment of <see cref="Clock.SeenTime"/> at which the control has got another meaning.</summary>
    internal double LastChange { get; private set; } = double.NegativeInfinity;

    /// <summary>
    /// To be called when a press now does something else, such as to buy another thing. For those who press quickly, the control is then as
    /// new as one that has just appeared.
    /// </summary>
    public void ChangeMeaning() => LastChange = Clock.SeenTime;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (CanBeUsed)
            SetPressed(true);
    }

    public virtual void OnPointerUp(PointerEvent pointer) => SetPressed(false);

    protected override void OnEnabled()
    {
        Focus.Add(this);
        ShowState();
    }

    protected override void OnDisabled()
    {
        Focus.Remove(this);
        SetPressed(false);
    }

    /// <summary>Called when an arrow key is pressed while the control has the focus. True keeps the focus from moving on.</summary>
    protected internal virtual bool OnArrow(Edge direction) => false;

    private void SetPressed(bool isPressed)
    {
        if (IsPressed == isPressed)
            return;
        IsPressed = isPressed;
        ShowState();
    }

    private void ShowState()
    {
        if (Get<Shape>() is not { } shape)
            return;
        shape.IsPressed = IsPressed;
        shape.IsOff = !IsInteractable;
    }
}
