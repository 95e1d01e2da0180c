using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class BlueprintTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => AssetLibrary.Register(nameof(BlueprintManager), Blueprints));

    private static DataBlueprint Child => BlueprintManager.GetBlueprint("child")!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_child_overrides_its_parent_and_inherits_the_rest() =>
        Assert.Equal((5, 2.5f, true, "swift"), (Child.Read("Speed", 0), Child.Read("Mass", 0f), Child.Read("IsFast", false), Child.Read("Name", "")));

    [Fact]
    public void What_nobody_has_is_as_the_caller_says_unless_it_has_to_be_there()
    {
        Assert.Equal(7, Child.Read("Length", 7));
        _host.AssertNoErrors();
        Assert.Equal(98989896f, Child.GetFloat("Length"));
        Assert.Equal("Blueprint child has no Length", _host.Errors.Single());
    }

    [Fact]
    public void A_value_of_another_kind_is_told()
    {
        Assert.Equal(1, Child.Read("Mass", 1));
        Child.ApplyTo(new Crate());
        Assert.Equal(["Blueprint child needs Mass as Int32, but has 2.5"], _host.Errors.Distinct());
        Assert.Equal(2, _host.Errors.Count());
    }

    [Fact]
    public void A_blueprint_fills_the_marked_members_that_are_named_like_its_values()
    {
        var ship = new Ship();
        Child.ApplyTo(ship);
        Assert.Equal((5, 2.5f, "swift", 7), (ship.Speed, ship.Weight, ship.Name, ship.Length));
        Assert.Equal(["left", "right"], ship.Wings);
        Assert.Same(BlueprintManager.GetBlueprint("parent"), ship.Brain);
    }

    private static BlueprintManager Blueprints()
    {
        var manager = new BlueprintManager();
        manager.Add(new("parent", JsonNode.Parse("""{"Speed": 3, "Mass": 2.5, "IsFast": true, "Name": "swift", "Brain": "parent", "Wings": ["left", "right"]}""")!));
        manager.Add(new("child", JsonNode.Parse("""{"parent": "parent", "Speed": 5}""")!));
        return manager;
    }

    private sealed class Crate
    {
        [Expose]
        public int Mass = 0;
    }

    private sealed class Ship
    {
        [Expose]
        public readonly List<string> Wings = [];

        [Expose]
        public int Speed = 0;

        [Expose("Mass")]
        public float Weight = 0;

        [Expose]
        public string Name = "";

        [Expose]
        public int Length = 7;

        [Expose]
        public DataBlueprint? Brain = null;
    }
}
