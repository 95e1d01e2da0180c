using DataBlueprints;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using ValueType = DataBlueprints.DataBlueprintProperty.ValueType;

namespace Quennarvolt.Game.Tests.Data;

public sealed class BlueprintTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => AssetLibrary.Register(nameof(BlueprintManager), Blueprints));

    public void Dispose() => _host.Dispose();

    [Fact]
    public void AChildOverridesItsParentAndInheritsTheRest()
    {
        var child = BlueprintManager.GetBlueprint("child")!;

        Assert.Equal((5, 2f), (child.GetInt("Speed"), child.GetFloat("Mass")));
        Assert.Equal(["Mass", "Names", "Speed"], child.GetAllProperties().Select(property => property._pName));
        Assert.True(child.HasBlueprintAsAncestor(BlueprintManager.GetBlueprint("parent")!));
    }

    [Fact]
    public void MissingValuesAndWrongTypesGiveTheMarkers()
    {
        var child = BlueprintManager.GetBlueprint("child")!;

        Assert.Equal((9898989, "INVALID"), (child.GetInt("Mass"), child.GetString("Nothing")));
        Assert.False(child.TryGetFloat("Speed", out float speed));
        Assert.Equal(98989896f, speed);
    }

    [Fact]
    public void AComponentTakesTheValuesThatFitItsMembers()
    {
        var actor = new SceneObject("actor").Add<Actor>();

        actor._pBlueprintName = "child";
        actor._pBlueprintName = "unknown";

        Assert.Equal((5, 0), (actor._speed, actor._mass));
        Assert.Equal(["a", "b"], actor._names);
        Assert.Equal("child", actor._pBlueprintName);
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
        public int _speed { get; private set; }
        public int _mass { get; private set; }
        public List<string> _names = [];
    }
}
