using Microsoft.CodeAnalysis;

namespace Quennarvolt.Analyzers;

/// <summary>The classes of things in a scene, which can be destroyed, and the interfaces through which the game knows them.</summary>
internal sealed class DestroyableTypes
{
    private readonly INamedTypeSymbol?[] _roots;
    private readonly Lazy<HashSet<ITypeSymbol>> _interfaces;

    public DestroyableTypes(Compilation code)
    {
        _roots =
        [
            code.GetTypeByMetadataName("Quennarvolt.Platform.Objects.SceneObject"),
            code.GetTypeByMetadataName("Quennarvolt.Platform.Objects.Component"),
        ];
        _interfaces = new(() => InterfacesIn(code.GlobalNamespace));
    }

    public bool Contains(ITypeSymbol? type) =>
        type switch
        {
            null => false,
            ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(Contains),
            { TypeKind: TypeKind.Interface } => _interfaces.Value.Contains(type.OriginalDefinition),
            _ => IsThing(type),
        };

    /// <summary>Whether nothing in a scene is of that type. Interfaces are never ruled out: other projects may give them to things.</summary>
    public bool Excludes(ITypeSymbol? type) =>
        type is { TypeKind: TypeKind.Class }
        && !IsThing(type)
        && !_roots.Any(root => BasesOf(root).Contains(type, SymbolEqualityComparer.Default));

    private bool IsThing(ITypeSymbol type) => BasesOf(type).Any(at => _roots.Contains(at, SymbolEqualityComparer.Default));

    /// <summary>The type itself, what it is made from, and so on.</summary>
    private static IEnumerable<ITypeSymbol> BasesOf(ITypeSymbol? type)
    {
        for (; type is not null; type = type.BaseType)
            yield return type;
    }

    private HashSet<ITypeSymbol> InterfacesIn(INamespaceSymbol global)
    {
        var found = new HashSet<ITypeSymbol>(SymbolEqualityComparer.Default);
        var unseen = new Stack<INamespaceOrTypeSymbol>(global.GetNamespaceMembers().Where(IsOurs));
        while (unseen.Count > 0)
        {
            var at = unseen.Pop();
            foreach (var member in at.GetMembers().OfType<INamespaceOrTypeSymbol>())
                unseen.Push(member);
            if (at is ITypeSymbol type && IsThing(type))
                found.UnionWith(
                    type.AllInterfaces.Select(static i => i.OriginalDefinition).Where(static i => IsOurs(i.ContainingNamespace))
                );
        }
        return found;
    }

    private static bool IsOurs(INamespaceSymbol space) => space.ToDisplayString().StartsWith("Quennarvolt", StringComparison.Ordinal);
}
