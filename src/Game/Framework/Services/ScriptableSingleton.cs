using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>A data asset of which the game uses exactly one: the one named like its type.</summary>
public abstract class OrvikScriptableSingleton<T> : DataAsset
    where T : OrvikScriptableSingleton<T>, new()
{
    private static T? _instance;

    static OrvikScriptableSingleton() => StaticState.OnReset(static () => _instance = null);

    public static T _pInstance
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

    public static bool _pExists => _instance;

    /// <summary>Once, on the first access.</summary>
    protected virtual void Initialise() { }
}
