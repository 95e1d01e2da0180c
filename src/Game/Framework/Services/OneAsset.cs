using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>
/// A data asset that exists once for the whole game: the one with the name of its type, or else the first of that type.
/// </summary>
public abstract class OneAsset<T> : DataAsset
    where T : OneAsset<T>, new()
{
    private static T? _instance;

    static OneAsset() => StaticState.OnReset(static () => _instance = null);

    public static T Instance
    {
        get
        {
            if (!_instance)
            {
                _instance =
                    AssetLibrary.TryFind<T>(typeof(T).Name)
                    ?? AssetLibrary.NamesOf<T>().Select(AssetLibrary.TryFind<T>).FirstOrDefault()
                    ?? MakeEmpty();
                _instance.Initialise();
            }
            return _instance;
        }
    }

    public static bool Exists => _instance;

    /// <summary>Written to the log when there is no such asset and an empty one takes its place.</summary>
    protected virtual string WarningWhenMissing =>
        $"ScriptableSingleton instance of type [{typeof(T).FullName}] couldn't be found. Does it exist? Is it registered in the AssetLibrary?";

    /// <summary>Called once, on the first access.</summary>
    protected virtual void Initialise() { }

    private static T MakeEmpty()
    {
        var empty = new T();
        Log.Warning(empty.WarningWhenMissing);
        return empty;
    }
}
