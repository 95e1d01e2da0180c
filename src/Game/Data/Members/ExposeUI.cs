/*
 * Walks depth first through the members marked with T and reports each to a handler, which can
 * decline to go into an object or list. BuildField is the hub: it reports one value and hands
 * containers to BuildMembers or BuildElements, which call it again for each part. The remaining
 * depth falls by one per container, which also ends the walk when objects refer to each other in a
 * circle.
 */
namespace Quennarvolt.Game.Data.Members;

/// <summary>Visits the marked members of an object, and of all objects, arrays and lists in them.</summary>
public static class ExposeUI
{
    public const int DefaultMaxDepth = 16;

    /// <summary>Is told what there is, in order. Whoever doesn't want a part is not told its end.</summary>
    public interface IBuilderEventHandler
    {
        /// <summary>
        /// Called for numbers, bools, characters, enumerations and texts, which have no parts and
        /// so no end call.
        /// </summary>
        void OnValueField(string rootObjectName, ObjectData currFieldData);

        /// <summary>
        /// The flag arrives as true, so a handler that leaves it alone gets the elements. A null
        /// array is reported too, but neither elements nor an end follow.
        /// </summary>
        void OnArrayField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildElements);

        void OnArrayElementsEnd(string rootObjectName, ObjectData currFieldData);

        void OnObjectField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildFields);

        void OnObjectFieldsEnd(string rootObjectName, ObjectData currFieldData);
    }

    public static void BuildObjectUI<T>(
        string rootObjectName,
        object rootObject,
        IBuilderEventHandler eventHandler,
        int maxDepth = DefaultMaxDepth
    )
        where T : ExposeAttribute => BuildMembers<T>(rootObjectName, new ObjectData(rootObject), eventHandler, maxDepth);

    /// <summary>
    /// Needs a value that isn't null, which BuildField checks before it calls. Members come from
    /// the runtime type, so those of a derived class are included.
    /// </summary>
    private static void BuildMembers<T>(string rootName, ObjectData data, IBuilderEventHandler handler, int depth)
        where T : ExposeAttribute
    {
        foreach (var member in Expose.GetExposedMemberInfos<T>(data.Value!.GetType()))
            BuildField<T>(rootName, data.GetFieldOrProperty<T>(member), handler, depth);
    }

    private static void BuildElements<T>(string rootName, ObjectData data, IBuilderEventHandler handler, int depth)
        where T : ExposeAttribute
    {
        int count = MemberAccess.GetArrayOrListSize(data.Value);
        for (int i = 0; i < count; i++)
            BuildField<T>(rootName, data.GetArrayOrListElement(i), handler, depth);
    }

    private static void BuildField<T>(string rootName, ObjectData data, IBuilderEventHandler handler, int depth)
        where T : ExposeAttribute
    {
        // With a maximum depth of 1, a list among the root's members still gets its start and end
        // calls, but its elements are left out silently.
        if (depth == 0)
            return;
        bool isWanted = true;
        if (Expose.IsValueType(data.Type))
        {
            handler.OnValueField(rootName, data);
        }
        else if (MemberAccess.IsArrayOrList(data.Type))
        {
            handler.OnArrayField(rootName, data, ref isWanted);
            if (!isWanted || data.Value is null)
                return;
            BuildElements<T>(rootName, data, handler, depth - 1);
            handler.OnArrayElementsEnd(rootName, data);
        }
        else
        {
            handler.OnObjectField(rootName, data, ref isWanted);
            if (!isWanted || data.Value is null)
                return;
            BuildMembers<T>(rootName, data, handler, depth - 1);
            handler.OnObjectFieldsEnd(rootName, data);
        }
    }
}
