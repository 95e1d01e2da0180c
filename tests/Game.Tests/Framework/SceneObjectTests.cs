/*
 * Checks scene objects in a headless host: lookup by name, counts of components, cameras, template
 * pools, flat meshes, drawing in another pose and transforms relative to a parent. Destruction and
 * scene loads are followed by a frame of the host before their effects are checked. Cameras,
 * pools, assets and drawn meshes are reached through static members, so the tests touch state
 * outside their own objects.
 */
using System.Numerics;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Framework;

/// <summary>Objects that are found by name, placed and taken away.</summary>
public sealed class SceneObjectTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_name_leads_to_its_object_until_that_is_gone()
    {
        var target = new SceneObject("target");
        var part = target.Add<Part>();
        target.Add<SceneObjectReference>();
        Assert.Same(target, SceneObjectReference.FindGameObject("target"));
        Assert.Same(part, SceneObjectReference.FindComponent<Part>("target"));

        // The duplicate is refused with an error. When it goes, it must not take the entry of the
        // first object with it.
        new SceneObject("target").Add<SceneObjectReference>().Object.Destroy();
        _host.Frame();
        Assert.Contains("Already registered", Assert.Single(_host.Errors));
        Assert.Same(target, SceneObjectReference.FindGameObject("target"));

        // Switching the owner off doesn't free its name, so another object is still refused.
        target.SetActive(false);
        new SceneObject("target").Add<SceneObjectReference>();
        Assert.Equal(2, _host.Errors.Count());
        Assert.Same(target, SceneObjectReference.FindGameObject("target"));

        target.Destroy();
        // Made before the frame that follows the destruction. The name is already free, as no
        // third error appears, and the end of the old object must leave the new entry alone.
        var successor = new SceneObject("target");
        successor.Add<SceneObjectReference>();
        _host.Frame();
        Assert.Same(successor, SceneObjectReference.FindGameObject("target"));
        successor.Destroy();
        _host.Frame();
        // The object refused earlier is still there under the same name, but it doesn't move up
        // when the name becomes free.
        Assert.Null(SceneObjectReference.FindGameObject("target"));
        Assert.Equal(2, _host.Errors.Count());
    }

    [Fact]
    public void Components_are_counted_below_an_object_or_one_for_each_child()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root.Transform);
        var hidden = new SceneObject("hidden", root.Transform);
        var grandchild = new SceneObject("grandchild", child.Transform);
        // The child gets two parts, which tells a count of parts from a count of children.
        foreach (var owner in new[] { root, child, child, hidden, grandchild })
            owner.Add<Part>();
        hidden.SetActive(false);

        // Without countMultiple, a direct child counts once however many parts it has, and the
        // root and the grandchild don't count.
        Assert.Equal(1, root.Transform.GetChildComponentCount<Part>(includeInactive: false, countMultiple: false));
        Assert.Equal(2, root.Transform.GetChildComponentCount<Part>(includeInactive: true, countMultiple: false));
        // With countMultiple, the parts of the whole tree count, the root's own included: 1 + 2 +
        // 1, and one more for the hidden child.
        Assert.Equal(4, root.Transform.GetChildComponentCount<Part>(includeInactive: false, countMultiple: true));
        Assert.Equal(5, root.Transform.GetChildComponentCount<Part>(includeInactive: true, countMultiple: true));
    }

    [Fact]
    public void The_window_shows_the_camera_that_is_asked_for()
    {
        var first = new SceneObject("first").Add<Camera>();
        var second = new SceneObject("second").Add<Camera>();
        // The camera added last is shown until another one is asked for.
        Assert.Same(second, RenderList.MainCamera);
        first.ShowInGameWindow();
        Assert.Same(first, RenderList.MainCamera);
    }

    [Fact]
    public void A_pool_that_makes_itself_doubles_and_outlives_its_scene()
    {
        // The pool finds its template under this name, so the registration has to come before the
        // first access to the instance.
        AssetLibrary.Register("spark", static () => new SceneObject("spark").Add<Part>().Object);
        Scenes.Register("Next", static () => { });
        var parts = Enumerable.Range(0, 17).Select(static _ => Sparks.Instance.InstantiateTyped()!).ToArray();
        Assert.Equal(17, parts.Distinct().Count());
        // Seventeen objects don't fit into 16, so doubling leads to 32.
        Assert.Equal(32, Sparks.Instance.Usage!.Size);

        var pool = Sparks.Instance;
        Scenes.Load("Next");
        _host.Frame();
        Assert.Same(pool, Sparks.Instance);
    }

    [Fact]
    public void Pieces_of_a_flat_mesh_share_their_corners_and_stay_whole()
    {
        var piece = FlatMeshCreator.CreateMesh(new(), out _);
        // Two triangles share corners 1 and 2, so a piece needs four corners instead of six.
        Assert.Equal(
            [new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0)],
            piece.Vertices.Select(static corner => corner.Position)
        );
        Assert.Equal([0, 1, 2, 1, 3, 2], piece.Indices.Select(static index => (int)index));

        // A length of 2.5 takes three whole pieces, which makes (3 + 1) * (2 + 1) = 12 corners.
        // The mesh starts at -1.25, half of the requested size, and its last piece sticks out to
        // 1.75.
        var upright = FlatMeshCreator.CreateMesh(new() { MeshSize = new(2.5f, 2), XAxis = Vector3.UnitZ }, out var resolution);
        Assert.Equal(((3, 2), 12), (resolution, upright.VertexCount));
        Assert.Equal((new Vector3(0, -1, -1.25f), new Vector3(0, 1, 1.75f)), (upright.Bounds.Min, upright.Bounds.Max));
        // 300 pieces a side need 301 * 301 = 90601 corners, which is refused with an exception.
        Assert.Contains(
            "90601 corners",
            Assert.Throws<ArgumentException>(static () => FlatMeshCreator.CreateMesh(new() { MeshSize = new(300) }, out _)).Message
        );
    }

    [Fact]
    public void A_model_is_drawn_in_another_place_with_all_that_is_switched_on()
    {
        var model = new SceneObject("model");
        model.Transform.SetPose(new(5, 0, 0), Rotations.Euler(0, 90, 0));
        var (wing, hidden) = (new SceneObject("wing", model.Transform), new SceneObject("hidden", model.Transform));
        (wing.Transform.LocalPosition, wing.Layer) = (Vector3.UnitX, 3);
        hidden.SetActive(false);
        // GetOrAdd is evaluated before Get in the assignment, so the renderer exists when its
        // material is set.
        foreach (var part in new[] { model, wing, hidden })
            (part.GetOrAdd<MeshRenderer>().Mesh, part.Get<MeshRenderer>()!.Material) = (
                FlatMeshCreator.CreateMesh(new(), out _),
                new Material(part.Name)
            );
        // The list is static, so meshes left in it would be counted as well.
        RenderList.OneFrameMeshes.Clear();

        // The given pose replaces the model's own. The wing's offset of 1 is doubled and turned by
        // 180 degrees, which puts it at -2, and height 7 is added.
        model.Draw(new(0, 7, 0), Rotations.Euler(0, 180, 0), new(2));
        Assert.Equal(["model", "wing"], RenderList.OneFrameMeshes.Select(static drawn => drawn.Material.Name));
        Assert.Equal([0, 3], RenderList.OneFrameMeshes.Select(static drawn => drawn.Layer));
        Assert.Equal(0, Vector3.Distance(new(-2, 7, 0), RenderList.OneFrameMeshes[1].Model.Translation), 4);
    }

    [Fact]
    public void A_point_of_an_object_has_a_place_in_its_parent()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform).Transform;
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (new(10, 0, 0), Rotations.Euler(0, 90, 0), new(1, 1, 3));
        var point = new Vector3(1, 2, 3);
        // With the parent still at the origin and unturned, its space is the same as the world's.
        Assert.Equal(0, Vector3.Distance(child.ToWorldPoint(point), child.LocalTransformPoint(point)), 4);
        parent.Transform.SetPose(new(4, 5, 6), Rotations.Euler(70, 80, 90));
        // Scaling gives (1, 2, 9), the turn (9, 2, -1) and the position (19, 2, -1). A vector
        // leaves out the position, and a direction the scale too. The parent's new pose changes
        // none of them.
        Assert.Equal(0, Vector3.Distance(new(19, 2, -1), child.LocalTransformPoint(point)), 4);
        Assert.Equal(0, Vector3.Distance(new(9, 2, -1), child.LocalTransformVector(point)), 4);
        Assert.Equal(0, Vector3.Distance(new(3, 2, -1), child.LocalTransformDirection(point)), 4);
    }

    private sealed class Sparks : OnDemandTemplatePool<Sparks, Part>
    {
        protected override SceneObject? Template => AssetLibrary.Find<SceneObject>("spark");
    }

    private sealed class Part : Component;
}
