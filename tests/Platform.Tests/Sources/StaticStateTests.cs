/*
 * Finds static members that the sources change but no reset restores. ResetMembers and
 * EmptiedMembers first gather the members that are taken care of. Then ChangedMember turns each
 * syntax node into the static member it changes, if there is one, and what is neither gathered,
 * marked as staying nor changed in a static constructor is reported. Both sides hold original
 * definitions compared by symbol, so they have to be built from the same compilation.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Sources;

/// <summary>
/// One process can start the game many times, as these tests do. Whatever one run leaves in a static member would reach the next.
/// </summary>
public sealed class StaticStateTests
{
    /// <summary>
    /// Compared by name alone, whatever the receiver's type. A method with another name that
    /// changes a collection has to be added here to be noticed.
    /// </summary>
    private static readonly string[] Mutators =
    [
        "Add",
        "AddFirst",
        "AddLast",
        "AddRange",
        "Enqueue",
        "GetOrAdd",
        "Insert",
        "Push",
        "TryAdd",
        "Set",
    ];

    [Fact]
    public void All_static_state_is_reset()
    {
        var code = new SourceCode();
        var models = code.Files.AsParallel().Select(file => code.Compilation.GetSemanticModel(file)).ToArray();
        var reset = ResetMembers(code, models);
        // A static field on which Remove is called somewhere counts as taken care of.
        reset.UnionWith(models.AsParallel().SelectMany(EmptiedMembers).ToArray());
        // The place shown is the member's declaration and not the change, so several changes of
        // one member give equal lines, which Distinct folds.
        var forgotten = (
            from model in models.AsParallel()
            from node in model.SyntaxTree.GetRoot().DescendantNodes()
            let member = ChangedMember(node, model)
            where member is not null && !reset.Contains(member) && !Stays(member) && !IsInStaticConstructor(node)
            let declaration = member.Locations[0].GetLineSpan()
            select $"{declaration.Path[(declaration.Path.IndexOf("/src/", StringComparison.Ordinal) + 1)..]}:{declaration.StartLinePosition.Line + 1}: {member.Name}"
        )
            .Distinct()
            .Order()
            .ToArray();
        // Cutting nine letters removes 'Attribute' and leaves the name as it is written in code.
        Assert.True(
            forgotten.Length == 0,
            $"Give these back their first value in a StaticState.OnReset, or mark them as [{nameof(NeedsNoResetAttribute)[..^9]}]:\n{string.Join('\n', forgotten)}"
        );
    }

    /// <summary>All members that are mentioned in a reset, or in what it calls.</summary>
    private static HashSet<ISymbol> ResetMembers(SourceCode code, SemanticModel[] models)
    {
        var found = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        const string registration = $"{nameof(StaticState)}.{nameof(StaticState.OnReset)}";
        // Registrations are found by their text, so they have to be written as
        // 'StaticState.OnReset'. The argument list holds the lambda or the method name to follow.
        var unread = new Stack<SyntaxNode>(
            from model in models.AsParallel()
            from call in model.SyntaxTree.GetRoot().DescendantNodes().OfType<InvocationExpressionSyntax>()
            where call.Expression.ToString() == registration
            select call.ArgumentList
        );
        // What Reset does itself counts like a registered action. Single demands that it has no
        // overloads.
        var reset = code.Compilation.GetTypeByMetadataName(typeof(StaticState).FullName!)!.GetMembers(nameof(StaticState.Reset)).Single();
        unread.Push(reset.DeclaringSyntaxReferences[0].GetSyntax());
        while (unread.TryPop(out var node))
        {
            // Nodes on the stack come from different files, and a semantic model answers just for
            // its own tree.
            var model = code.Compilation.GetSemanticModel(node.SyntaxTree);
            // Any mention of a static member counts, even a read. Add has to come before the
            // method test, so that fields are kept too; it also gives false for a known symbol,
            // which ends circular calls. Methods are followed into their declarations: from
            // OnReset(Clear) to Clear, to the Begin it calls, to the field set there. Instance
            // methods are not followed.
            foreach (var name in node.DescendantNodes().OfType<SimpleNameSyntax>())
                if (
                    model.GetSymbolInfo(name).Symbol?.OriginalDefinition is { IsStatic: true } symbol
                    && found.Add(symbol)
                    && symbol is IMethodSymbol
                )
                    foreach (var declaration in symbol.DeclaringSyntaxReferences)
                        unread.Push(declaration.GetSyntax());
        }
        return found;
    }

    /// <summary>Lists whose entries leave by themselves, at the latest when they are destroyed.</summary>
    private static IEnumerable<ISymbol> EmptiedMembers(SemanticModel model) =>
        from call in model.SyntaxTree.GetRoot().DescendantNodes().OfType<InvocationExpressionSyntax>()
        let access = call.Expression as MemberAccessExpressionSyntax
        where access?.Name.Identifier.Text == "Remove"
        let member = model.GetSymbolInfo(access.Expression).Symbol
        where member is IFieldSymbol { IsStatic: true }
        select member;

    /// <summary>The static field, property or event that a piece of code changes.</summary>
    private static ISymbol? ChangedMember(SyntaxNode node, SemanticModel model)
    {
        // Yields the expression whose member is changed: 'Ranks[0] = 1' gives 'Ranks', and
        // 'Ranks.Add(1)' does too. The entry arm has to stand before the general assignment, which
        // would give 'Ranks[0]' instead.
        var changed = node switch
        {
            AssignmentExpressionSyntax { Left: ElementAccessExpressionSyntax entry } => entry.Expression,
            AssignmentExpressionSyntax assignment => assignment.Left,
            PrefixUnaryExpressionSyntax
            {
                RawKind: (int)SyntaxKind.PreIncrementExpression or (int)SyntaxKind.PreDecrementExpression
            } step => step.Operand,
            PostfixUnaryExpressionSyntax
            {
                RawKind: (int)SyntaxKind.PostIncrementExpression or (int)SyntaxKind.PostDecrementExpression
            } step => step.Operand,
            InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax call }
                when Mutators.Contains(call.Name.Identifier.Text) => call.Expression,
            // A random source goes on with each number that it gives.
            MemberAccessExpressionSyntax use when model.GetTypeInfo(use.Expression).Type?.Name == nameof(RandomSource) => use.Expression,
            ArgumentSyntax { RefKindKeyword.RawKind: (int)SyntaxKind.RefKeyword or (int)SyntaxKind.OutKeyword } argument =>
                argument.Expression,
            _ => null,
        };
        if (changed is null)
            return null;
        // Resolving the symbol makes '_wins' and 'Cup._wins' the same member.
        var member = model.GetSymbolInfo(changed).Symbol;
        // Saved values are read anew from each player's folder.
        if ((member as IFieldSymbol)?.Type.ContainingNamespace?.Name == "Saving")
            return null;
        // The field behind a property stands for it.
        member = (member as IFieldSymbol)?.AssociatedSymbol ?? member;
        // Locals and instance members drop out as not static, and those of referenced libraries as
        // not in source. The original definition is returned because ResetMembers stores that, so
        // a member of a constructed generic type still matches.
        return member is { IsStatic: true, ContainingType: not null } && member.Locations[0].IsInSource && IsState(member)
            ? member.OriginalDefinition
            : null;
    }

    /// <summary>
    /// Whether a member keeps something itself. A property or event without a field of its own passes on to another member, which is looked
    /// at there.
    /// </summary>
    private static bool IsState(ISymbol member) =>
        member is IFieldSymbol
        || member
            .ContainingType.GetMembers()
            .OfType<IFieldSymbol>()
            .Any(field => SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, member))
        || (member as IEventSymbol)?.DeclaringSyntaxReferences[0].GetSyntax() is VariableDeclaratorSyntax;

    /// <summary>
    /// An event in a generic type is not let off and needs a reset or the attribute.
    /// </summary>
    private static bool Stays(ISymbol member) =>
        member is IEventSymbol { ContainingType.IsGenericType: false }
        || member.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == nameof(NeedsNoResetAttribute));

    /// <summary>
    /// Covers whatever stands inside a static constructor, including lambdas, so '_wins = 0' in a
    /// reset that is registered there is no slip itself.
    /// </summary>
    private static bool IsInStaticConstructor(SyntaxNode node) =>
        node.FirstAncestorOrSelf<ConstructorDeclarationSyntax>() is { } constructor && constructor.Modifiers.Any(SyntaxKind.StaticKeyword);
}
