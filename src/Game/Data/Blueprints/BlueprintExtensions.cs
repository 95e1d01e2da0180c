using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Data.Blueprints;

public static class BlueprintExtensions
{
    /// <summary>Each value goes to the object's field or property of its name, if there is one of its type.</summary>
    public static void SetValuesFromBlueprint(this object target, DataBlueprint blueprint)
    {
        foreach (var property in blueprint.GetAllProperties())
            if (target.HasDataBlueprintProperty(property))
                MemberAccess.SetFieldOrProperty(target, property.ObjectMemberName, property.ValueForMember());
    }

    public static bool HasDataBlueprintProperty(this object target, DataBlueprintProperty property) =>
        MemberAccess.GetFieldOrPropertyType(target.GetType(), property.ObjectMemberName, logErrorIfNotFound: false) is { } type
        && property.DoesMatchSystemType(type);
}
