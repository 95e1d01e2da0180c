/*
 * Searches the compiled sources for null tests that would mistake a destroyed object for a living
 * one. It walks through the syntax nodes outside the platform and lets three questions decide:
 * TestedReference finds the operand of a bare null test, IsKept asks through the semantic model
 * where that operand comes from, and CanBeDestroyed looks at its type. A node that passes all
 * three becomes a line of one failure message. InterfacesOfComponents has to run first, since
 * CanBeDestroyed needs its set to judge interface types.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Sources;

/// <summary>
/// A destroyed object equals null, but <c>is null</c>, <c>?.</c> and <c>??</c> only see that there still is a reference.
/// That matters where references are kept: in fields and properties, in collections, and in what methods give out.
/// </summary>
public sealed class DestroyedObjectTests
{
    [Fact]
    public void No_source_takes_a_destroyed_object_for_a_living_one()
    {
        var code = new SourceCode();
        // Looked up by name in the compilation, because symbols made from source are needed for
        // the comparisons below, not the runtime type.
        var component = code.Compilation.GetTypeByMetadataName(typeof(Component).FullName!)!;
        var sceneObject = code.Compilation.GetTypeByMetadataName(typeof(SceneObject).FullName!)!;
        var interfaces = InterfacesOfComponents(code.Compilation, component);

        // A type parameter is judged by its constraints, so 'where T : Component' counts and an
        // unconstrained T does not. Interfaces are compared by original definition, as the set
        // holds them in that form. A string or plain object ends in the last arm and is false.
        bool CanBeDestroyed(ITypeSymbol? type) =>
            type switch
            {
                null => false,
                ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(CanBeDestroyed),
                { TypeKind: TypeKind.Interface } => interfaces.Contains(type.OriginalDefinition),
                _ => IsOrDerives(type, component) || IsOrDerives(type, sceneObject),
            };

        // The path is cut to start at 'src/', and stays whole if '/src/' isn't in it. Roslyn
        // counts lines from zero, hence the 1 added. Sorting keeps the report stable, as the files
        // are searched in parallel.
        var slips = (
            from file in code.Files.AsParallel()
            where !IsTrusted(file.FilePath)
            let model = code.Compilation.GetSemanticModel(file)
            from node in file.GetRoot().DescendantNodes()
            let tested = TestedReference(node)
            where tested is not null && IsKept(tested, model) && CanBeDestroyed(model.GetTypeInfo(tested).Type)
            let place = node.GetLocation().GetLineSpan()
            select $"{place.Path[(place.Path.IndexOf("/src/", StringComparison.Ordinal) + 1)..]}:{place.StartLinePosition.Line + 1}: {node}"
        ).Order().ToArray();
        Assert.True(slips.Length == 0, $"Put .OrNone() before these tests, or compare with == null:\n{string.Join('\n', slips)}");
    }

    /// <summary>The object model itself keeps its references clean.</summary>
    private static bool IsTrusted(string file) => file.Contains("/src/Platform/");

    /// <summary>What an expression compares with null as a bare reference.</summary>
    private static ExpressionSyntax? TestedReference(SyntaxNode node) =>
        node switch
        {
            ConditionalAccessExpressionSyntax access => access.Expression,
            BinaryExpressionSyntax { RawKind: (int)SyntaxKind.CoalesceExpression } choice => choice.Left,
            AssignmentExpressionSyntax { RawKind: (int)SyntaxKind.CoalesceAssignmentExpression } assignment
                when !LooksNearby(assignment.Right) => assignment.Left,
            IsPatternExpressionSyntax test when TestsForNull(test.Pattern) => test.Expression,
            _ => null,
        };

    /// <summary>A component that was found on the same object ends with it, so it may be remembered.</summary>
    private static bool LooksNearby(ExpressionSyntax expression) =>
        expression.ToString() is var text && (text.Contains("Get<") || text.Contains("GetOrAdd<") || text.Contains("GetInChildren<"));

    /// <summary>
    /// 'is not null' is unwrapped to 'null' and counts, and so does an empty '{ }'. '{ IsAlive:
    /// true }' does not, because it has a subpattern, and neither does a pattern that names a type.
    /// </summary>
    private static bool TestsForNull(PatternSyntax pattern) =>
        pattern switch
        {
            UnaryPatternSyntax not => TestsForNull(not.Pattern),
            ConstantPatternSyntax constant => constant.Expression.IsKind(SyntaxKind.NullLiteralExpression),
            RecursivePatternSyntax { Type: null, PropertyPatternClause.Subpatterns.Count: 0 } => true,
            _ => false,
        };

    /// <summary>What the platform finds or links itself is never destroyed.</summary>
    private static bool IsKept(ExpressionSyntax expression, SemanticModel model)
    {
        // In 'a?.B?.C ?? d' the left side is nested to the right, so this goes from 'a' over '.B'
        // to '.C', the member whose value is tested.
        while (expression is ConditionalAccessExpressionSyntax access)
            expression = access.WhenNotNull;
        // The order of the arms matters: a getter that ends in OrNone() is let off before its
        // setter is looked at. A property with a public setter counts even inside the platform,
        // since others can store a reference there. That includes an indexer such as that of List.
        // Locals and parameters end in the last arm and are not reported.
        return model.GetSymbolInfo(expression).Symbol switch
        {
            IMethodSymbol method => !IsIn(method, "Quennarvolt.Platform"),
            IPropertySymbol property when ForgetsDestroyed(property) => false,
            IPropertySymbol property => property.SetMethod is { DeclaredAccessibility: Accessibility.Public } || !IsIn(property, "Quennarvolt.Platform"),
            IFieldSymbol => true,
            _ => false,
        };
    }

    /// <summary>Such as <c>Instance => _instance.OrNone()</c>.</summary>
    private static bool ForgetsDestroyed(IPropertySymbol property) =>
        property.DeclaringSyntaxReferences.Any(static declaration => declaration.GetSyntax().ToString().EndsWith(".OrNone();", StringComparison.Ordinal));

    /// <summary>
    /// Compares the start of the full name, so Quennarvolt.Platform.Objects lies in
    /// Quennarvolt.Platform too.
    /// </summary>
    private static bool IsIn(ISymbol symbol, string space) =>
        symbol.ContainingNamespace.ToDisplayString().StartsWith(space, StringComparison.Ordinal);

    private static bool IsOrDerives(ITypeSymbol type, ITypeSymbol ancestor)
    {
        // Starts with the type itself, so Component counts as its own descendant. Original
        // definitions are compared, which lets a constructed generic base match its declaration.
        for (ITypeSymbol? at = type; at is not null; at = at.BaseType)
            if (SymbolEqualityComparer.Default.Equals(at.OriginalDefinition, ancestor))
                return true;
        return false;
    }

    /// <summary>Of our own interfaces, all that some component implements.</summary>
    private static HashSet<ITypeSymbol> InterfacesOfComponents(Compilation code, ITypeSymbol component)
    {
        var found = new HashSet<ITypeSymbol>(SymbolEqualityComparer.Default);
        // Starts at the assembly's own global namespace, so referenced libraries are not searched.
        var unseen = new Stack<INamespaceOrTypeSymbol>([code.Assembly.GlobalNamespace]);
        while (unseen.TryPop(out var at))
        {
            // Types are pushed like namespaces, so that nested types are reached as well.
            foreach (var member in at.GetMembers().OfType<INamespaceOrTypeSymbol>())
                unseen.Push(member);
            // AllInterfaces includes inherited ones. Those without a place in source are dropped:
            // if one component implemented IDisposable, null tests on unrelated disposable things
            // would be reported otherwise.
            if (at is ITypeSymbol type && IsOrDerives(type, component))
                found.UnionWith(type.AllInterfaces.Select(i => i.OriginalDefinition).Where(i => i.Locations.Any(place => place.IsInSource)));
        }
        return found;
    }
}
