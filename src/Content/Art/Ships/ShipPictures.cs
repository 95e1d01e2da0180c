using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// Pictures of the ships from ahead and above, as sprites by the ship's id; with " LARGE" for those that fill a screen.
/// They look to the left, and with " RIGHT" to the right, so that two ships can look at each other.
/// </summary>
public static class ShipPictures
{
    private const string Large = " LARGE";
    private const string Right = " RIGHT";
    private const int Size = 288;
    private const int LargeSize = 768;
    private const float Distance = 90;

    private const float Turn = 38;

    public const string Golden = "GOLDEN SHIP";

    public static void Register()
    {
        for (var ship = ItemId.SHIP_01; ship < ItemId.NUM_ITEM_IDS; ship++)
            Register(ship.ToString(), ShipModels.DesignOf(ship));
        Register(Golden, TeamShips.Golden);
    }

    public static string NameOf(ItemId ship, bool isLarge = false, bool looksRight = false) =>
        $"{ship}{(looksRight ? Right : "")}{(isLarge ? Large : "")}";

    private static void Register(string name, ShipDesign design)
    {
        foreach (bool looksRight in (bool[])[false, true])
        {
            string turnedName = looksRight ? name + Right : name;
            RegisterSize(turnedName, Size, looksRight);
            RegisterSize(turnedName + Large, LargeSize, looksRight);
        }

        void RegisterSize(string sizedName, int size, bool looksRight) =>
            AssetLibrary.Register(sizedName, () =>
                new Sprite(sizedName, new ModelPicture(sizedName, size, () => ShotOf(ShipModels.Of(design), looksRight)))
            );
    }

    /// <summary>A shot that is framed to what shows of the ship.</summary>
    internal static ModelShot ShotOf(ShipModel ship, bool looksRight = false)
    {
        var pose = Rotations.Euler(0, looksRight ? 180 - Turn : 180 + Turn, 0);
        var toEye = Vectors.Normalise(new Vector3(0, 0.6f, -1));
        var up = Vector3.Cross(toEye, -Vector3.UnitX);
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in ship.Mesh.Vertices.AsSpan())
        {
            var point = Vector3.Transform(vertex.Position, pose);
            float nearness = Distance / (Distance - Vector3.Dot(point, toEye));
            var seen = new Vector2(point.X, Vector3.Dot(point, up)) * nearness;
            min = Vector2.Min(min, seen);
            max = Vector2.Max(max, seen);
        }
        var middle = (min + max) / 2;
        var size = max - min;
        var target = Vector3.UnitX * middle.X + up * middle.Y;
        return new ModelShot(new PicturePart(ship.Mesh, ship.Material, Matrix4x4.CreateFromQuaternion(pose)))
        {
            Target = target,
            Eye = target + toEye * Distance,
            FieldOfView = Camera.FieldOfViewFor(MathF.Max(size.X, size.Y) * 1.04f, Distance),
            Light = Studio.Light,
        };
    }
}
