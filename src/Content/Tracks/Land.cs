using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The ground around a track: it rises towards high roads, stays below all of them and meets the sea.</summary>
internal sealed class Land
{
    public static readonly Material Water = new("sea", Shading.Water);

    private const int Cells = 128;
    private const int CellsPerPart = 16;
    private const float CellSize = 38;
    private const float HalfSize = Cells * CellSize / 2;

    /// <summary>Least height of the road above the ground. Away from the road the ground may rise, by this slope.</summary>
    private const float Clearance = 19;
    private const float Slope = 0.5f;

    /// <summary>Highest road that stands on supports where there is land to carry them.</summary>
    private const float HighestSupport = 60;

    private const float GrainPerCell = 0.2f;

    /// <summary>Number of parts along each side of a cell through which the shore goes. With one, a pond would have corners.</summary>
    private const int ShoreParts = 4;

    /// <summary>Distance from the nearest road up to which the shore is round. Further away nobody sees corners.</summary>
    private const float ShoreSight = 250;

    private readonly TrackDesign _design;
    private readonly Lazy<Material> _soil;
    private readonly float[,] _heights = new float[Cells + 1, Cells + 1];
    private readonly bool[,] _isNearRoad = new bool[Cells + 1, Cells + 1];

    public Land(TrackDesign design, TrackLine line)
    {
        _design = design;
        TrackSection[] roads = [.. line.SectionsOfAllRoads];
        _soil = new(() => new Material("ground") { Texture = MakeGrain(design.Grain) });
        Parallel.For(
            0,
            Cells + 1,
            x =>
            {
                for (int z = 0; z <= Cells; z++)
                    (_heights[x, z], _isNearRoad[x, z]) = Raise(x * CellSize - HalfSize, z * CellSize - HalfSize, roads);
            }
        );
    }

    /// <summary>What the ground is made of, once that is built. Null for a place without ground.</summary>
    public Material? Soil => _soil.IsValueCreated ? _soil.Value : null;

    public float HeightAt(float x, float z)
    {
        float column = Math.Clamp((x + HalfSize) / CellSize, 0, Cells - 0.001f);
        float row = Math.Clamp((z + HalfSize) / CellSize, 0, Cells - 0.001f);
        int i = (int)column;
        int j = (int)row;
        return float.Lerp(
            float.Lerp(_heights[i, j], _heights[i + 1, j], column - i),
            float.Lerp(_heights[i, j + 1], _heights[i + 1, j + 1], column - i),
            row - j
        );
    }

    public bool IsDry(Vector3 place) => place.Y > (_design.Water ?? float.MinValue) + 1;

    /// <summary>Where a pillar below this place ends, in the ground or below the water.</summary>
    public float FootBelow(Vector3 place) => MathF.Max(HeightAt(place.X, place.Z), _design.Water ?? float.MinValue) - 12;

    public IEnumerable<Func<IEnumerable<ModelPart>>> Jobs()
    {
        for (int x = 0; x < Cells; x += CellsPerPart)
        for (int z = 0; z < Cells; z += CellsPerPart)
        {
            var (column, row) = (x, z);
            yield return () => Part(column, row);
        }
        if (_design.Water is { } sea)
            yield return () => [Sea(sea)];
    }

    private (float Height, bool IsNearRoad) Raise(float x, float z, TrackSection[] roads)
    {
        float ground = _design.Ground(x, z);
        float highest = float.MaxValue;
        float lowest = float.MinValue;
        float nearest = float.MaxValue;
        for (int i = 0; i < roads.Length; i += 3)
        {
            ref readonly var section = ref roads[i];
            float distance = new Vector2(section.Position.X - x, section.Position.Z - z).Length();
            float beside = MathF.Max(0, distance - section.HalfWidth - 30);
            nearest = MathF.Min(nearest, beside);
            highest = MathF.Min(highest, section.Position.Y - Clearance + beside * Slope);
            lowest = MathF.Max(lowest, section.Position.Y - HighestSupport - beside * Slope * 0.7f);
        }
        bool isSea = ground < (_design.Water ?? float.MinValue);
        return (MathF.Min(isSea ? ground : MathF.Max(ground, lowest), highest), nearest < ShoreSight);
    }

    private IEnumerable<ModelPart> Part(int column, int row)
    {
        var near = Block(column, row, 1, 0);
        if (near.TriangleCount == 0)
            yield break;
        yield return new ModelPart(near.Build("ground", 85), _soil.Value)
        {
            // The simple version reaches below its neighbours, so that no gaps show.
            FarMesh = Block(column, row, 2, 2).Build("far ground", 85),
            FarDistance = 1000,
            CastsShadow = false,
        };
    }

    private MeshBuilder Block(int column, int row, int step, float lower)
    {
        var builder = new MeshBuilder { Surface = Finish.Earth };
        int overlap = step == 1 ? 0 : step;
        for (int x = column - overlap; x < column + CellsPerPart + overlap; x += step)
        for (int z = row - overlap; z < row + CellsPerPart + overlap; z += step)
        {
            if (x < 0 || z < 0 || x + step > Cells || z + step > Cells || IsDeep(x, z, step))
                continue;
            if (step == 1 && IsShore(x, z))
                AddShore(builder, x, z);
            else
                builder.Quad(CornerAt(x, z), CornerAt(x, z + step), CornerAt(x + step, z + step), CornerAt(x + step, z));
        }
        return builder;

        Corner CornerAt(int x, int z) => PointAt(x, z, _heights[x, z] - lower, ColorAt(x, z));
    }

    private static Corner PointAt(float x, float z, float height, Color color) =>
        new(new Vector3(x * CellSize - HalfSize, height, z * CellSize - HalfSize), color, new Vector2(x, z) * GrainPerCell);

    private void AddShore(MeshBuilder builder, int x, int z)
    {
        var (nearLeft, nearRight) = (ColorAt(x, z), ColorAt(x + 1, z));
        var (farLeft, farRight) = (ColorAt(x, z + 1), ColorAt(x + 1, z + 1));
        for (int i = 0; i < ShoreParts; i++)
        for (int j = 0; j < ShoreParts; j++)
            builder.Quad(CornerAt(i, j), CornerAt(i, j + 1), CornerAt(i + 1, j + 1), CornerAt(i + 1, j));

        Corner CornerAt(int i, int j)
        {
            // Beside an undivided cell, only the corners that both cells have are used.
            if ((i == 0 && !IsShore(x - 1, z)) || (i == ShoreParts && !IsShore(x + 1, z)))
                j = NearestEnd(j);
            if ((j == 0 && !IsShore(x, z - 1)) || (j == ShoreParts && !IsShore(x, z + 1)))
                i = NearestEnd(i);
            var (u, v) = (i / (float)ShoreParts, j / (float)ShoreParts);
            var color = Color.Lerp(Color.Lerp(nearLeft, nearRight, u), Color.Lerp(farLeft, farRight, u), v);
            return PointAt(x + u, z + v, RoundHeightAt(x, z, u, v), color);
        }

        static int NearestEnd(int part) => part < ShoreParts / 2 ? 0 : ShoreParts;
    }

    /// <summary>Whether some corners of the cell are dry and others aren't, near enough to a road to be seen.</summary>
    private bool IsShore(int x, int z)
    {
        if (_design.Water is not { } sea || x < 0 || z < 0 || x >= Cells || z >= Cells || !_isNearRoad[x, z])
            return false;
        bool isDry = _heights[x, z] > sea;
        return isDry != _heights[x + 1, z] > sea || isDry != _heights[x, z + 1] > sea || isDry != _heights[x + 1, z + 1] > sea;
    }

    /// <summary>Height on a curve through the corners around the cell, instead of on straight lines.</summary>
    private float RoundHeightAt(int x, int z, float u, float v)
    {
        return Curve(Row(z - 1), Row(z), Row(z + 1), Row(z + 2), v);

        float Row(int row) => Curve(Corner(x - 1, row), Corner(x, row), Corner(x + 1, row), Corner(x + 2, row), u);

        float Corner(int column, int row) => _heights[Math.Clamp(column, 0, Cells), Math.Clamp(row, 0, Cells)];

        static float Curve(float before, float from, float to, float after, float part) =>
            from
            + part
                * (
                    (to - before) / 2
                    + part * (before - 2.5f * from + 2 * to - after / 2 + part * (1.5f * (from - to) + (after - before) / 2))
                );
    }

    private bool IsDeep(int x, int z, int step) =>
        _design.Water is { } sea
        && MathF.Max(MathF.Max(_heights[x, z], _heights[x + step, z]), MathF.Max(_heights[x, z + step], _heights[x + step, z + step]))
            < sea - 3;

    private Color ColorAt(int x, int z)
    {
        float height = _heights[x, z];
        float slope =
            MathF.Abs(_heights[Math.Min(x + 1, Cells), z] - _heights[Math.Max(x - 1, 0), z])
            + MathF.Abs(_heights[x, Math.Min(z + 1, Cells)] - _heights[x, Math.Max(z - 1, 0)]);
        float patch = Noise.Layered(x * 0.35f, z * 0.35f, 3);
        var color = Color.Lerp(_design.Low, _design.Steep, slope / CellSize * 0.75f - 0.25f + (patch - 0.45f) * 0.8f * _design.Grain);
        color = Color.Lerp(color, _design.Peak, (height + patch * 100 - 50 - _design.PeakHeight) / 45);
        if (_design.Water is { } sea)
            color = Color.Lerp(color, _design.Shore, 1 - (height - sea - 2) / 7);
        return Color.Lerp(color, Color.Black, 0.12f * patch * _design.Grain);
    }

    private ModelPart Sea(float height)
    {
        // The haze before a still sea is only computed at the corners of tiles, so there have to be enough of them.
        const int Tiles = 24;
        const float Reach = 5200;
        const float Size = 2 * Reach / Tiles;
        var builder = new MeshBuilder { Surface = new Finish(0.93f) };
        builder.Grid(new Vector3(-Reach, height, -Reach), Vector3.UnitX * Size, Vector3.UnitZ * Size, Tiles, Tiles, _design.WaterColor);
        return new ModelPart(builder.Build("sea", 0), Water) { CastsShadow = false };
    }

    /// <summary>In low fidelity the ground is plain, so its grain is only painted if somebody shows it after all.</summary>
    private static Texture MakeGrain(float strength)
    {
        const string Name = "ground";
        const int Size = 768;
        if (Fidelity.IsSimple)
            return PaintCanvas.PaintLater(Name, Size, Size, Paint, isTiled: true);
        var painted = new PaintCanvas(Size, Size);
        Paint(painted);
        return painted.ToTexture(Name, isTiled: true);

        static float Folded(int pixel) => pixel < Size / 2 ? pixel : Size - pixel;

        void Paint(PaintCanvas canvas) =>
            canvas.Fill(
                (x, y) =>
                {
                    float noise = Noise.Layered(Folded(x) * 0.11f, Folded(y) * 0.11f + 40);
                    float patch = Scalars.SmoothStep((Noise.Layered(Folded(x) * 0.007f + 9, Folded(y) * 0.007f, 3) - 0.44f) * 9);
                    float tone = 0.89f + (0.3f * (noise - 0.5f) + 0.15f * (patch - 0.5f)) * strength;
                    return new Color(tone, tone, tone);
                }
            );
    }
}
