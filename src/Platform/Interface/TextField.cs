using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>A line of text that the player types. Editing starts with a click and ends with the confirm or back key or a click elsewhere.</summary>
public sealed class TextField : Control, IPointerClick
{
    private const double BlinkSeconds = 0.5;

    /// <summary>Shows the text.</summary>
    public Label? Label;

    /// <summary>Shown while there is no text.</summary>
    public SceneObject? Hint;

    /// <summary>Blinks behind the text while it is edited.</summary>
    public InterfaceRect? Caret;

    public int MaxLength = 64;

    [Designer]
    private string _text = "";

    [field: Designer]
    public event Action<string>? Changed;

    /// <summary>The player is done, with the text as it is now.</summary>
    [field: Designer]
    public event Action<string>? Ended;

    public bool IsEditing { get; private set; }

    public string Text
    {
        get => _text;
        set
        {
            if (value.Length > MaxLength)
                value = value[..MaxLength];
            if (_text == value)
                return;
            _text = value;
            ShowText();
            Changed.Raise(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer) => IsEditing = CanBeUsed;

    public void StopEditing()
    {
        if (!IsEditing)
            return;
        IsEditing = false;
        Caret.OrNone()?.Object.SetActive(false);
        Ended.Raise(_text);
    }

    /// <summary>Starts to edit, or ends it.</summary>
    protected internal override void OnConfirmed()
    {
        if (IsEditing)
            StopEditing();
        else
            IsEditing = CanBeUsed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Caret.OrNone()?.Object.SetActive(false);
        ShowText();
    }

    protected override void OnDisabled()
    {
        StopEditing();
        base.OnDisabled();
    }

    protected override void OnUpdate()
    {
        if (!IsEditing)
            return;
        Text = Keys.ApplyTyped(_text);
        if (Focus.Current != this)
            StopEditing();
        else
            ShowCaret();
    }

    private void ShowText()
    {
        if (Label.OrNone() is { } label)
            label.Text = _text;
        Hint.OrNone()?.SetActive(_text.Length == 0);
    }

    private void ShowCaret()
    {
        if (Caret.OrNone() is not { } caret)
            return;
        caret.Object.SetActive(Clock.UnscaledTime % (2 * BlinkSeconds) < BlinkSeconds);
        if (Label.OrNone() is { } label)
            caret.AnchoredPosition = caret.AnchoredPosition with { X = label.TextWidth };
    }
}
