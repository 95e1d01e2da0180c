using System.Reflection;

namespace Quennarvolt.Game.Data.Members;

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
        RootObject = rootObject;
        Type = type;
        DataName = dataName;
        DisplayName = displayName;
        MemberPath = DataPath.Combine(parentData, dataName);
        DisplayPath = DataPath.Combine(parentDisplay, displayName);
    }

    public object RootObject { get; }

    /// <summary>As declared.</summary>
    public Type Type { get; }

    /// <summary>The member's own step of the path, by its name in code.</summary>
    public IDataPathReadOnly DataName { get; }

    /// <summary>The same by the name that people see.</summary>
    public IDataPathReadOnly DisplayName { get; }

    public IDataPathReadOnly MemberPath { get; }

    public IDataPathReadOnly DisplayPath { get; }

    public object? Value
    {
        get => MemberPath.GetValue(RootObject);
        set => MemberPath.SetValue(RootObject, value);
    }

    public override string ToString() => $"{MemberPath}={Value}({Type.Name})";

    internal ObjectData GetFieldOrProperty<T>(MemberInfo member)
        where T : ExposeAttribute =>
        Child(member.GetValueType(), Step(member.Name), Step(Expose.GetDisplayName<T>(member)));

    internal ObjectData GetArrayOrListElement(int index) =>
        Child(MemberAccess.GetArrayOrListElementType(Type)!, new DataPath(index), new DataPath(index));

    private static DataPath Step(string name)
    {
        var step = new DataPath();
        step.Add(name, null);
        return step;
    }

    private ObjectData Child(Type type, DataPath dataName, DataPath displayName) =>
        new(RootObject, type, MemberPath, DisplayPath, dataName, displayName);
}
