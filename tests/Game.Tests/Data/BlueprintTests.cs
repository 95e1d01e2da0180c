using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using ValueType = Quennarvolt.Game.Data.Blueprints.DataBlueprintProperty.ValueType;

namespace Quennarvolt.Game.Tests.Data;

public sealed class BlueprintTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => AssetLibrary.Register(nameof(BlueprintManager), Blueprints));

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_child_overrides_its_parent_and_inherits_the_rest()
    {
        var child = BlueprintManager.GetBlueprint("child")!;

        Assert.Equal((5, 2f), (child.GetInt("Speed"), child.GetFloat("Mass")));
        Assert.Equal(["Mass", "Names", "Speed"], child.GetAllProperties().Select(property => property.Name));
    }

    [Fact]
    public void Missing_values_and_wrong_types_give_the_markers()
    {
        var child = BlueprintManager.GetBlueprint("child")!;

        Assert.Equal((9898989, "INVALID"), (child.GetInt("Mass"), child.GetString("Nothing")));
        Assert.False(child.TryGetFloat("Speed", out float speed));
        Assert.Equal(98989896f, speed);
    }

    [Fact]
    public void A_component_takes_the_values_that_fit_its_members()
    {
        var actor = new SceneObject("actor").Add<Actor>();

        actor.BlueprintName = "child";
        actor.BlueprintName = "unknown";

        Assert.Equal((5, 0), (actor.Speed, actor.Mass));
        Assert.Equal(["a", "b"], actor.Names);
        Assert.Equal("child", actor.BlueprintName);
        Assert.Single(_host.Errors);
    }

    private static BlueprintManager Blueprints()
    {
        var manager = new BlueprintManager();
        manager.Add(new("parent", "", [Property("Speed", ValueType.Int, 3), Property("Mass", ValueType.Float, 2f), Property("Names", ValueType.String, "a", "b")]));
        manager.Add(new("child", "parent", [Property("Speed", ValueType.Int, 5)]));
        return manager;
    }

    private static DataBlueprintProperty Property(string name, ValueType type, params object[] values) =>
        new(name, $"_{name.ToLowerInvariant()}", type, values.Length > 1, values);

    private sealed class Actor : DataBlueprintBehaviour
    {
        public int Speed { get; private set; }
        public int Mass { get; private set; }
        public List<string> Names = [];
    }
}
