/*
 * Checks asset templates, the copies made of them and the counting of loaded assets. Copy clones
 * an object with what lies below it and must turn references into that subtree towards the copy,
 * wherever they sit: in fields, collections, data objects or captured variables of handlers. The
 * nested Panel offers such places, and PanelBuilder fills its Pressed handlers. The last tests
 * follow how often an asset is made and when it is let go.
 */
using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Objects;

public sealed class TemplateTests : PlatformTest
{
    [Fact]
    public void A_template_runs_nothing_and_its_copies_everything()
    {
        AssetLibrary.Register("ship", () => NewRecorder("ship").Object);
        var template = AssetLibrary.Find<SceneObject>("ship")!;
        Host.Frame();
        Assert.Equal("", Recorder.Take());
        Assert.Same(template, AssetLibrary.Find<SceneObject>("ship"));

        // Unlike the template, the copy is created and enabled within this call and belongs to the
        // active scene.
        var copy = template.Copy();
        Assert.Equal("ship(Clone).Created ship(Clone).Enabled", Recorder.Take());
        Assert.Same(Scenes.Active, copy.Scene);
    }

    [Fact]
    public void References_into_the_subtree_point_into_the_copy_and_all_others_stay()
    {
        var outside = new SceneObject("outside").Transform;
        var source = new SceneObject("source").Add<Panel>();
        var part = new SceneObject("part", source.Transform).Transform;
        source.Part = part;
        source.Outside = outside;
        source.Parts.Add(part);
        source.Array = [part, outside];
        source.Shown = [part, outside];
        source.ByName["part"] = part;
        source.Chosen.Add(part);
        source.Waiting.Enqueue(part);
        source.Pair = ("part", part);
        source.Row = new Row { Target = part };
        source.Speed = 5;
        // Counted is 1 in the source now, but its setter is private and the copy starts at 0;
        // Speed with its public setter is carried over.
        source.Count();

        var copy = source.Object.Copy().Get<Panel>()!;
        var copiedPart = copy.Transform[0];
        Assert.NotSame(part, copiedPart);
        Assert.Same(copiedPart, copy.Part);
        Assert.Same(outside, copy.Outside);
        Assert.Equal([copiedPart], copy.Parts);
        Assert.Equal([copiedPart, outside], copy.Array);
        Assert.Equal([copiedPart, outside], copy.Shown);
        // Finds "part" only if the copied dictionary has kept its comparer, which ignores case.
        Assert.Same(copiedPart, copy.ByName["PART"]);
        Assert.Equal([copiedPart], copy.Chosen);
        Assert.Equal([copiedPart], copy.Waiting);
        Assert.Same(copiedPart, copy.Pair.Target);
        Assert.Same(copiedPart, copy.Row!.Target);
        // The Row was copied along with the panel: had both shared one, this would now point to
        // the copied part.
        Assert.Same(part, source.Row.Target);
        Assert.Equal((5, 0), (copy.Speed, copy.Counted));
    }

    [Fact]
    public void Handlers_work_on_the_copy_whatever_they_have_captured()
    {
        var source = new PanelBuilder().Build();
        var copy = source.Object.Copy().Get<Panel>()!;
        copy.Pressed!();
        // Captured objects are exchanged for those of the copy, while captured numbers keep their
        // values 0 and 1.
        Assert.Equal(
            ["panel(Clone)", "panel(Clone)/variable", "panel(Clone)/variable 0", "panel(Clone)/variable 1", "panel(Clone)/field"],
            copy.Seen
        );
        Assert.Empty(source.Seen);
    }

    [Fact]
    public void A_copy_has_its_place_before_its_first_callback_and_keeps_its_own_scale()
    {
        var parent = new SceneObject("parent").Transform;
        // With the parent moved and scaled, a position taken as relative to it would not come out
        // at (4, 5, 6). AtCreation is read in OnCreated, so the place must be set before that.
        parent.LocalScale = new Vector3(2);
        parent.Position = new Vector3(10, 0, 0);
        var source = new SceneObject("source").Add<PositionReader>();
        var copy = source.Object.Copy(parent, new Vector3(4, 5, 6)).Get<PositionReader>()!;
        Assert.Equal(new Vector3(4, 5, 6), copy.AtCreation);
        Assert.Equal(Vector3.One, copy.Transform.LocalScale);
    }

    [Fact]
    public void A_missing_or_broken_asset_is_none_with_one_line_in_the_log()
    {
        AssetLibrary.Register<string>("broken", () => throw new InvalidOperationException("no"));
        for (int i = 0; i < 3; i++)
        {
            Assert.Null(AssetLibrary.Find<string>("missing"));
            Assert.Null(AssetLibrary.TryFind<string>("broken"));
            Assert.Null(AssetLibrary.TryFind<string>("other"));
        }
        // Nine calls leave two lines: one for "missing" and one for "broken", each only the first
        // time. TryFind says nothing about "other", which nobody registered.
        Assert.Equal(2, Host.Problems.Count);
    }

    [Fact]
    public void An_asset_stays_until_it_was_given_back_as_often_as_it_was_loaded()
    {
        int made = 0;
        AssetLibrary.Register("song", () => $"song {++made}");
        // made counts the runs of the builder. Two loads share one song, so it takes two calls of
        // Unload to drop it, and a third returns false.
        Assert.Equal(("song 1", "song 1"), (AssetLibrary.Load<string>("song"), AssetLibrary.Load<string>("song")));
        Assert.True(AssetLibrary.Unload<string>("song"));
        Assert.Equal("song 1", AssetLibrary.GetLoaded<string>("song"));
        Assert.True(AssetLibrary.Unload<string>("song"));
        Assert.False(AssetLibrary.Unload<string>("song"));
        Assert.Null(AssetLibrary.GetLoaded<string>("song"));

        // Whoever has found it keeps it for the run.
        Assert.Equal("song 2", AssetLibrary.Load<string>("song"));
        Assert.Equal("song 2", AssetLibrary.Find<string>("song"));
        // Takes back the one load, but the Find before it holds the song, so it is not made a
        // third time.
        AssetLibrary.Unload<string>("song");
        Assert.Equal(("song 2", "song 2"), (AssetLibrary.Find<string>("song"), AssetLibrary.Load<string>("song")));

        Assert.Null(AssetLibrary.Load<string>("missing"));
        Assert.False(AssetLibrary.Unload<string>("missing"));
    }

    private sealed class Panel : Component
    {
        public readonly List<Transform> Parts = [];
        public readonly Dictionary<string, Transform> ByName = new(StringComparer.OrdinalIgnoreCase);
        public readonly HashSet<Transform> Chosen = [];
        public Queue<Transform> Waiting = new();
        public Transform? Part;
        public Transform? Outside;
        public Transform[] Array = [];
        public IReadOnlyList<Transform> Shown = [];
        public (string Name, Transform? Target) Pair;
        public Row? Row;
        public Action? Pressed;

        [RuntimeState]
        public readonly List<string> Seen = [];

        public int Speed { get; set; }

        public int Counted { get; private set; }

        public void Count() => Counted++;

        public void See() => Seen.Add(Object.Path);
    }

    [Designer]
    private sealed class Row
    {
        public Transform? Target;
    }

    private sealed class PanelBuilder
    {
        private Transform? _field;

        public Panel Build()
        {
            var panel = new SceneObject("panel").Add<Panel>();
            var variable = new SceneObject("variable", panel.Transform).Transform;
            _field = new SceneObject("field", panel.Transform).Transform;
            panel.Pressed += panel.See;
            panel.Pressed += () => panel.Seen.Add(variable.Object.Path);
            for (int i = 0; i < 2; i++)
            {
                // A variable of its own for each round; if the handlers captured i, both would
                // read 2 after the loop.
                int number = i;
                panel.Pressed += () => panel.Seen.Add($"{variable.Object.Path} {number}");
            }
            panel.Pressed += SeeField;
            return panel;
        }

        /// <summary>
        /// Reaches the panel through the field's parent, so the note lands in the panel that owns
        /// the field in use. The handler is bound to the builder, which is no component, and the
        /// copy has to exchange what that holds as well.
        /// </summary>
        private void SeeField() => _field!.Parent!.Get<Panel>()!.Seen.Add(_field.Object.Path);
    }

    private sealed class PositionReader : Component
    {
        public Vector3 AtCreation { get; private set; }

        protected override void OnCreated() => AtCreation = Transform.Position;
    }
}
