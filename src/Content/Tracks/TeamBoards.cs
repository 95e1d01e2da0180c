/*
 * Paints one texture of 1024 by 1024 pixels when it is first asked for, and tells which part of it
 * shows what. It has 16 cells, two across and eight down: plain white, arrows, the teams from cell
 * 2, chequers and a crowd. Painting and looking up derive a cell's place from the same constants,
 * so a cell has to be moved through these for both to agree.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The boards of the racing teams in one texture, with arrows for tight bends and a white patch in the first corner.</summary>
internal static class TeamBoards
{
    private const int Width = 512;
    private const int Height = 128;
    private const int Columns = 2;
    private const int Rows = 8;
    private const int ArrowCell = 1;
    /// <summary>
    /// Teams fill the cells from here to the chequers, so there is room for 12.
    /// </summary>
    private const int FirstTeamCell = 2;
    private const int ChequerCell = 14;
    private const int CrowdCell = 15;

    /// <summary>
    /// Lazy runs Paint once, even if several threads ask for the texture at the same time.
    /// </summary>
    private static readonly Lazy<Texture> Painted = new(Paint);

    public static Texture Texture => Painted.Value;

    public static Rect Arrows => CellArea(ArrowCell);

    /// <summary>Part of the texture with so many of the four arrows in a row, to the left (-1) or to the right.</summary>
    public static Rect ArrowsTo(int side, float count)
    {
        var area = Arrows with { Width = Arrows.Width / 4 * count };
        // The arrows are painted pointing right. For the left, the area begins at its far edge and
        // has a negative width, which mirrors it: two arrows give X 0.75 and width -0.25.
        return side > 0 ? area : new Rect(area.Max.X, area.Y, -area.Width, area.Height);
    }

    /// <summary>Black and white squares, as they mark the end of a lap.</summary>
    public static Rect Chequers => CellArea(ChequerCell);

    /// <summary>Part of the texture with people in rows. There are four different ones, each as wide as high.</summary>
    public static Rect CrowdAt(int bay)
    {
        var area = CellArea(CrowdCell);
        float width = area.Width / 4;
        // Bays repeat after four, so bay 5 shows the second quarter.
        return area with { X = area.X + bay % 4 * width, Width = width };
    }

    /// <summary>Part of the texture with a team's board. The teams take turns.</summary>
    public static Rect At(int board) => CellArea(FirstTeamCell + (board + TeamShips.All.Count) % TeamShips.All.Count);

    /// <summary>
    /// The row needs the integer division before the one by a float. Cell 14 is column 0 in row 7,
    /// which gives (0, 0.875, 0.5, 0.125).
    /// </summary>
    private static Rect CellArea(int cell) => new(cell % Columns / (float)Columns, cell / Columns / (float)Rows, 1f / Columns, 1f / Rows);

    private static Texture Paint()
    {
        var canvas = new PaintCanvas(Width * Columns, Height * Rows);
        canvas.Fill(0, 0, Width, Height, Color.White);
        PaintArrows(canvas, Width * (ArrowCell % Columns), Height * (ArrowCell / Columns));
        PaintChequers(canvas, Width * (ChequerCell % Columns), Height * (ChequerCell / Columns));
        PaintCrowd(canvas, Width * (CrowdCell % Columns), Height * (CrowdCell / Columns));
        // Each team has its own cell, and Parallel.For returns only when all are painted, so the
        // surface is made from a finished canvas.
        Parallel.For(
            0,
            TeamShips.All.Count,
            team =>
            {
                int cell = FirstTeamCell + team;
                PaintTeam(canvas, cell % Columns * Width, cell / Columns * Height, TeamShips.All[team], isTurned: team % 3 == 1);
            }
        );
        return canvas.ToSurface("team boards");
    }

    private static void PaintTeam(PaintCanvas canvas, int left, int top, ShipDesign team, bool isTurned)
    {
        var (ground, ink) = isTurned ? (team.Paint.Second, team.Paint.Main) : (team.Paint.Main, team.Paint.Second);
        canvas.Fill(left, top, left + Width, top + Height, ground);
        for (int y = 0; y < Height; y++)
        {
            // Stripes move left by a pixel every three rows, 42 at the bottom. The leftmost then
            // begins at 14, still beside the dark edge.
            int lean = y / 3;
            canvas.Fill(left + 444 - lean, top + y, left + 470 - lean, top + y + 1, ink);
            canvas.Fill(left + 484 - lean, top + y, left + 494 - lean, top + y + 1, ink);
            canvas.Fill(left + 56 - lean, top + y, left + 70 - lean, top + y + 1, ink);
        }
        canvas.Fill(left, top, left + 4, top + Height, Color.Hex(0x1A2030));
        canvas.Fill(left, top + Height - 10, left + Width, top + Height, Color.Hex(0x1A2030));
        // Long names get lower letters: one that is 680 wide at height 74 is painted at 37.
        float height = MathF.Min(74, 74 * 340 / Lettering.WidthOf(team.Name, 74));
        Lettering.Paint(canvas, team.Name, new Vector2(left + 240, top + 58), height, ink);
    }

    private static void PaintArrows(PaintCanvas canvas, int left, int top)
    {
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
        {
            // Rows farther from the middle begin their band farther left, which makes tips that
            // point right, one every 128 pixels.
            int place = (x + Math.Abs(y - Height / 2)) % 128;
            canvas[left + x, top + y] = place < 64 ? MeshBuilder.Glowing(Color.Hex(0xFFB020), 0.5f) : Color.Hex(0x14181F);
        }
    }

    private static void PaintChequers(PaintCanvas canvas, int left, int top)
    {
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
            canvas[left + x, top + y] = (x / 32 + y / 32) % 2 == 0 ? Color.White : Color.Hex(0x14181F);
    }

    /// <summary>Four rows of heads and shirts.</summary>
    private static void PaintCrowd(PaintCanvas canvas, int left, int top)
    {
        const int Seat = 16;
        const int Row = Height / 4;
        // The fixed seed gives the same crowd at each start.
        var random = new Random(3);
        canvas.Fill(left, top, left + Width, top + Height, Color.Hex(0x2B3346));
        for (int row = 0; row < Height; row += Row)
        for (int seat = 0; seat < Width; seat += Seat)
        {
            if (random.Next(8) == 0)
                continue;
            // A shift of at most 3 keeps the shirt, which ends at 13, within its 16 pixels, so no
            // one is cut where the quarters of CrowdAt meet.
            int x = left + seat + random.Next(4);
            int y = top + row + random.Next(5);
            var shirt = TeamShips.All[random.Next(TeamShips.All.Count)].Paint.Main;
            canvas.Fill(x + 1, y + 11, x + 13, y + Row - 3, shirt);
            canvas.Fill(x + 3, y + 2, x + 10, y + 11, Color.Lerp(Color.Hex(0xF2C8A6), Color.Hex(0x6B3F2A), random.NextSingle()));
        }
    }
}
