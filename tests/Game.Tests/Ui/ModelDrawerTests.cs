/*
 * Draws one ship with a ModelDrawer on a headless host, with and without thrusters, and checks the
 * number of meshes in a frame and the height of the model. Dispose fails a case if the host has
 * logged errors.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class ModelDrawerTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Thrusters_are_drawn_on_wish_and_do_not_make_the_ship_smaller(bool showsThrusters, int parts)
    {
        var ship = AssetLibrary.Find<SceneObject>(ItemId.SHIP_17.ToString())!.Get<ActorVisualShip>()!;
        var hull = ship.Hull!.Get<MeshRenderer>()!.Mesh!.Bounds.HalfSize;
        var drawer = ModelDrawer.Create(
            ship.Hull,
            new RenderTexture("ship", 8, 8),
            length: 10,
            new ModelView(new()),
            thrusters: showsThrusters ? ship.Thrusters : null
        );

        _host.Advance(0.1);

        Assert.Equal(parts, RenderList.OneFrameMeshes.Count);
        // The length of 10 runs along the hull's Z, so half sizes of 1 (Y) and 4 (Z) would give
        // 2.5. Both cases expect the hull's own ratio, so thrusters must not count towards the
        // size.
        Assert.Equal(hull.Y / hull.Z * 10, drawer.ModelHeight, 0.01f);
    }
}
