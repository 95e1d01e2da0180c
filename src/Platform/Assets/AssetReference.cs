namespace Quennarvolt.Platform.Assets;

/// <summary>Names an asset of any type without loading it.</summary>
public abstract class AssetReference(string name)
{
    public string Name { get; } = name;

    /// <summary>Starts to load the asset. It arrives in a later frame and stays until every load of it was released.</summary>
    public abstract AssetLoad Load();

    public override string ToString() => Name;
}

public sealed class AssetReference<T>(string name) : AssetReference(name)
    where T : class
{
    public override AssetLoad Load() => AssetLoad.Start<T>(Name);

    /// <summary>The callback gets the asset, or none when there isn't any; it isn't called once the load was released.</summary>
    public AssetLoad Load(Action<T?> onLoaded)
    {
        var load = Load();
        load.Completed += () => onLoaded((T?)load.Asset);
        return load;
    }
}
