namespace Quennarvolt.Platform.Input;

/// <summary>A line of text as the player edits it by keys: with a caret, and a selection that ends there.</summary>
public sealed class TextEditor
{
    private string _text = "";
    private int _selectionStart;

    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Which characters the text may have. All others are left out, whether typed or pasted.</summary>
    public Func<char, bool> Accepts { get; set; } = static character => !char.IsControl(character);

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Caret = Math.Min(Caret, value.Length);
            _selectionStart = Math.Min(_selectionStart, value.Length);
        }
    }

    /// <summary>Number of characters before the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>The selected characters, from Start up to but without End. Nothing is selected when both are the same.</summary>
    public (int Start, int End) Selection => (Math.Min(_selectionStart, Caret), Math.Max(_selectionStart, Caret));

    private string SelectedText => _text[Selection.Start..Selection.End];

    public void MoveTo(int caret, bool isSelecting = false)
    {
        Caret = Math.Clamp(caret, 0, _text.Length);
        if (!isSelecting)
            _selectionStart = Caret;
    }

    /// <summary>Does what the player typed in this frame, once. False when that was nothing.</summary>
    public bool ApplyKeys()
    {
        bool hasTyped = Keys.TextCommands.Length + Keys.Typed.Length > 0;
        foreach (var command in Keys.TextCommands)
            Apply(command);
        if (Keys.Typed.Length > 0)
            Insert(Keys.Typed);
        Keys.ConsumeText();
        return hasTyped;
    }

    /// <summary>Puts a text in the place of the selection, as much of it as there is room for.</summary>
    public void Insert(string text)
    {
        Remove(Selection.Start, Selection.End);
        text = string.Concat(text.Where(Accepts).Take(MaxLength - _text.Length));
        _text = _text.Insert(Caret, text);
        MoveTo(Caret + text.Length);
    }

    private void Apply(TextCommand command)
    {
        var (start, end) = Selection;
        bool isSelected = end > start;
        switch (command)
        {
            case TextCommand.Left:
                MoveTo(isSelected ? start : Caret - 1);
                break;
            case TextCommand.Right:
                MoveTo(isSelected ? end : Caret + 1);
                break;
            case TextCommand.Start:
                MoveTo(0);
                break;
            case TextCommand.End:
                MoveTo(_text.Length);
                break;
            case TextCommand.SelectLeft:
                MoveTo(Caret - 1, isSelecting: true);
                break;
            case TextCommand.SelectRight:
                MoveTo(Caret + 1, isSelecting: true);
                break;
            case TextCommand.SelectToStart:
                MoveTo(0, isSelecting: true);
                break;
            case TextCommand.SelectToEnd:
                MoveTo(_text.Length, isSelecting: true);
                break;
            case TextCommand.SelectAll:
                MoveTo(0);
                MoveTo(_text.Length, isSelecting: true);
                break;
            case TextCommand.Backspace:
                Remove(isSelected ? start : start - 1, end);
                break;
            case TextCommand.Delete:
                Remove(start, isSelected ? end : end + 1);
                break;
            case TextCommand.Copy when isSelected:
                Clipboard.Text = SelectedText;
                break;
            case TextCommand.Cut when isSelected:
                Clipboard.Text = SelectedText;
                Remove(start, end);
                break;
            case TextCommand.Paste:
                Insert(Clipboard.Text);
                break;
        }
    }

    private void Remove(int start, int end)
    {
        start = Math.Max(start, 0);
        _text = _text.Remove(start, Math.Min(end, _text.Length) - start);
        MoveTo(start);
    }
}
