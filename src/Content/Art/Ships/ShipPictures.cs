using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Pictures of the ships from ahead and above, as sprites by the ship's id; with " LARGE" for those that fill a screen.</summary>
public static class ShipPictures
{
    private const string Large = " LARGE";
    private const int Size = 288;
    private const int LargeSize = 768;
    private const float Distance = 90;

    private static readonly Quaternion Pose = Rotations.Euler(0, 218, 0);

    public const string Golden = "GOLDEN SHIP";

    public static void Register()
    {
        for (var ship = ItemId.SHIP_01; ship < ItemId.NUM_ITEM_IDS; ship++)
            Register(ship.ToString(), ShipModels.DesignOf(ship));
        Register(Golden, TeamShips.Golden);
    }

    public static string NameOf(ItemId ship, bool isLarge = false) => isLarge ? $"{ship}{Large}" : ship.ToString();

    private static void Register(string name, ShipDesign design)
    {
        RegisterSize(name, Size);
        RegisterSize(name + Large, LargeSize);

        void RegisterSize(string sizedName, int size) =>
            AssetLibrary.Register(sizedName, () =>
                new Sprite(sizedName, new ModelPicture(sizedName, size, () => ShotOf(ShipModels.Of(design))))
            );
    }

    /// <summary>Framed to what shows of the ship.</summary>
    internal static ModelShot ShotOf(ShipModel ship)
    {
        var toEye = Vectors.Normalise(new Vector3(0, 0.49f, -1));
        var up = Vector3.Cross(toEye, -Vector3.UnitX);
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in ship.Mesh.Vertices.AsSpan())
        {
            var point = Vector3.Transform(vertex.Position, Pose);
            float nearness = Distance / (Distance - Vector3.Dot(point, toEye));
            var seen = new Vector2(point.X, Vector3.Dot(point, up)) * nearness;
            min = Vector2.Min(min, seen);
            max = Vector2.Max(max, seen);
        }
        var middle = (min + max) / 2;
        var size = max - min;
        var target = Vector3.UnitX * middle.X + up * middle.Y;
        return new ModelShot(new PicturePart(ship.Mesh, ship.Material, Matrix4x4.CreateFromQuaternion(Pose)))
        {
            Target = target,
            Eye = target + toEye * Distance,
            FieldOfView = 2 * MathF.Atan(MathF.Max(size.X, size.Y) * 0.52f / Distance) * 180 / MathF.PI,
            Light = Studio.Light,
        };
    }
}
