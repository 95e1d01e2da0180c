using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quennarvolt.Analyzers;

/// <summary>
/// What a class does with its own static members. This goes by their names: to ask the compiler about each would slow down every build.
/// </summary>
internal sealed class StaticMembers
{
    /// <summary>Methods that put something into a collection.</summary>
    public static readonly IReadOnlyCollection<string> Mutators = new HashSet<string>
    {
        "Add",
        "AddFirst",
        "AddLast",
        "AddRange",
        "Enqueue",
        "GetOrAdd",
        "Insert",
        "Push",
        "Set",
        "TryAdd",
    };

    private readonly string _class;
    private readonly SyntaxNode[] _code;
    private readonly HashSet<string> _filled = [];
    private readonly HashSet<string> _reset = [];

    public StaticMembers(INamedTypeSymbol type)
    {
        _class = type.Name;
        // Classes around this one may use its members, too.
        while (type.ContainingType is { } outer)
            type = outer;
        _code = [.. type.DeclaringSyntaxReferences.SelectMany(static part => part.GetSyntax().DescendantNodes())];
        foreach (var node in _code)
            if (node is InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax call } invocation)
                Read(call, invocation.ArgumentList);
            else if (node is ElementAccessExpressionSyntax entry && IsWritten(entry))
                Fill(entry.Expression);
            else if (node is MethodDeclarationSyntax method && IsResetOfCore(method))
                ReadReset(method);
    }

    /// <summary>Whether the class puts something into the collection that a member holds.</summary>
    public bool Fills(string member) => _filled.Contains(member);

    /// <summary>Whether a member has its first value again when the game starts anew.</summary>
    public bool Resets(string member) => _reset.Contains(member);

    public static bool IsWritten(ElementAccessExpressionSyntax entry) =>
        entry.Parent is AssignmentExpressionSyntax assignment
            ? assignment.Left == entry
            : entry.Parent.IsKind(SyntaxKind.PostIncrementExpression) || entry.Parent.IsKind(SyntaxKind.PostDecrementExpression);

    private void Read(MemberAccessExpressionSyntax call, ArgumentListSyntax arguments)
    {
        string method = call.Name.Identifier.Text;
        if (Mutators.Contains(method))
            Fill(call.Expression);
        // Entries that leave by themselves, at the latest when they are destroyed.
        else if (method == "Remove" && NameOf(call.Expression) is { } emptied)
            _reset.Add(emptied);
        else if (method == "OnReset" && call.Expression is IdentifierNameSyntax { Identifier.Text: "StaticState" })
            ReadReset(arguments);
    }

    private void Fill(ExpressionSyntax collection)
    {
        bool isFirstContent =
            collection.FirstAncestorOrSelf<ConstructorDeclarationSyntax>()?.Modifiers.Any(SyntaxKind.StaticKeyword) == true;
        if (!isFirstContent && NameOf(collection) is { } member)
            _filled.Add(member);
    }

    /// <summary>Finds all members that a reset names, by itself or in the methods that it calls.</summary>
    private void ReadReset(SyntaxNode reset)
    {
        foreach (var name in reset.DescendantNodes().OfType<SimpleNameSyntax>())
            if (NameOf(name) is { } member && _reset.Add(member))
                foreach (var method in _code.OfType<MethodDeclarationSyntax>())
                    if (method.Identifier.Text == member && method.Modifiers.Any(SyntaxKind.StaticKeyword))
                        ReadReset(method);
    }

    /// <summary>Scenes and the clock are reset by the world, before all others.</summary>
    private static bool IsResetOfCore(MethodDeclarationSyntax method) =>
        method.Identifier.Text == "Reset"
        && method.Modifiers.Any(SyntaxKind.InternalKeyword)
        && method.Modifiers.Any(SyntaxKind.StaticKeyword);

    /// <summary>The name of a member of this class, written alone or after the name of the class.</summary>
    private string? NameOf(ExpressionSyntax expression) =>
        expression switch
        {
            SimpleNameSyntax { Parent: MemberAccessExpressionSyntax access } name when access.Name == name => NameOf(access),
            SimpleNameSyntax name => name.Identifier.Text,
            MemberAccessExpressionSyntax { Expression: SimpleNameSyntax type } access when type.Identifier.Text == _class => access
                .Name
                .Identifier
                .Text,
            _ => null,
        };
}
