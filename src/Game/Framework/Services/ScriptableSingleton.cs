using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A data asset of which the game uses exactly one: the one named like its type.</summary>
public abstract class ScriptableSingleton<T> : DataAsset
    where T : ScriptableSingleton<T>, new()
{
    private static T? _instance;

    static ScriptableSingleton() => StaticState.OnReset(static () => _instance = null);

    public static T Instance
    {
        get
        {
            if (!_instance)
            {
                _instance = AssetLibrary.Find<T>(typeof(T).Name) ?? new T();
                _instance.Initialise();
            }
            return _instance;
        }
    }

    public static bool Exists => _instance;

    /// <summary>Once, on the first access.</summary>
    protected virtual void Initialise() { }
}
