using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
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

    /// <summary>Marks where the next character comes, and blinks while the text is edited. It has to lie in the label.</summary>
    public InterfaceRect? Caret;

    /// <summary>Marks the selected characters. It has to lie in the label.</summary>
    public InterfaceRect? Selection;

    public int MaxLength = 64;

    /// <summary>
    /// The page is about this text alone: whoever comes to it types at once, and the back key leaves the page and not only the text.
    /// </summary>
    public bool IsWholePage;

    private readonly TextEditor _editor;

    /// <summary>What an input method shows in the place of the selection until the player has chosen its letters.</summary>
    private string _composed = "";

    private double _blinksSince;

    public TextField() => _editor = new TextEditor { Accepts = CanShow };

    [field: Designer]
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the player has finished editing.</summary>
    [field: Designer]
    public event Action<string>? Ended;

    public bool IsEditing { get; private set; }

    public string Text
    {
        get;
        set
        {
            if (value.Length > MaxLength)
                value = value[..MaxLength];
            if (field == value)
                return;
            field = _editor.Text = value;
            ShowText();
            Changed.Raise(value);
        }
    } = "";

    public void OnPointerClick(PointerEvent pointer)
    {
        BeginEditing();
        _editor.MoveTo(Label.OrNone()?.GapAt(pointer.Position) ?? Text.Length);
    }

    /// <summary>Begins to edit without a click. What the player types takes the place of the whole text.</summary>
    public void EditAll()
    {
        Focus.Current = this;
        BeginEditing();
        _editor.MoveTo(0);
        _editor.MoveTo(Text.Length, isSelecting: true);
    }

    public void StopEditing()
    {
        if (!IsEditing)
            return;
        // Who types fast ends the text in the frame of its last letter.
        TakeKeys();
        IsEditing = false;
        HideCaret();
        if (_composed.Length > 0)
        {
            _editor.Insert(_composed);
            Text = _editor.Text;
            Compose("");
        }
        Ended.Raise(Text);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        HideCaret();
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
        TakeKeys();
        if (Focus.Current != this)
            StopEditing();
        else
            ShowCaret();
    }

    /// <summary>Refuses characters that the font lacks: they would show as question marks.</summary>
    private bool CanShow(char character) => !char.IsControl(character) && (Label.OrNone()?.Style.Font.CanDraw(character) ?? true);

    private void BeginEditing()
    {
        IsEditing = CanBeUsed;
        _editor.Text = Text;
        _blinksSince = Clock.UnscaledTime;
    }

    private void TakeKeys()
    {
        _editor.MaxLength = MaxLength;
        if (_editor.ApplyKeys())
            _blinksSince = Clock.UnscaledTime;
        Text = _editor.Text;
        // Letters that were typed just now aren't composed any more.
        Compose(Keys.Composed);
    }

    private void Compose(string text)
    {
        if (text == _composed)
            return;
        _composed = text;
        ShowText();
    }

    private void ShowText()
    {
        var (start, end) = _editor.Selection;
        string shown = _composed.Length > 0 ? Text[..start] + _composed + Text[end..] : Text;
        if (Label.OrNone() is { } label)
            label.Text = shown;
        Hint.OrNone()?.SetActive(shown.Length == 0);
    }

    private void ShowCaret()
    {
        if (Label.OrNone() is not { } label)
            return;
        var (start, end) = _editor.Selection;
        int caretAt = _editor.Caret;
        if (_composed.Length > 0)
            caretAt = end = start + _composed.Length;
        if (Caret.OrNone() is { } caret)
        {
            caret.Object.SetActive((Clock.UnscaledTime - _blinksSince) % (2 * BlinkSeconds) < BlinkSeconds);
            caret.PlaceAtEdge(Edge.Left, label.LeftOf(caretAt), caret.Width);
        }
        if (Selection.OrNone() is { } selection)
        {
            selection.Object.SetActive(end > start);
            selection.PlaceAtEdge(Edge.Left, label.LeftOf(start), label.LeftOf(end) - label.LeftOf(start));
        }
    }

    private void HideCaret()
    {
        Caret.OrNone()?.Object.SetActive(false);
        Selection.OrNone()?.Object.SetActive(false);
    }
}
