/*
 * Parses the sources of three projects and compiles them together in memory, so that tests can ask
 * what a name in them refers to. The constructor reads and parses the files in parallel, then
 * passes the same trees to Compile. A semantic model can be had only for a tree that belongs to
 * the compilation, so Files and Compilation have to be used as a pair.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Quennarvolt.Tests;

namespace Quennarvolt.Platform.Tests.Sources;

/// <summary>The platform, the game and its content as the compiler understands them.</summary>
internal sealed class SourceCode
{
    private static readonly string[] Projects = ["Platform", "Game", "Content"];
    /// <summary>
    /// Project files are not read here, so these usings are supplied in an extra tree, which is not
    /// in Files.
    /// </summary>
    private static readonly string[] ImplicitUsings =
    [
        "System",
        "System.Collections.Generic",
        "System.IO",
        "System.Linq",
        "System.Net.Http",
        "System.Threading",
        "System.Threading.Tasks",
    ];

    public SourceCode()
    {
        Files = Projects.SelectMany(FilesOf).AsParallel().Select(file => Parse(File.ReadAllText(file), file)).ToArray();
        // Our own libraries are left out because their types are compiled from source here and
        // would otherwise exist twice.
        Compilation = Compile(Files, static library => !library.StartsWith("Quennarvolt.", StringComparison.Ordinal));
    }

    public IReadOnlyList<SyntaxTree> Files { get; }

    public CSharpCompilation Compilation { get; }

    /// <summary>Compiles files with those of the tests' own libraries that are wanted.</summary>
    public static CSharpCompilation Compile(IEnumerable<SyntaxTree> files, Func<string, bool> isWanted) =>
        CSharpCompilation.Create(
            "Sources",
            [Parse(string.Concat(ImplicitUsings.Select(static name => $"global using {name};")), ""), .. files],
            from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            where isWanted(Path.GetFileName(path))
            select MetadataReference.CreateFromFile(path),
            new CSharpCompilationOptions(
                OutputKind.DynamicallyLinkedLibrary,
                allowUnsafe: true,
                nullableContextOptions: NullableContextOptions.Enable
            )
        );

    public static SyntaxTree Parse(string text, string file) =>
        CSharpSyntaxTree.ParseText(SourceText.From(text), new CSharpParseOptions(LanguageVersion.Preview), file);

    /// <summary>
    /// Build folders are skipped, as generated sources in them could declare things a second time.
    /// </summary>
    private static IEnumerable<string> FilesOf(string project) =>
        from file in Directory.EnumerateFiles(Path.Combine(Checkout.Folder, "src", project), "*.cs", SearchOption.AllDirectories)
        where !file.Split(Path.DirectorySeparatorChar).Any(static folder => folder is "obj" or "bin")
        select file;
}
