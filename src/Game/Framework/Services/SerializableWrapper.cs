using Quennarvolt.Platform.Assets;

namespace OrvikEngine;

/// <summary>A data asset that carries one record of settings.</summary>
public abstract class SerializableWrapper<T> : DataAsset
    where T : new()
{
    public T _data = new();

    public T _pData => _data;
}
