using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tests.Content;

public class ShipModelTests
{
    [Theory]
    [InlineData(ItemId.SHIP_01)]
    [InlineData(ItemId.SHIP_14)]
    [InlineData(ItemId.SHIP_31)]
    [InlineData(ItemId.SHIP_54)]
    [InlineData(ItemId.SHIP_57)]
    [InlineData(ItemId.SHIP_60)]
    public void Fits_the_road_and_faces_outward(ItemId id)
    {
        var ship = ShipModels.Of(id);
        var size = ship.Mesh.Bounds.HalfSize * 2;
        Assert.InRange(size.Z, 9, 16);
        Assert.InRange(size.X, 4, 14);
        Assert.InRange(ship.Mesh.Bounds.Min.Y, -ShipTemplates.HeightAboveTrack, 0);
        Assert.True(VolumeOf(ship.Mesh.Vertices, ship.Mesh.Indices) > 1);
        Assert.All(ship.Mesh.Vertices, vertex => Assert.Equal(1, vertex.Normal.Length(), 0.01f));
        Assert.All(ship.Engines, engine => Assert.True(engine.Position.Z < 0));
    }

    /// <summary>Positive if the faces of a body look outward.</summary>
    private static float VolumeOf(Platform.Rendering.Vertex[] vertices, ushort[] indices)
    {
        float volume = 0;
        for (int i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position);
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }
        return volume;
    }
}
