using System.Reflection;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Content;

public sealed class TemplateFieldTests
{
    /// <summary>Pictures, sounds and other assets of the platform are meant to be shared.</summary>
    private static readonly Assembly Assets = typeof(Component).Assembly;

    [Fact]
    public void What_copies_share_with_their_template_never_changes_and_knows_no_part_of_it()
    {
        Assembly[] assemblies = [Assets, typeof(RaceSession).Assembly, typeof(Quennarvolt.Content.GameContent).Assembly];
        var faults =
            from component in assemblies.SelectMany(assembly => assembly.GetTypes())
            where component.IsAssignableTo(typeof(Component)) && !component.ContainsGenericParameters
            from field in Copier.FieldsOfDesign(component)
            from shared in SharedTypes(field.FieldType, [])
            where IsForOneCopy(shared)
            select $"{component.Name}.{field.Name} shares {shared.Name}: mark that class [Designer]";
        Assert.Empty(faults);
    }

    /// <summary>A copy makes its own object for such a field, which knows nothing of what a layout has put into the template's.</summary>
    [Fact]
    public void No_layout_fills_in_what_copies_do_not_get()
    {
        Assembly[] assemblies = [typeof(RaceSession).Assembly, typeof(Quennarvolt.Content.GameContent).Assembly];
        var faults =
            from component in assemblies.SelectMany(assembly => assembly.GetTypes())
            where component.IsAssignableTo(typeof(Component)) && !component.ContainsGenericParameters
            from field in component.GetFields()
            where field is { IsInitOnly: true, IsStatic: false } && !field.FieldType.IsAssignableTo(typeof(PlatformObject))
            where field.FieldType.GetFields().Any(part => !part.IsStatic && part.FieldType.IsAssignableTo(typeof(PlatformObject)))
            select $"{component.Name}.{field.Name}: make {field.FieldType.Name} a component";
        Assert.Empty(faults);
    }

    /// <summary>Finds classes whose objects would be shared by all copies of the value.</summary>
    private static IEnumerable<Type> SharedTypes(Type type, HashSet<Type> seen)
    {
        if (!seen.Add(type) || type.IsPrimitive || type == typeof(string) || type.IsAssignableTo(typeof(PlatformObject)))
            return [];
        return Copier.FindKind(type) switch
        {
            Copier.CopyKind.Handler => [],
            Copier.CopyKind.Array => SharedTypes(type.GetElementType()!, seen),
            Copier.CopyKind.Data => Copier.AllFields(type).SelectMany(field => SharedTypes(field.FieldType, seen)),
            Copier.CopyKind.Shared => type.IsValueType ? [] : [type],
            _ => type.GetGenericArguments().SelectMany(item => SharedTypes(item, seen)),
        };
    }

    private static bool IsForOneCopy(Type type) =>
        type.Assembly != Assets
        && !type.IsInterface
        && (
            type.Namespace == "System.Collections.Generic"
            || Copier.AllFields(type).Any(field => field.FieldType.IsAssignableTo(typeof(PlatformObject)))
            || type.GetFields().Any(field => !field.IsInitOnly && !field.IsStatic)
            || type.GetProperties().Any(property => property.SetMethod is { IsPublic: true, IsStatic: false } setter && !IsInit(setter))
        );

    private static bool IsInit(MethodInfo setter) => setter.ReturnParameter.GetRequiredCustomModifiers().Contains(typeof(IsExternalInit));
}
