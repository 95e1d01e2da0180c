using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Quennarvolt.Analyzers;

/// <summary>
/// A destroyed object equals null, but <c>is null</c>, <c>?.</c> and <c>??</c> only see that there still is a reference.
/// That matters where references are kept: in fields and properties, in collections, and in what methods give out.
/// Where nothing can be destroyed, <c>OrNone()</c> only makes readers look for a danger that isn't there.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjectAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor MissingCall = new(
        "QV0001",
        "A destroyed object is taken for a living one",
        "'{0}' may be a destroyed object, which looks alive here. Write '{1}'.",
        "Objects",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    private static readonly DiagnosticDescriptor IdleCall = new(
        "QV0006",
        "What is sure to live is asked whether it does",
        "'{0}' never is a destroyed object. Leave out '.OrNone()'.",
        "Objects",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    /// <summary>Methods that find components on the same object or below it. These mostly end with it, so they may be remembered.</summary>
    private static readonly string[] LooksNearby = ["Get", "GetOrAdd", "GetInChildren"];

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [MissingCall, IdleCall];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(static start =>
        {
            var objects = new DestroyableTypes(start.Compilation);
            start.RegisterSyntaxNodeAction(
                node => Check(node, objects),
                SyntaxKind.ConditionalAccessExpression,
                SyntaxKind.CoalesceExpression,
                SyntaxKind.CoalesceAssignmentExpression,
                SyntaxKind.IsPatternExpression
            );
            start.RegisterSyntaxNodeAction(node => CheckCall(node, objects), SyntaxKind.InvocationExpression);
        });
    }

    private static void Check(SyntaxNodeAnalysisContext context, DestroyableTypes objects)
    {
        var (node, model) = (context.Node, context.SemanticModel);
        if (TestedReference(node) is { } tested && IsKept(tested, model) && objects.Contains(model.GetTypeInfo(tested).Type))
            context.ReportDiagnostic(Diagnostic.Create(MissingCall, node.GetLocation(), tested, Mend(node, tested)));
    }

    private static void CheckCall(SyntaxNodeAnalysisContext context, DestroyableTypes objects)
    {
        if (
            context.Node
                is InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Name.Identifier.Text: "OrNone" } access }
            && IsSureToLive(access.Expression, context.SemanticModel, objects)
        )
            context.ReportDiagnostic(Diagnostic.Create(IdleCall, access.Name.GetLocation(), access.Expression));
    }

    /// <summary>The expression that a piece of code compares with null as a bare reference.</summary>
    private static ExpressionSyntax? TestedReference(SyntaxNode node) =>
        node switch
        {
            ConditionalAccessExpressionSyntax access => access.Expression,
            BinaryExpressionSyntax choice => choice.Left,
            AssignmentExpressionSyntax assignment when !FindsNearby(assignment.Right) => assignment.Left,
            IsPatternExpressionSyntax test when TestsForNull(test.Pattern) => test.Expression,
            _ => null,
        };

    private static string Mend(SyntaxNode node, ExpressionSyntax tested) =>
        node is AssignmentExpressionSyntax assignment
            ? $"{tested} = {tested}.OrNone() ?? {assignment.Right}"
            : node.ToString().Insert(tested.Span.Length, ".OrNone()");

    private static bool FindsNearby(ExpressionSyntax expression) =>
        expression.DescendantNodesAndSelf().OfType<GenericNameSyntax>().Any(static name => LooksNearby.Contains(name.Identifier.Text));

    private static bool TestsForNull(PatternSyntax pattern) =>
        pattern switch
        {
            UnaryPatternSyntax not => TestsForNull(not.Pattern),
            ConstantPatternSyntax constant => constant.Expression.IsKind(SyntaxKind.NullLiteralExpression),
            RecursivePatternSyntax { Type: null, PropertyPatternClause.Subpatterns.Count: 0 } => true,
            _ => false,
        };

    /// <summary>Whether nobody could have destroyed what an expression gives out.</summary>
    private static bool IsSureToLive(ExpressionSyntax expression, SemanticModel model, DestroyableTypes objects) =>
        objects.Excludes(model.GetTypeInfo(expression).Type)
        || model.GetSymbolInfo(expression).Symbol is IMethodSymbol or IPropertySymbol && !IsKept(expression, model);

    private static bool IsKept(ExpressionSyntax expression, SemanticModel model)
    {
        while (expression is ConditionalAccessExpressionSyntax access)
            expression = access.WhenNotNull;
        return model.GetSymbolInfo(expression).Symbol switch
        {
            IMethodSymbol method => !IsOfPlatform(method),
            IPropertySymbol property when ForgetsDestroyed(property) => false,
            IPropertySymbol property => property.SetMethod is { DeclaredAccessibility: Accessibility.Public } || !IsOfPlatform(property),
            IFieldSymbol => true,
            _ => expression is ElementAccessExpressionSyntax,
        };
    }

    /// <summary>
    /// Whether a property hides destroyed objects, such as <c>Instance => _instance.OrNone()</c>. Those of other projects count as if they
    /// didn't.
    /// </summary>
    private static bool ForgetsDestroyed(IPropertySymbol property) =>
        property.GetMethod?.DeclaringSyntaxReferences.Any(static getter =>
            getter.GetSyntax().ToString().TrimEnd(';').EndsWith(".OrNone()", StringComparison.Ordinal)
        ) == true;

    /// <summary>Whether a symbol belongs to the platform, which never gives out destroyed objects that it finds or links itself.</summary>
    private static bool IsOfPlatform(ISymbol symbol) => symbol.ContainingAssembly.Name == "Quennarvolt.Platform";
}
