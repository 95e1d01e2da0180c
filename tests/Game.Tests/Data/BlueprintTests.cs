using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Data;

public sealed class BlueprintTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => AssetLibrary.Register(nameof(BlueprintLibrary), Blueprints));

    private static DataBlueprint Child => BlueprintLibrary.GetBlueprint("child")!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_child_overrides_its_parent_and_inherits_the_rest() =>
        Assert.Equal(
            (5, 2.5f, true, "swift"),
            (Child.GetInt("Speed"), Child.GetFloat("Mass"), Child.GetBool("IsFast"), Child.GetString("Name"))
        );

    [Fact]
    public void What_nobody_has_is_as_the_caller_says_or_a_marker()
    {
        Assert.Equal(7, Child.Read("Length", 7));
        Assert.False(Child.TryGetInt("Length", out int length));
        Assert.Equal(
            (9898989, 98989896f, "INVALID", null),
            (length, Child.GetFloat("Length"), Child.GetString("Length"), Child.GetBlueprint("Length"))
        );
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_blueprint_knows_its_ancestors_and_what_comes_from_them()
    {
        var (parent, grandchild) = (Child.GetParent()!, BlueprintLibrary.GetBlueprint("grandchild")!);
        Assert.Equal([Child, parent], grandchild.Ancestors);
        Assert.Same(parent, grandchild.GetRootPropertyOwner("Speed"));
        Assert.Equal(
            (true, true, false),
            (grandchild.HasBlueprintAsAncestor(parent), parent.HasBlueprintAsAncestor(parent), parent.HasBlueprintAsAncestor(Child))
        );
        Assert.Equal(
            ["Mass", "IsFast", "Name", "Brain", "Wings", "Speed", "Reach"],
            grandchild.GetAllProperties().Select(static property => property.Name)
        );
        Assert.Equal(2, grandchild.GetAllProperties(includeInheritedDuplicates: true).Count(static property => property.Name == "Speed"));
    }

    [Fact]
    public void A_component_takes_over_its_blueprint_in_time_and_refuses_names_that_nobody_has()
    {
        var tank = new SceneObject("tank").Add<Tank>();
        tank.BlueprintName = "grandchild";
        Assert.Equal(12, tank.Length);
        tank.Length = 0;
        var copy = tank.Object.Copy().Get<Tank>()!;
        _host.Frame();
        Assert.Equal((0, 12), (tank.Length, copy.Length));
        copy.Blueprint = Child;
        Assert.Equal("child", copy.BlueprintName);
        tank.BlueprintName = "nonsense";
        Assert.Equal(("grandchild", "Blueprint \"nonsense\" not found!"), (tank.BlueprintName, Assert.Single(_host.Errors)));
    }

    [Fact]
    public void A_value_of_another_kind_is_as_if_it_were_missing()
    {
        var crate = new Crate { Mass = 4, Speed = 4 };
        Child.ApplyTo(crate);
        Assert.Equal((4, 4), (crate.Mass, crate.Speed));
        Assert.Equal((1, 9898989, 98989896f), (Child.Read("Mass", 1), Child.GetInt("Mass"), Child.GetFloat("Speed")));
        _host.AssertNoErrors();
        Assert.True(Child.TryGetString("Wings", out string? severalTexts));
        Assert.Null(severalTexts);
        Assert.Contains("Use _pValues instead", Assert.Single(_host.Errors));
    }

    [Fact]
    public void A_blueprint_fills_the_members_that_are_named_like_its_values()
    {
        var ship = new Ship();
        Child.ApplyTo(ship);
        Assert.Equal((5, 2.5f, "swift", 7), (ship.Speed, ship.Weight, ship.Name, ship.Length));
        Assert.Equal(["left", "right"], ship.Wings);
        Assert.Equal("parent", ship.Brain);
    }

    [Fact]
    public void A_blueprint_tells_which_of_its_values_an_object_has_members_for()
    {
        Assert.True(Child.HasAllPropertiesIn(new Ship()));
        Assert.False(Child.HasAllPropertiesIn(new Crate()));
        Assert.DoesNotContain("Mass", Child.GetPropertiesThatMatch(new Crate()).Select(static property => property.Name));
        _host.AssertNoErrors();
    }

    [Fact]
    public void What_a_value_names_is_found_when_the_blueprints_are_first_used()
    {
        var (wreck, flag) = (new SceneObject("wreck"), new Sprite("flag", new Texture("", 1, 1, new byte[4])));
        AssetLibrary.Register("wreck", () => wreck);
        AssetLibrary.Register("flag", () => flag);
        var library = new BlueprintLibrary();
        library.Add(
            new(
                "actor",
                JsonNode.Parse(
                    """
                    {
                      "Wrecks": {"type": "Prefab", "value": ["wreck", "nothing"]},
                      "Flag": {"type": "Texture", "value": "flag", "description": "Flies at the top"},
                      "Mind": {"type": "Blueprint", "value": "nobody"},
                      "IsOpen": {"type": "Bool", "value": 2},
                      "Weight": {"type": "Float"}
                    }
                    """
                )!
            )
        );
        AssetLibrary.Register(nameof(BlueprintLibrary), () => library);
        var actor = BlueprintLibrary.GetBlueprint("actor")!;
        var airship = new Airship();
        actor.ApplyTo(airship);
        Assert.Equal([wreck, null], airship.Wrecks);
        Assert.Same(flag, airship.Flag);
        Assert.Equal(("Flies at the top", "flag"), (actor.GetProperty("Flag")!.Description, $"{actor.GetProperty("Flag")}"));
        Assert.Equal((true, 0, "INVALID"), (actor.GetBool("IsOpen"), actor.GetFloat("Weight"), actor.GetString("Mind")));
        Assert.True(actor.TryGetBlueprint("Mind", out var mind));
        Assert.Null(mind);
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_blueprint_that_is_its_own_ancestor_is_named_and_loses_its_parent()
    {
        var library = new BlueprintLibrary();
        foreach (var (name, parent) in new[] { ("ship", "hull"), ("hull", "wing"), ("wing", "hull") })
            library.Add(new(name, JsonNode.Parse($$"""{"parent": "{{parent}}", "{{name}}": 1}""")!));
        AssetLibrary.Register(nameof(BlueprintLibrary), () => library);
        Assert.Equal(
            (1, 7),
            (BlueprintLibrary.GetBlueprint("ship")!.Read("hull", 7), BlueprintLibrary.GetBlueprint("ship")!.Read("wing", 7))
        );
        Assert.Contains("hull is its own ancestor", Assert.Single(_host.Errors));
    }

    private static BlueprintLibrary Blueprints()
    {
        var library = new BlueprintLibrary();
        library.Add(
            new(
                "parent",
                JsonNode.Parse(
                    """{"Speed": 3, "Mass": 2.5, "IsFast": true, "Name": "swift", "Brain": {"type": "Blueprint", "value": "parent"}, "Wings": ["left", "right"]}"""
                )!
            )
        );
        library.Add(new("child", JsonNode.Parse("""{"parent": "parent", "Speed": 5}""")!));
        library.Add(new("grandchild", JsonNode.Parse("""{"parent": "child", "Reach": {"objectMemberName": "Length", "value": 12}}""")!));
        return library;
    }

    private sealed class Tank : BlueprintComponent
    {
        [Expose]
        public int Length = 0;

        protected override InitializeType InitialisationType => InitializeType.Start;
    }

    private sealed class Airship
    {
        [Expose]
        public SceneObject?[] Wrecks = [];

        [Expose]
        public Sprite? Flag = null;
    }

    private sealed class Crate
    {
        [Expose]
        public float Speed = 0;

        [Expose]
        public int Mass = 0;
    }

    private sealed class Ship
    {
        [Expose]
        public readonly List<string> Wings = [];

        [Expose]
        public int Speed = 0;

        [Expose]
        public bool IsFast = false;

        [Expose("Mass")]
        public float Weight = 0;

        public string Name { get; private set; } = "";

        [Expose]
        public int Length = 7;

        [Expose]
        public string Brain = "";
    }
}
