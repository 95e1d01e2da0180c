using Quennarvolt.Platform.Input;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Answers some keys by itself, wherever the focus is.</summary>
public interface IKeyOwner
{
    /// <summary>Whether a press of the key would be for this one now.</summary>
    bool Claims(Key key);
}
