using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Quennarvolt.Tests;

namespace Quennarvolt.Platform.Tests.Sources;

/// <summary>The platform, the game and its content as the compiler understands them.</summary>
internal sealed class SourceCode
{
    private static readonly string[] Projects = ["Platform", "Game", "Content"];
    private static readonly string[] ImplicitUsings =
        ["System", "System.Collections.Generic", "System.IO", "System.Linq", "System.Net.Http", "System.Threading", "System.Threading.Tasks"];

    public SourceCode()
    {
        var options = new CSharpParseOptions(LanguageVersion.Preview);
        Files = Projects.SelectMany(FilesOf).AsParallel().Select(file => Parse(File.ReadAllText(file), file, options)).ToArray();
        var usings = Parse(string.Concat(ImplicitUsings.Select(name => $"global using {name};")), "", options);
        var libraries =
            from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            where !Path.GetFileName(path).StartsWith("Quennarvolt.", StringComparison.Ordinal)
            select MetadataReference.CreateFromFile(path);
        Compilation = CSharpCompilation.Create(
            "Sources",
            [usings, .. Files],
            libraries,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true, nullableContextOptions: NullableContextOptions.Enable)
        );
    }

    public IReadOnlyList<SyntaxTree> Files { get; }

    public CSharpCompilation Compilation { get; }

    public static IEnumerable<string> FilesOf(string project) =>
        from file in Directory.EnumerateFiles(Path.Combine(Checkout.Folder, "src", project), "*.cs", SearchOption.AllDirectories)
        where !file.Contains("/obj/") && !file.Contains("/bin/")
        select file;

    private static SyntaxTree Parse(string text, string file, CSharpParseOptions options) =>
        CSharpSyntaxTree.ParseText(SourceText.From(text), options, file);
}
