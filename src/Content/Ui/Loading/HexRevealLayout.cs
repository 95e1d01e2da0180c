using System.Numerics;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Loading;

/// <summary>Six sectors around the middle, each of slats that lie one behind the other up to beyond the window's corners.</summary>
internal static class HexRevealLayout
{
    private const int Sides = 6;
    private const int Slats = 18;
    private const float SlatHeight = 90;

    public static void Build(InterfaceRect page, ScreenLayerHexReveal screen)
    {
        screen.IsLayer = true;
        screen.Sectors = new ScreenLayerHexRevealSector[Sides];
        for (int side = 0; side < Sides; side++)
        {
            var sector = page.Element($"Sector {side}", Place.Centre(0, 0));
            sector.LocalRotation = Rotations.Euler(0, 0, side * 360f / Sides);
            screen.Sectors[side] = sector.Object.Add<ScreenLayerHexRevealSector>();
            screen.Sectors[side].Slats = [.. Enumerable.Range(0, Slats).Select(index => Slat(sector, index))];
        }
    }

    /// <summary>A slat as wide as its side of the hexagon. It shrinks away from the middle.</summary>
    private static SceneObject Slat(InterfaceRect sector, int index)
    {
        float end = (index + 1) * SlatHeight;
        float width = 2 * end * MathF.Tan(MathF.PI / Sides);
        var color = Color.Lerp(Palette.MenuTop, Palette.Ink, index / (float)Slats);
        // Slats overlap a little, which hides the seams.
        var slat = sector.Panel($"Slat {index}", Place.Centre(width + 2, SlatHeight + 2), ShapeStyle.Plain(color));
        slat.Pivot = new Vector2(0.5f, 1);
        slat.AnchoredPosition = new Vector2(0, end + 1);
        return slat.Object;
    }
}
