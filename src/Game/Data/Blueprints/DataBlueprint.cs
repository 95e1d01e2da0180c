using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;
using PropertyKind = Quennarvolt.Game.Data.Blueprints.DataBlueprintProperty.PropertyKind;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>
/// A named set of values. Values that it lacks come from its parent. A number with a point, such as "80.0", is a float, and one without is
/// an int.
/// </summary>
public sealed class DataBlueprint(string name, JsonNode values)
{
    private const string ParentKey = "parent";

    private readonly OrderedDictionary<string, DataBlueprintProperty> _properties = new(
        from value in values.AsObject()
        where value.Key != ParentKey
        select KeyValuePair.Create(value.Key, new DataBlueprintProperty(value.Key, value.Value))
    );

    private string _parentBlueprintName = values.TryGetString(ParentKey, "");

    /// <summary>
    /// For each type of object: its members that get a value. They are kept because blueprints are often applied and never change.
    /// </summary>
    private readonly Dictionary<Type, (string Member, DataBlueprintProperty Property)[]> _filledMembers = [];
    private ReadOnlyListWrapper<DataBlueprintProperty>? _propertiesReadOnly;

    public string Name => name;

    /// <summary>The blueprint's own properties, without those of its ancestors.</summary>
    public ReadOnlyListWrapper<DataBlueprintProperty> Properties => _propertiesReadOnly ??= new(_properties.Values);

    /// <summary>The parent comes first, the oldest ancestor last.</summary>
    public IEnumerable<DataBlueprint> Ancestors
    {
        get
        {
            for (var ancestor = GetParent(); ancestor is not null; ancestor = ancestor.GetParent())
                yield return ancestor;
        }
    }

    /// <summary>Whoever looked for a value that nobody has would go round for ever. The circle may also lie higher up.</summary>
    private bool IsOwnAncestor => Ancestors.TakeWhile(new HashSet<DataBlueprint>().Add).Contains(this);

    public DataBlueprint? GetParent() => _parentBlueprintName.Length > 0 ? BlueprintLibrary.GetBlueprint(_parentBlueprintName) : null;

    public DataBlueprintProperty? GetProperty(string property, bool includeAncestors = true) =>
        _properties.GetValueOrDefault(property) ?? (includeAncestors ? GetParent()?.GetProperty(property) : null);

    /// <summary>The property that gives the member of that name its value.</summary>
    public DataBlueprintProperty? GetPropertyByObjectMemberName(string objectMemberName, bool includeAncestors = true) =>
        Properties.FirstOrDefault(property => property.ObjectMemberName == objectMemberName)
        ?? (includeAncestors ? GetParent()?.GetPropertyByObjectMemberName(objectMemberName) : null);

    /// <summary>The properties of the oldest ancestor come first.</summary>
    /// <param name="includeInheritedDuplicates">True: also returns inherited values that a nearer blueprint has replaced.</param>
    public IEnumerable<DataBlueprintProperty> GetAllProperties(bool includeInheritedDuplicates = false) =>
        (GetParent()?.GetAllProperties(includeInheritedDuplicates) ?? [])
            .Where(property => includeInheritedDuplicates || !_properties.ContainsKey(property.Name))
            .Concat(Properties);

    /// <summary>The oldest ancestor that has the property itself; this blueprint if none has it.</summary>
    public DataBlueprint GetRootPropertyOwner(string property) =>
        Ancestors.LastOrDefault(ancestor => ancestor._properties.ContainsKey(property)) ?? this;

    /// <summary>True for the blueprint itself, too.</summary>
    public bool HasBlueprintAsAncestor(DataBlueprint blueprint) => Ancestors.Prepend(this).Contains(blueprint);

    /// <summary>Gives the members of the object their values, public or not. A value of another type changes nothing.</summary>
    public void ApplyTo(object target)
    {
        if (!_filledMembers.TryGetValue(target.GetType(), out var filled))
            _filledMembers.Add(target.GetType(), filled = [.. FindMatches(target)]);
        foreach (var (member, property) in filled)
            MemberAccess.SetFieldOrProperty(target, member, property.IsArray ? property.Values : property.Value, logErrorIfNotFound: false);
    }

    /// <summary>The properties that the object has a member for.</summary>
    /// <param name="ignoreType">True: also those that can't fill their member, because it has another type.</param>
    public IEnumerable<DataBlueprintProperty> GetPropertiesThatMatch(object target, bool ignoreType = false) =>
        FindMatches(target, ignoreType).Select(static match => match.Property).Distinct();

    /// <summary>True if each property finds a member of its type in the object.</summary>
    public bool HasAllPropertiesIn(object target) => GetPropertiesThatMatch(target).Count() == GetAllProperties().Count();

    public bool Has(string property) => GetProperty(property) is not null;

    public int Read(string property, int fallback) => TryGetInt(property, out int value) ? value : fallback;

    public float Read(string property, float fallback) => TryGetFloat(property, out float value) ? value : fallback;

    public string Read(string property, string fallback) =>
        TryGetString(property, out string? value) && value is not null ? value : fallback;

    /// <summary>Returns the marker for a missing number if there is no such property, or if it has another type.</summary>
    public int GetInt(string property)
    {
        TryGetInt(property, out int value);
        return value;
    }

    /// <inheritdoc cref="GetInt"/>
    public float GetFloat(string property)
    {
        TryGetFloat(property, out float value);
        return value;
    }

    /// <summary>Returns the marker for a missing text if there is no such property, or if it has another type. Null if it has several texts.</summary>
    public string? GetString(string property)
    {
        TryGetString(property, out string? value);
        return value;
    }

    public bool GetBool(string property) => TryGetBool(property, out bool value) && value;

    /// <summary>The blueprint that the property names.</summary>
    public DataBlueprint? GetBlueprint(string property) => TryGetBlueprint(property, out var value) ? value : null;

    public bool TryGetInt(string property, out int value) => TryGet(property, PropertyKind.Int, out value, Missing.Int);

    public bool TryGetFloat(string property, out float value) => TryGet(property, PropertyKind.Float, out value, Missing.Float);

    public bool TryGetBool(string property, out bool value) => TryGet(property, PropertyKind.Bool, out value, false);

    /// <summary>True for several texts, too. The value is null then.</summary>
    public bool TryGetString(string property, out string? value)
    {
        var text = Find(property, PropertyKind.String);
        value = text is null ? Missing.Text : (string?)text.Value;
        return text is not null;
    }

    /// <summary>True if the property names a blueprint, even one that doesn't exist.</summary>
    public bool TryGetBlueprint(string property, out DataBlueprint? value)
    {
        var name = Find(property, PropertyKind.Blueprint);
        value = DataBlueprintProperty.TransformValueToBlueprint(name?.Value);
        return name is not null;
    }

    /// <summary>Attaches the properties, and finds the assets that they name.</summary>
    internal void Initialise()
    {
        if (IsOwnAncestor)
        {
            Log.Error($"[BlueprintManager] {name} is its own ancestor. It loses its parent, {_parentBlueprintName}");
            _parentBlueprintName = "";
        }
        foreach (var property in Properties)
            property.Initialise(this);
    }

    /// <summary>A member that is marked with a name goes by that one, all others by their own.</summary>
    private IEnumerable<(string Member, DataBlueprintProperty Property)> FindMatches(object target, bool ignoreType = false)
    {
        var marked = ExposedValue.MembersOf(target).ToLookup(static member => member.Path, static member => member.DataPath.LastElement);
        return from property in GetAllProperties()
            from member in marked[property.ObjectMemberName].DefaultIfEmpty(property.ObjectMemberName)
            where
                MemberAccess.GetFieldOrPropertyType(target.GetType(), member, logErrorIfNotFound: false) is { } type
                && (ignoreType || property.DoesMatchSystemType(type))
            select (member, property);
    }

    private DataBlueprintProperty? Find(string property, PropertyKind kind) =>
        GetProperty(property) is { } found && found.Kind == kind ? found : null;

    private bool TryGet<T>(string property, PropertyKind kind, out T value, T missing)
        where T : struct
    {
        var given = (T?)Find(property, kind)?.Value;
        value = given ?? missing;
        return given is not null;
    }
}
