using OrvikEngine;

namespace DataBlueprints;

public static class BlueprintExtensions
{
    /// <summary>Each value goes to the object's field or property of its name, if there is one of its type.</summary>
    public static void SetValuesFromBlueprint(this object target, DataBlueprint blueprint)
    {
        foreach (var property in blueprint.GetAllProperties())
            if (target.HasDataBlueprintProperty(property))
                Extensions.SetFieldOrProperty(target, property._pObjectMemberName, property.ValueForMember());
    }

    public static bool HasDataBlueprintProperty(this object target, DataBlueprintProperty property) =>
        Extensions.GetFieldOrPropertyType(target.GetType(), property._pObjectMemberName, logErrorIfNotFound: false) is { } type
        && property.DoesMatchSystemType(type);
}
