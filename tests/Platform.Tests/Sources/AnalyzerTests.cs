using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Quennarvolt.Analyzers;

namespace Quennarvolt.Platform.Tests.Sources;

public sealed class AnalyzerTests
{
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
        Assert.EndsWith($"Write '{better}'.", slip);
    }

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
    public async Task What_is_sure_to_live_is_tested_as_usual(string expression) =>
        Assert.Empty(await Find<DestroyedObjectAnalyzer>("Ship.cs", Ships.Replace("EXPRESSION", expression)));

    [Theory]
    [InlineData("Merge/Slot.cs", "using Quennarvolt.Game.Races;", "'Merge' can't use 'Races'")]
    [InlineData("Merge/Slot.cs", "using static Quennarvolt.Game.Races.Race;", "'Merge' can't use 'Races'")]
    [InlineData("Merge/Slot.cs", "class Slot { Quennarvolt.Game.Races.Race? _race; }", "'Merge' can't use 'Races'")]
    [InlineData("Merge/Slot.cs", "class Slot { Races.Race? _race; }", "'Merge' can't use 'Races'")]
    [InlineData("Races/Cup.cs", "using Quennarvolt.Game.Merge;", null)]
    [InlineData("Merge/Slot.cs", "class Slot { int Races; int Count => Races; }", null)]
    [InlineData("Merge/Slot.cs", "/// <summary>Unlike <see cref=\"Quennarvolt.Game.Races.Race\"/>.</summary>\nclass Slot;", null)]
    [InlineData("Weather/Rain.cs", "class Rain;", "Give 'Weather' its place")]
    [InlineData("Merge/Slot.cs", "class Slot { object? Look => Ui.ScreenGrid.Instance; }", "let 'ScreenGrid' or the hub listen")]
    [InlineData("Merge/ScreenMerge.cs", "class ScreenMerge { object? Look => Ui.ScreenGrid.Instance; }", null)]
    [InlineData("Hub/Lift.cs", "class Lift { object? Look => Ui.ScreenGrid.Instance; }", null)]
    public async Task Folders_of_the_game_keep_their_order(string file, string code, string? advice)
    {
        string space = $"namespace Quennarvolt.Game.{file.Split('/')[0]};";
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

    private static async Task<IEnumerable<string>> Find<T>(string file, string code, params string[] others)
        where T : DiagnosticAnalyzer, new()
    {
        var compilation = SourceCode.Compile(
            [SourceCode.Parse(code, file), .. others.Select(static other => SourceCode.Parse(other, "Other.cs"))],
            static library => !library.StartsWith("Quennarvolt.", StringComparison.Ordinal) || library == "Quennarvolt.Platform.dll"
        );
        Assert.DoesNotContain(compilation.GetDiagnostics(), static fault => fault.Severity == DiagnosticSeverity.Error);
        var slips = await compilation.WithAnalyzers([new T()]).GetAnalyzerDiagnosticsAsync();
        return slips.Select(static slip => slip.GetMessage());
    }
}
