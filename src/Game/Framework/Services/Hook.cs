using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>
/// A function that a lower folder needs from a higher one, which it may not know. All hooks are filled when the game registers
/// its content. If one is forgotten, the first call reports it.
/// </summary>
/// <typeparam name="T">The type of the function.</typeparam>
public sealed class Hook<T>
    where T : Delegate
{
    private readonly string _name;
    private T? _filled;

    public Hook(string name)
    {
        _name = name;
        StaticState.OnReset(() => _filled = null);
    }

    public T Call => _filled ?? throw new InvalidOperationException($"Nobody has filled {_name}");

    public void Fill(T with) => _filled = with;
}
