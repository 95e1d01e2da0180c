using System.Reflection;

namespace OrvikEngine;

/// <summary>One visited member: where it is, counted from the object at which the visit began, and what it holds.</summary>
public sealed class ObjectData
{
    public ObjectData(object rootObject)
        : this(rootObject, rootObject.GetType(), new DataPath(), new DataPath(), new DataPath(), new DataPath()) { }

    private ObjectData(
        object rootObject,
        Type type,
        IDataPathReadOnly parentData,
        IDataPathReadOnly parentDisplay,
        IDataPathReadOnly dataName,
        IDataPathReadOnly displayName
    )
    {
        _rootObject = rootObject;
        _pType = type;
        _pDataName = dataName;
        _pDisplayName = displayName;
        _pDataPath = DataPath.Combine(parentData, dataName);
        _pDisplayPath = DataPath.Combine(parentDisplay, displayName);
    }

    public object _rootObject { get; }

    /// <summary>As declared.</summary>
    public Type _pType { get; }

    /// <summary>The member's own step of the path, by its name in code.</summary>
    public IDataPathReadOnly _pDataName { get; }

    /// <summary>The same by the name that people see.</summary>
    public IDataPathReadOnly _pDisplayName { get; }

    public IDataPathReadOnly _pDataPath { get; }

    public IDataPathReadOnly _pDisplayPath { get; }

    public object? _pValue
    {
        get => _pDataPath.GetValue(_rootObject);
        set => _pDataPath.SetValue(_rootObject, value);
    }

    public override string ToString() => $"{_pDataPath}={_pValue}({_pType.Name})";

    internal ObjectData GetFieldOrProperty<T>(MemberInfo member)
        where T : ExposeAttribute =>
        Child(member.GetValueType(), Step(member.Name), Step(Expose.GetDisplayName<T>(member)));

    internal ObjectData GetArrayOrListElement(int index) =>
        Child(Extensions.GetArrayOrListElementType(_pType)!, new DataPath(index), new DataPath(index));

    private static DataPath Step(string name)
    {
        var step = new DataPath();
        step.Add(name, null);
        return step;
    }

    private ObjectData Child(Type type, DataPath dataName, DataPath displayName) =>
        new(_rootObject, type, _pDataPath, _pDisplayPath, dataName, displayName);
}
