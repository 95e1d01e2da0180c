using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A data asset that contains one record of settings.</summary>
public abstract class SerializableWrapper<T> : DataAsset
    where T : new()
{
    public T Data { get; init; } = new();
}
