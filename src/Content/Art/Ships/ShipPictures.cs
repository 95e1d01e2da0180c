using System.Numerics;
using Quennarvolt.Game.Data.Defines;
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
            ModelPicture.Register(turnedName, Size, Take);
            ModelPicture.Register(turnedName + Large, LargeSize, Take);

            ModelShot Take() => ShotOf(ShipModels.Of(design), looksRight);
        }
    }

    /// <summary>A shot that is framed to what shows of the ship.</summary>
    internal static ModelShot ShotOf(ShipModel ship, bool looksRight = false) =>
        Studio.Frame(
            [new PicturePart(ship.Mesh, ship.Material, Matrix4x4.Identity)],
            Rotations.Euler(0, looksRight ? 180 - Turn : 180 + Turn, 0),
            steepness: 0.6f,
            Distance,
            room: 1.04f
        );
}
