using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Quennarvolt.Analyzers;

/// <summary>
/// One process can start the game many times, as tests do. Whatever one run leaves in a static member would reach the next.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StaticStateAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Rule = new(
        "QV0005",
        "Static state is never reset",
        "'{0}' brings what one run of the game leaves to the next. "
            + "Let '{1}' give it back its first value in a StaticState.OnReset, or mark it as [NeedsNoReset].",
        "Objects",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSymbolAction(CheckClass, SymbolKind.NamedType);
        context.RegisterSyntaxNodeAction(CheckEntryOfOther, SyntaxKind.ElementAccessExpression);
    }

    private static void CheckClass(SymbolAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        StaticMembers? members = null;
        foreach (var member in type.GetMembers())
        {
            if (!member.IsStatic || !CanChange(member))
                continue;
            // The field behind a property stands for it.
            var named = (member as IFieldSymbol)?.AssociatedSymbol ?? member;
            if (NeedsNoReset(named))
                continue;
            members ??= new StaticMembers(type);
            if ((IsChangedAnywhere(member, named) || members.Fills(named.Name)) && !members.Resets(named.Name))
                context.ReportDiagnostic(Diagnostic.Create(Rule, named.Locations[0], named.Name, type.Name));
        }
    }

    /// <summary>A class sees by itself what it puts into its own arrays, and nobody else's business is to do so.</summary>
    private static void CheckEntryOfOther(SyntaxNodeAnalysisContext context)
    {
        var entry = (ElementAccessExpressionSyntax)context.Node;
        if (
            entry.Expression is MemberAccessExpressionSyntax { Expression: SimpleNameSyntax or MemberAccessExpressionSyntax } array
            && StaticMembers.IsWritten(entry)
            && context.SemanticModel.GetSymbolInfo(array).Symbol is { IsStatic: true } member
            && !NeedsNoReset(member)
            && !new StaticMembers(member.ContainingType).Resets(member.Name)
        )
            context.ReportDiagnostic(Diagnostic.Create(Rule, array.GetLocation(), member.Name, member.ContainingType.Name));
    }

    private static bool CanChange(ISymbol member) =>
        member switch
        {
            IFieldSymbol { IsConst: true } => false,
            IFieldSymbol { IsReadOnly: false } => true,
            // Saved values are read anew from each player's folder.
            IFieldSymbol { Type: { IsReferenceType: true, SpecialType: not SpecialType.System_String } type } =>
                type.ContainingNamespace?.Name != "Saving",
            // Other events are emptied by themselves.
            IEventSymbol { ContainingType.IsGenericType: true } happening => happening.DeclaringSyntaxReferences[0].GetSyntax()
                is VariableDeclaratorSyntax,
            _ => false,
        };

    /// <summary>Whether a member counts as changed, wherever that may happen.</summary>
    private static bool IsChangedAnywhere(ISymbol member, ISymbol named) =>
        member is not IFieldSymbol { IsReadOnly: true } field
        // A random source goes on with each number that it gives.
        || field.Type.Name == "RandomSource"
        || named.DeclaredAccessibility != Accessibility.Private && CanBeFilled(field.Type);

    private static bool CanBeFilled(ITypeSymbol? type) =>
        type is not null
        && (StaticMembers.Mutators.Any(name => type.GetMembers(name).Any(static method => !method.IsStatic)) || CanBeFilled(type.BaseType));

    private static bool NeedsNoReset(ISymbol member) =>
        member.GetAttributes().Any(static attribute => attribute.AttributeClass?.Name == "NeedsNoResetAttribute");
}
