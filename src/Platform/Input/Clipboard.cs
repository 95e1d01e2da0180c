using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Input;

/// <summary>The text that was copied last, here or in another program. A host without a clipboard leaves it to the game alone.</summary>
public static class Clipboard
{
    private static string _text = "";
    private static Func<string>? _read;
    private static Action<string>? _write;

    static Clipboard() => StaticState.OnReset(static () => (_text, _read, _write) = ("", null, null));

    public static string Text
    {
        get => _read?.Invoke() ?? _text;
        set
        {
            _text = value;
            _write?.Invoke(value);
        }
    }

    internal static void Connect(Func<string> read, Action<string> write) => (_read, _write) = (read, write);
}
