/*
 * Warns when a source file breaks the layering of folders. CheckPlace asks whether a file's folder
 * stands in Orders at all; CheckName asks whether a name in its code leads to a later folder, or
 * from a folder of rules to a screen. Both learn the folder from PlaceOf, which reads it from the
 * file's first namespace and not from its path. Files outside the two ordered namespaces are
 * passed over. The callbacks share only static tables that nothing changes once they are filled,
 * so they may run at the same time.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Quennarvolt.Analyzers;

/// <summary>Holds the plan of src/Platform and src/Game: who may know whom, and that the game's rules work without screens.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FolderAnalyzer : DiagnosticAnalyzer
{
    private const string Game = "Quennarvolt.Game";

    /// <summary>Folders in their order, by the namespace that they share. Each may use only those before it.</summary>
    private static readonly Dictionary<string, string[]> Orders = new()
    {
        ["Quennarvolt.Platform"] =
        [
            "Statics",
            "Diagnostics",
            "Mathematics",
            "Timing",
            "Objects",
            "Memory",
            "Storage",
            "Assets",
            "Rendering",
            "Text",
            "Input",
            "Web",
            "Physics",
            "Audio",
            "Interface",
            "Animation",
            "Developer",
            "Hosting",
            "Desktop",
        ],
        [Game] =
        [
            "Framework",
            "Data",
            "Tables",
            "App",
            "Tracks",
            "Actors",
            "Weapons",
            "Ui",
            "Services",
            "Merge",
            "Races",
            "Meta",
            "Store",
            "Hub",
            "Tutorials",
            "Statistics",
            "DevTools",
        ],
    };

    /// <summary>
    /// Folders of both namespaces in one set, so that CheckName can drop most names by a single
    /// lookup. It reads Orders, so it must stay below it: static fields get their values from top
    /// to bottom.
    /// </summary>
    private static readonly HashSet<string> Folders = [.. Orders.Values.SelectMany(static order => order)];

    /// <summary>Folders in which only files that are called Screen… may know screens.</summary>
    private static readonly string[] Rules = ["Data", "Tables", "Tracks", "Actors", "Weapons", "Merge", "Races", "Meta", "Store"];

    /// <summary>
    /// The doubled braces leave a {0} for the folder in the finished text, while the nameof parts
    /// are filled in by the compiler.
    /// </summary>
    private static readonly DiagnosticDescriptor NewFolder = Describe(
        "QV0002",
        "A folder has no place in the order",
        $"Give '{{0}}' its place in {nameof(FolderAnalyzer)}.{nameof(Orders)}: after all that it uses"
    );

    private static readonly DiagnosticDescriptor WrongWay = Describe(
        "QV0003",
        "A folder uses one that builds on it",
        "'{0}' can't use '{1}', which builds on it. Let {0} raise an event, or offer a Hook that {1} fills, or move what both need into {0}."
    );

    private static readonly DiagnosticDescriptor ScreenInRules = Describe(
        "QV0004",
        "Rules know a screen",
        "Rules report, screens react: raise an event here and let '{0}' or the hub listen to it"
    );

    /// <summary>
    /// A new descriptor must be listed here, too: Roslyn refuses a report whose descriptor the
    /// analyzer doesn't announce.
    /// </summary>
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [NewFolder, WrongWay, ScreenInRules];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSyntaxNodeAction(CheckPlace, SyntaxKind.FileScopedNamespaceDeclaration, SyntaxKind.NamespaceDeclaration);
        context.RegisterSyntaxNodeAction(CheckName, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    }

    private static void CheckPlace(SyntaxNodeAnalysisContext context)
    {
        // PlaceOf gives only namespaces that are keys of Orders, so this lookup can't fail; a file
        // without a place ends here as null.
        if (PlaceOf(context.Node.SyntaxTree) is var (space, folder) && !Orders[space].Contains(folder))
            context.ReportDiagnostic(
                Diagnostic.Create(NewFolder, ((BaseNamespaceDeclarationSyntax)context.Node).Name.GetLocation(), folder)
            );
    }

    private static void CheckName(SyntaxNodeAnalysisContext context)
    {
        var node = (SimpleNameSyntax)context.Node;
        string name = node.Identifier.Text;
        bool isScreen = name.StartsWith("Screen", StringComparison.Ordinal);
        // The checks of plain text come first, since this runs for each name in the code and the
        // semantic model is slow to ask. Names in documentation comments don't count as use.
        if (!isScreen && !Folders.Contains(name) || node.IsPartOfStructuredTrivia() || PlaceOf(node.SyntaxTree) is not var (space, user))
            return;
        string[] order = Orders[space];
        // Folders mixes both namespaces: 'Audio' in a file of the game gets this far, but has no
        // place in the game's order.
        if (!isScreen && !order.Contains(name))
            return;
        var symbol = context.SemanticModel.GetSymbolInfo(node).Symbol;
        // The symbol must be the folder's own namespace, not a type or property of the same name.
        // Data (1) that names Hub (13) is reported, Hub that names Data is not. A folder that is
        // missing from the order has index -1, so all ordered ones count as later.
        if (
            symbol is INamespaceSymbol
            && symbol.ContainingNamespace.ToDisplayString() == space
            && Array.IndexOf(order, name) > Array.IndexOf(order, user)
        )
            context.ReportDiagnostic(Diagnostic.Create(WrongWay, node.GetLocation(), user, name));
        // Only types of the game count as screens, so other names that start with Screen pass. The
        // names in Rules are all folders of the game, which keeps files of the platform out.
        if (
            isScreen
            && symbol is INamedTypeSymbol
            && IsOfGame(symbol.ContainingNamespace)
            && Rules.Contains(user)
            && !IsOfScreen(node.SyntaxTree)
        )
            context.ReportDiagnostic(Diagnostic.Create(ScreenInRules, node.GetLocation(), name));
    }

    /// <summary>The folder of a file, and the namespace that it shares with others; null where there is no order.</summary>
    private static (string Space, string Folder)? PlaceOf(SyntaxTree file)
    {
        var names = file.GetCompilationUnitRoot()
            .Members.OfType<BaseNamespaceDeclarationSyntax>()
            .FirstOrDefault()
            ?.Name.ToString()
            .Split('.');
        // 'Quennarvolt.Game.Hub.Garage' gives ('Quennarvolt.Game', 'Hub'): deeper parts don't
        // matter. 'Quennarvolt.Game' alone has only two parts and gives null.
        return names?.Length > 2 && $"{names[0]}.{names[1]}" is var space && Orders.ContainsKey(space) ? (space, names[2]) : null;
    }

    /// <summary>
    /// The dot at the end keeps out namespaces whose names merely begin with the same letters.
    /// </summary>
    private static bool IsOfGame(INamespaceSymbol space) => space.ToDisplayString().StartsWith($"{Game}.", StringComparison.Ordinal);

    private static bool IsOfScreen(SyntaxTree file) => Path.GetFileName(file.FilePath).StartsWith("Screen", StringComparison.Ordinal);

    private static DiagnosticDescriptor Describe(string id, string title, string advice) =>
        new(id, title, advice, "Folders", DiagnosticSeverity.Warning, isEnabledByDefault: true);
}
