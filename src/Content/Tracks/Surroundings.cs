/*
 * Chooses spots for scenery along the road and turns them into model parts. Choose scatters the
 * larger things and ChooseLow lines the verge; both let FindSpot refuse places that are wet, on a
 * street or too near a road. Jobs groups the results by square cells of the map, so that each cell
 * becomes one part with a near and a far mesh, and adds the landmark and any streets. Random
 * numbers start from the design's seed, which makes a place come out the same each time.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Scatters a place's things along the road and gathers those that stand together.</summary>
internal sealed class Surroundings(TrackDesign design, RoadFrame frame, Land land)
{
    private const float PartSize = 300;
    private const float FarDistance = 480;

    /// <summary>Room beside the road that is left to cameras.</summary>
    private const float CameraSpace = 50;

    /// <summary>Low things stand between these distances from the road's edge, several side by side.</summary>
    private const float NearestLow = 14;
    private const float FarthestLow = 120;
    private const int LowSideBySide = 3;
    /// <summary>
    /// Has to be at least 1, because ChooseLow steps by it: a spacing above 25 would make it 0 and
    /// the loop endless.
    /// </summary>
    private const int SectionsBetweenLow = (int)(25 / TrackLine.Spacing);

    private readonly Material _material = new($"{design.Id} buildings") { Texture = PaintWindows(design) };

    /// <summary>
    /// Seed lets the near and the far mesh of a thing start from the same random numbers.
    /// </summary>
    private readonly record struct Thing(Vector3 Spot, float Room, int Seed, IReadOnlyList<SceneryKind> Kinds);

    public IEnumerable<Func<IEnumerable<ModelPart>>> Jobs()
    {
        // The spots are chosen as soon as the first job is asked for; only the meshes wait for the
        // call. Floor keeps cells equal across zero: -10 falls in cell -1, where a cast to int
        // would put it in cell 0.
        foreach (
            var group in Choose()
                .Concat(ChooseLow())
                .GroupBy(thing => (MathF.Floor(thing.Spot.X / PartSize), MathF.Floor(thing.Spot.Z / PartSize)))
        )
            yield return () => [Part([.. group])];
        yield return () => [Landmark()];
        if (design.StreetLight is { } light)
            yield return () => [new Streets(frame, land, light).Build(_material)];
    }

    private List<Thing> Choose()
    {
        var random = new Random(design.Seed);
        var things = new List<Thing>();
        // The limit ends the search where few spots are free: for 100 things it gives up after
        // 3000 tries and returns fewer.
        for (int tries = 0; things.Count < design.Things && tries < design.Things * 30; tries++)
        {
            int section = random.Next(frame.Count);
            float away = random.NextSingle();
            // Squaring crowds things towards the road: half of the draws land in the nearest
            // quarter of the range. FarthestThing is added to NearestThing, so it is the width of
            // that range.
            away = design.NearestThing + away * away * design.FarthestThing;
            // The pattern does not match null, so a refused spot only costs a try.
            if (FindSpot(section, random.Next(2) * 2 - 1, away, design.NearestThing, streetMargin: 10) is var (spot, fromRoad))
                things.Add(new Thing(spot, IsSteep(spot) ? 0 : (fromRoad - CameraSpace) / Scenery.Scale, random.Next(), design.Scenery));
        }
        return things;
    }

    private IEnumerable<Thing> ChooseLow()
    {
        const float Strip = (FarthestLow - NearestLow) / LowSideBySide;
        if (design.Verge.Count == 0)
            yield break;
        var random = new Random(design.Seed);
        for (int i = 0; i < frame.Count; i += SectionsBetweenLow)
        for (int strip = -LowSideBySide; strip < LowSideBySide; strip++)
        {
            int section = i + random.Next(SectionsBetweenLow);
            // Strips -1 to -3 are the left side's 0 to 2, counted outwards. Strip -2 becomes 1 and
            // covers about 49 to 85 from the edge.
            float away = NearestLow + (strip < 0 ? -strip - 1 : strip) * Strip + random.NextSingle() * Strip;
            if (FindSpot(section, strip < 0 ? -1 : 1, away, NearestLow, streetMargin: 2) is var (spot, _))
                yield return new Thing(spot, 0, random.Next(), design.Verge);
        }
    }

    /// <summary>Finds a spot on dry ground beside the road; null if another road or a street is too near.</summary>
    private (Vector3 Spot, float FromRoad)? FindSpot(int section, int side, float away, float nearest, float streetMargin)
    {
        var road = frame[section];
        var spot = road.Position + Vectors.Level(road.Right) * (side * (road.HalfWidth + away));
        spot.Y = land.HeightAt(spot.X, spot.Z);
        // Measured anew, since in a bend or near another stretch the closest road may not be the
        // section the spot was placed from.
        float fromRoad = frame.DistanceTo(spot) - road.HalfWidth;
        bool isOnStreet = design.StreetLight is not null && Streets.IsAt(fromRoad, streetMargin);
        // The tenth of slack accepts spots that measure slightly less than asked for, as inside a
        // bend.
        return fromRoad > nearest * 0.9f && !isOnStreet && land.IsDry(spot) ? (spot, fromRoad) : null;
    }

    /// <summary>Whether the ground is so steep that a house would hang over the slope.</summary>
    private bool IsSteep(Vector3 spot)
    {
        // Compares heights 44 apart along x and along z, so a slope of about 1 in 3 is the limit.
        const float reach = 22;
        const float most = 14;
        return MathF.Abs(land.HeightAt(spot.X + reach, spot.Z) - land.HeightAt(spot.X - reach, spot.Z)) > most
            || MathF.Abs(land.HeightAt(spot.X, spot.Z + reach) - land.HeightAt(spot.X, spot.Z - reach)) > most;
    }

    private ModelPart Part(Thing[] things)
    {
        Mesh Build(bool isSimple)
        {
            var builder = new MeshBuilder { IsSimple = isSimple };
            foreach (var thing in things)
            {
                var random = new Random(thing.Seed);
                // The turn is drawn before the kind; a changed order of draws would change the
                // scenery.
                new Scenery(builder, random) { Room = thing.Room }
                    .At(thing.Spot, random.Next(360))
                    .AddOneOf(thing.Kinds);
            }
            return builder.Build(isSimple ? "far scenery" : "scenery", 25);
        }
        return new ModelPart(Build(false), _material) { FarMesh = Build(true), FarDistance = FarDistance };
    }

    /// <summary>The place's landmark, beyond the end of the first straight, where everybody looks at the start.</summary>
    private ModelPart Landmark()
    {
        var end = frame.Line.At(frame.Line[Stretch.Straight].To);
        var ahead = Vectors.Level(end.Forward);
        var spot = end.Position;
        // Tries 200, 230 and so on up to 1190, until no road is within 280. The last try is kept
        // even if it is nearer.
        for (float away = 200; away < 1200 && frame.DistanceTo(spot) < 280; away += 30)
            spot = end.Position + ahead * away;
        spot.Y = land.HeightAt(spot.X, spot.Z);
        var builder = new MeshBuilder();
        float turn = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        design.Landmark(new Scenery(builder, new Random(design.Seed)).At(spot, turn));
        return new ModelPart(builder.Build("landmark", 25), _material);
    }

    /// <summary>Paints facades of 32 by 32 windows. Those in the corner are white, for faces without windows.</summary>
    private static Texture PaintWindows(TrackDesign design)
    {
        const int Size = 1024;
        const int Cell = 32;
        const int Cells = Size / Cell;
        var canvas = new PaintCanvas(Size, Size);
        canvas.Fill(
            (x, y) =>
            {
                int column = x / Cell;
                int row = y / Cell;
                // The or patterns bind tighter than &&, so this holds for four cells. As the
                // texture repeats, they meet in one white block of 64 by 64 pixels.
                bool isCorner = column is 0 or Cells - 1 && row is 0 or Cells - 1;
                return isCorner ? Color.White : WindowPixel(design, column, row, x % Cell, y % Cell);
            }
        );
        return canvas.ToSurface($"{design.Id} windows", isTiled: true);
    }

    private static Color WindowPixel(TrackDesign design, int column, int row, int x, int y)
    {
        bool isOffice = design.WindowWidth > 0.5f;
        float half = design.WindowWidth * 16;
        // Narrower windows are also lower: a width of 0.5 gives a half of 8, and so columns 9 to
        // 23 and rows 9 to 25 of the cell.
        bool isWindow = MathF.Abs(x - 16) < half && y > 6 + (13 - half) * 0.4f && y < 27 - (13 - half) * 0.3f;
        if (!isWindow)
            return isOffice && y < 3 ? Color.Hex(0xA9B0BE) : Color.Hex(0xF2F3F6);
        if (isOffice && x == 16)
            return Color.Hex(0x8F98A8);

        // One noise value per row makes whole floors busy or dark: with LitWindows at 0.4, the
        // chance is 0.76 or 0.22.
        float chance = design.LitWindows * (Noise.ValueAt(7, row) < 0.35f ? 1.9f : 0.55f);
        // The noise depends on the cell and not on the pixel, so a window is lit as a whole.
        if (Noise.ValueAt(column, row) < chance)
        {
            float strength = 0.55f + 0.45f * Noise.ValueAt(row, column);
            var light = Noise.ValueAt(column + 50, row) < 0.8f ? new Color(1, 0.77f, 0.44f) : new Color(0.59f, 0.84f, 1);
            return MeshBuilder.Glowing(Color.Lerp(Color.Black, light, strength), 0.65f * strength);
        }
        // Unlit glass lies between 0.26 and 0.5 and darkens as y grows.
        float glass = 0.26f + 0.14f * Noise.ValueAt(column + 99, row) + 0.1f * (1 - y / 32f);
        return new Color(glass * 0.75f, glass * 0.86f, glass);
    }
}
