/*
 * Runs the project's analyzers on small pieces of source that are compiled in memory, and compares
 * the messages they give. The tests for destroyed objects put an expression into the Ships source,
 * those for static state wrap members in a class through FindInCup, and those for folders make up
 * a file path and a matching namespace. All of them end in Find, which compiles the pieces,
 * insists that they have no errors and runs one analyzer. Cases that must be reported stand beside
 * near twins that must not, so a change to an analyzer usually touches both lists.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Quennarvolt.Analyzers;

namespace Quennarvolt.Platform.Tests.Sources;

public sealed class AnalyzerTests
{
    /// <summary>
    /// The pieces are compiled without a project file, so the global usings have to come as a
    /// source of their own.
    /// </summary>
    private const string ImplicitUsings = """
        global using System;
        global using System.Collections.Generic;
        """;

    /// <summary>
    /// EXPRESSION is replaced by the expression of a test row before parsing. Test returns object?,
    /// so that rows giving a bool fit as well as those giving a reference. First and Last end in
    /// OrNone(), while Next and Find() hand out the bare reference; the rows rely on that
    /// difference, and on Paint and string being no scene things.
    /// </summary>
    private const string Ships = """
        using Quennarvolt.Platform.Assets;
        using Quennarvolt.Platform.Objects;

        namespace Quennarvolt.Game.Actors;

        public interface ITarget;

        public sealed class Paint : DataAsset;

        public sealed class Ship : Component, ITarget
        {
            private static Ship? _first;
            private static Ship? _last;
            public static Ship? First => _first.OrNone();
            public static Ship? Last { get => _last.OrNone(); set => _last = value; }
            public static Ship? Next { get; set; }
            public static Ship? Find() => _first;

            private Ship? _rival;
            private Ship?[] _all = [];
            private List<Ship?> _near = [];
            private ITarget? _target;
            private SceneObject? _engine;
            private Paint? _paint;
            private string? _name;

            private object? Test(Ship? given) => EXPRESSION;
        }
        """;

    /// <summary>
    /// The second value is the end of the expected advice. A '??=' can't simply get an OrNone(), so
    /// it is written out as an assignment with '??'. In 'given?._rival?.Transform' the advice
    /// starts with a dot, because the tested part is what follows the first '?.'; the parameter
    /// 'given' itself brings no second slip.
    /// </summary>
    [Theory]
    [InlineData("_rival?.Transform", "_rival.OrNone()?.Transform")]
    [InlineData("_rival ?? given", "_rival.OrNone() ?? given")]
    [InlineData("_rival ??= Find()", "_rival = _rival.OrNone() ?? Find()")]
    [InlineData("_rival is null", "_rival.OrNone() is null")]
    [InlineData("_rival is not null", "_rival.OrNone() is not null")]
    [InlineData("_rival is { } rival ? rival : null", "_rival.OrNone() is { } rival")]
    [InlineData("_engine?.Transform", "_engine.OrNone()?.Transform")]
    [InlineData("_target is null", "_target.OrNone() is null")]
    [InlineData("_near[0]?.Transform", "_near[0].OrNone()?.Transform")]
    [InlineData("_all[0]?.Transform", "_all[0].OrNone()?.Transform")]
    [InlineData("Next?.Transform", "Next.OrNone()?.Transform")]
    [InlineData("Find()?.Transform", "Find().OrNone()?.Transform")]
    [InlineData("given!._rival?.Transform", "given!._rival.OrNone()?.Transform")]
    [InlineData("given?._rival?.Transform", "._rival.OrNone()?.Transform")]
    public async Task A_kept_thing_is_not_taken_for_a_living_one(string expression, string better)
    {
        var slip = Assert.Single(await Find<DestroyedObjectAnalyzer>("Ship.cs", Ships.Replace("EXPRESSION", expression)));
        // Only the end is compared, so the wording before the advice may change freely.
        Assert.EndsWith($"Write '{better}'.", slip);
    }

    /// <summary>
    /// Near twins of the reported rows. '_rival ??= Object.Get&lt;Ship&gt;()' passes where '_rival
    /// ??= Find()' does not, and First passes where Next does not, because its getter ends in
    /// OrNone(). Parameters, assets and strings pass too, and so does '==', which already sees a
    /// destroyed object as null.
    /// </summary>
    [Theory]
    [InlineData("_rival.OrNone()?.Transform")]
    [InlineData("_rival == null")]
    [InlineData("_rival is { IsAlive: true }")]
    [InlineData("_rival ??= Object.Get<Ship>()")]
    [InlineData("Object.Get<Ship>()?.Transform")]
    [InlineData("Transform.Parent?.Object")]
    [InlineData("First?.Transform")]
    [InlineData("Last?.Transform")]
    [InlineData("given?.Transform")]
    [InlineData("_paint ?? new Paint()")]
    [InlineData("_name?.Length")]
    [InlineData("given.OrNone()?.Transform")]
    [InlineData("_target.OrNone() is null")]
    [InlineData("Next.OrNone()?.Transform")]
    [InlineData("Find().OrNone()?.Transform")]
    [InlineData("((PlatformObject?)_rival).OrNone()")]
    public async Task What_is_sure_to_live_is_tested_as_usual(string expression) =>
        Assert.Empty(await Find<DestroyedObjectAnalyzer>("Ship.cs", Ships.Replace("EXPRESSION", expression)));

    /// <summary>
    /// The opposite slip: an OrNone() on something that can't be a destroyed object. The second
    /// value is the receiver as the message quotes it. With two calls in a row the outer one is
    /// superfluous, so '_rival.OrNone()' is named and not '_rival'.
    /// </summary>
    [Theory]
    [InlineData("First.OrNone()?.Transform", "First")]
    [InlineData("Object.Get<Ship>().OrNone()?.Transform", "Object.Get<Ship>()")]
    [InlineData("given?.Transform.Parent.OrNone()?.Object", ".Transform.Parent")]
    [InlineData("_rival.OrNone().OrNone()?.Transform", "_rival.OrNone()")]
    [InlineData("_paint.OrNone() ?? new Paint()", "_paint")]
    public async Task What_is_sure_to_live_is_not_asked_whether_it_does(string expression, string living)
    {
        var slip = Assert.Single(await Find<DestroyedObjectAnalyzer>("Ship.cs", Ships.Replace("EXPRESSION", expression)));
        Assert.Equal($"'{living}' never is a destroyed object. Leave out '.OrNone()'.", slip);
    }

    /// <summary>
    /// The third value is a part of the expected message, or null where nothing may be reported.
    /// Merge may not use Races, but Races may use Merge. A member that happens to be called Races
    /// and a cref in a doc comment are no use of the folder. Slot may not touch ScreenGrid, yet
    /// ScreenMerge may by its file name and Lift by its folder.
    /// </summary>
    [Theory]
    [InlineData("Game/Merge/Slot.cs", "using Quennarvolt.Game.Races;", "'Merge' can't use 'Races'")]
    [InlineData("Game/Merge/Slot.cs", "using static Quennarvolt.Game.Races.Race;", "'Merge' can't use 'Races'")]
    [InlineData("Game/Merge/Slot.cs", "class Slot { Quennarvolt.Game.Races.Race? _race; }", "'Merge' can't use 'Races'")]
    [InlineData("Game/Merge/Slot.cs", "class Slot { Races.Race? _race; }", "'Merge' can't use 'Races'")]
    [InlineData("Game/Races/Cup.cs", "using Quennarvolt.Game.Merge;", null)]
    [InlineData("Game/Merge/Slot.cs", "class Slot { int Races; int Count => Races; }", null)]
    [InlineData("Game/Merge/Slot.cs", "/// <summary>Unlike <see cref=\"Quennarvolt.Game.Races.Race\"/>.</summary>\nclass Slot;", null)]
    [InlineData("Game/Weather/Rain.cs", "class Rain;", "Give 'Weather' its place")]
    [InlineData("Game/Merge/Slot.cs", "class Slot { object? Look => Ui.ScreenGrid.Instance; }", "let 'ScreenGrid' or the hub listen")]
    [InlineData("Game/Merge/ScreenMerge.cs", "class ScreenMerge { object? Look => Ui.ScreenGrid.Instance; }", null)]
    [InlineData("Game/Hub/Lift.cs", "class Lift { object? Look => Ui.ScreenGrid.Instance; }", null)]
    [InlineData("Platform/Objects/World.cs", "using Quennarvolt.Platform.Hosting;", "'Objects' can't use 'Hosting'")]
    [InlineData("Platform/Hosting/GameHost.cs", "using Quennarvolt.Platform.Objects;", null)]
    [InlineData("Platform/Weather/Rain.cs", "class Rain;", "Give 'Weather' its place")]
    public async Task Folders_keep_their_order(string file, string code, string? advice)
    {
        // 'Game/Merge/Slot.cs' gives 'namespace Quennarvolt.Game.Merge;'. Types have to follow
        // such a line, or the code doesn't compile, while a using may stand before it.
        string space = $"namespace Quennarvolt.{file[..file.LastIndexOf('/')].Replace('/', '.')};";
        // The last three sources declare the types and namespaces that the rows name, as Find
        // accepts no unresolved names.
        var slips = await Find<FolderAnalyzer>(
            file,
            code.StartsWith("using", StringComparison.Ordinal) ? code + space : space + code,
            "namespace Quennarvolt.Game.Races; public class Race;",
            "namespace Quennarvolt.Game.Merge; public class Grid;",
            "namespace Quennarvolt.Game.Ui; public class ScreenGrid { public static object? Instance; }"
        );
        if (advice is null)
            Assert.Empty(slips);
        else
            Assert.Contains(advice, Assert.Single(slips));
    }

    /// <summary>
    /// Each row is the body of Cup. Some are reported without a visible write: the random source,
    /// the public dictionary and the event in a generic class. In the last row the reset mentions a
    /// constant of the same name in another class, so members have to be told apart by symbol and
    /// not by text. Equal messages are folded before they are counted, so one member may be
    /// reported at several places.
    /// </summary>
    [Theory]
    [InlineData("static int _wins; void Win() => _wins++;")]
    [InlineData("static int _wins; int _losses; void Begin() => (_wins, _losses) = (0, 0);")]
    [InlineData("static int Wins { get; set; }")]
    [InlineData("static string Name => field ??= DateTime.Now.ToString();")]
    [InlineData("static readonly List<int> Ranks = []; void Win() => Ranks.Add(1);")]
    [InlineData("static Queue<int> Ranks { get; } = []; void Win() => Cup.Ranks.Enqueue(1);")]
    [InlineData("static readonly int[] Ranks = new int[3]; void Win() => Ranks[0] = 1;")]
    [InlineData("static readonly int[] Ranks = new int[3]; void Win() => Ranks[0]++;")]
    [InlineData("static readonly RandomSource Dice = new(1);")]
    [InlineData("public static readonly Dictionary<int, int> Ranks = [];")]
    [InlineData("static class Prize { public static readonly int[] Coins = [1]; } void Win() => Prize.Coins[0] = 2;")]
    [InlineData("static class Prize<T> { public static event Action? Won; }")]
    [InlineData(
        "static int _wins; static Cup() => StaticState.OnReset(() => Console.Write(Other._wins)); class Other { public const int _wins = 1; }"
    )]
    public async Task Static_state_that_nothing_resets_is_named(string members) =>
        Assert.Contains("in a StaticState.OnReset", Assert.Single((await FindInCup(members)).Distinct()));

    /// <summary>
    /// A reset also counts through calls: OnReset takes Clear, Clear calls Begin, and Begin sets
    /// Cup._wins. A list that is also removed from passes, as do an array filled just in the static
    /// constructor, a read-only list and an event in a class that isn't generic.
    /// </summary>
    [Theory]
    [InlineData("static int _wins; static Cup() => StaticState.OnReset(() => _wins = 0);")]
    [InlineData(
        "static int _wins; static Cup() => StaticState.OnReset(Clear); static void Clear() => Begin(); static void Begin() => Cup._wins = 0;"
    )]
    [InlineData("static readonly List<int> Ranks = []; void Win() => Ranks.Add(1); void Lose() => Ranks.Remove(1);")]
    [InlineData("static readonly int[] Ranks = new int[3]; static Cup() => Ranks[0] = 1; int First => Ranks[0];")]
    [InlineData("[NeedsNoReset] static int _wins;")]
    [InlineData("[NeedsNoReset] static int Wins { get; set; }")]
    [InlineData("static event Action? Won;")]
    [InlineData("public static readonly IReadOnlyList<int> Ranks = [1];")]
    [InlineData("int _wins; void Win() => _wins++;")]
    public async Task Static_state_that_begins_anew_is_fine(string members) => Assert.Empty(await FindInCup(members));

    /// <summary>
    /// Rows refer to Cup by name, so the class has to keep it. The two usings supply StaticState,
    /// NeedsNoReset and RandomSource.
    /// </summary>
    private static Task<IEnumerable<string>> FindInCup(string members) =>
        Find<StaticStateAnalyzer>(
            "Cup.cs",
            $"using Quennarvolt.Platform.Mathematics; using Quennarvolt.Platform.Statics; class Cup {{ {members} }}"
        );

    /// <summary>
    /// The new() constraint lets a test choose its analyzer by type alone. Nothing is read from or
    /// written to a source file; the given path is merely attached to the tree.
    /// </summary>
    private static async Task<IEnumerable<string>> Find<T>(string file, string code, params string[] others)
        where T : DiagnosticAnalyzer, new()
    {
        // The runtime lists the libraries of the test process in one string, joined by the path
        // separator. Of our own just the platform is referenced, so that game types come from the
        // sources given here and don't exist twice.
        var compilation = CSharpCompilation.Create(
            "Sources",
            [Parse(ImplicitUsings, ""), Parse(code, file), .. others.Select(static other => Parse(other, "Other.cs"))],
            from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            let library = Path.GetFileName(path)
            where !library.StartsWith("Quennarvolt.", StringComparison.Ordinal) || library == "Quennarvolt.Platform.dll"
            select MetadataReference.CreateFromFile(path),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable)
        );
        // A piece with errors would leave names unresolved, and a test that expects no slips could
        // then pass for the wrong reason. Warnings are let through.
        Assert.DoesNotContain(compilation.GetDiagnostics(), static fault => fault.Severity == DiagnosticSeverity.Error);
        // Returns what the analyzer reports, without the compiler's own diagnostics.
        var slips = await compilation.WithAnalyzers([new T()]).GetAnalyzerDiagnosticsAsync();
        return slips.Select(static slip => slip.GetMessage());
    }

    /// <summary>
    /// The preview language version admits the newest syntax, such as 'field' in a property.
    /// </summary>
    private static SyntaxTree Parse(string text, string file) =>
        CSharpSyntaxTree.ParseText(text, new CSharpParseOptions(LanguageVersion.Preview), file);
}
