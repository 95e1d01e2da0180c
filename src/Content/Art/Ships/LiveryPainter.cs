using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Paints a ship: two colours in a pattern with dark trim, panels, seams and vents, and on top numbers, names and wear.</summary>
internal sealed class LiveryPainter
{
    private static readonly Color Ink = Color.Hex(0x161B26);

    /// <summary>Seams between panels, in ship lengths from the middle.</summary>
    private static readonly float[] Lengthwise = [0.052f, 0.108f, 0.178f, 0.272f, 0.366f];

    private readonly ShipDesign _design;
    private readonly ShipPaint _paint;
    private readonly LiveryMap _map;
    private readonly PaintCanvas _canvas = new(LiveryMap.Width, LiveryMap.Height);
    private readonly Panels _across;
    private readonly Panels _along;

    /// <summary>Dirt: streaks in the direction of the flight, and patches where there is more or less of it.</summary>
    private readonly float[] _streaks = [.. Enumerable.Range(0, LiveryMap.Width).Select(x => Noise.At(x * 0.13f, 3))];
    private readonly float[] _patches = [.. Enumerable.Range(0, LiveryMap.Height).Select(y => Noise.At(7, y * 0.025f))];

    /// <summary>Where the hull ends in each row.</summary>
    private readonly float[] _edges;

    private LiveryPainter(ShipDesign design, LiveryMap map)
    {
        _design = design;
        _paint = design.Paint;
        _map = map;
        _across = new Panels(Enumerable.Range(0, LiveryMap.Width).Select(x => map.BodyPointAt(x, 0).X), Lengthwise, 5);
        _edges =
        [
            .. Enumerable.Range(0, LiveryMap.Height).Select(y => design.Hull.SectionAt(map.BodyPointAt(0, y).Y).HalfWidth / map.Length),
        ];
        _along = new Panels(Enumerable.Range(0, LiveryMap.Height).Select(y => map.BodyPointAt(0, y).Y), Panels.Cuts(design.Number), 7);
    }

    public static Texture Paint(ShipDesign design, LiveryMap map)
    {
        var painter = new LiveryPainter(design, map);
        painter.PaintFlanks();
        painter.PaintStickers();
        // In low fidelity surfaces are shown at half their size, so larger spots are enough.
        painter.PaintBody(Fidelity.IsSimple ? 2 : 1);
        return painter._canvas.ToSurface($"{design.Team} {design.Class} livery");
    }

    /// <summary>The livery goes on down the sides, to a dark sill. The team's name stands beside the cockpit.</summary>
    private void PaintFlanks()
    {
        for (int x = 0; x < LiveryMap.Width; x++)
        {
            float behind = LiveryMap.FlankPointAt(x, 0).X;
            float edge = _design.Hull.SectionAt(behind).HalfWidth * 0.97f / _map.Length;
            var paint = PaintAt(edge, behind);
            for (int y = 0; y < LiveryMap.FlankHeight; y++)
            {
                float height = LiveryMap.FlankPointAt(x, y).Y;
                var color = height switch
                {
                    < 0.2f => Ink,
                    < 0.3f => _paint.Second,
                    < 0.34f => Ink,
                    _ => paint,
                };
                color = Shaded(color, 0.78f + 0.22f * height);
                _canvas[x, LiveryMap.FlanksTop + y] = color;
                _canvas[LiveryMap.Width - 1 - x, LiveryMap.FlanksTop + LiveryMap.FlankHeight + y] = color;
            }
        }
        PaintName();
    }

    /// <summary>Writes the team's name on a plate in the longest part of the flanks that nothing covers.</summary>
    private void PaintName()
    {
        var (start, end) = FreeFlank();
        float wide = Lettering.WidthOf(_design.Name, 1);
        float height = MathF.Min(24, (end - start) * LiveryMap.Width * 0.86f / wide);
        if (height < 12)
            return;
        float behind = (start + end) / 2 * LiveryMap.Width;
        for (int side = 0; side < 2; side++)
        {
            var middle = new Vector2(
                side == 0 ? LiveryMap.Width - behind : behind,
                LiveryMap.FlanksTop + LiveryMap.FlankHeight * (side + 0.36f)
            );
            var half = new Vector2(wide + 0.9f, 1.5f) * height / 2;
            _canvas.Fill(
                (int)(middle.X - half.X),
                (int)(middle.Y - half.Y),
                (int)(middle.X + half.X),
                (int)(middle.Y + half.Y),
                _paint.Main
            );
            Lettering.Paint(_canvas, _design.Name, middle, height, InkOn(_paint.Main));
        }
    }

    /// <summary>The part of the flanks for the name, which nothing covers, as shares of the length behind the nose.</summary>
    private (float Start, float End) FreeFlank()
    {
        var covers = new List<(float Ahead, float Length)> { (-0.4f * _map.Length, 1) };
        foreach (var wing in (WingShape[])[_design.Wings, _design.Canards])
            if (wing.Span > 0 && _design.Class >= wing.FromClass)
                covers.Add((wing.Z + wing.Chord / 2, wing.Chord));
        if (_design.PodsPerSide > 0)
            covers.Add((_design.Pods.Z + _design.Pods.Length / 2, _design.Pods.Length));
        var best = (Start: 0f, End: 0f);
        // The plate has to begin behind the lamps.
        float start = 0.25f;
        foreach (var (ahead, length) in covers.OrderByDescending(cover => cover.Ahead))
        {
            float end = 0.5f - ahead / _map.Length;
            // People look at the bow, so a part behind another has to be much longer.
            if (end - start > (best.End - best.Start) * (best.End > 0 ? 1.8f : 1))
                best = (start, end);
            start = MathF.Max(start, end + length / _map.Length);
        }
        return best;
    }

    /// <summary>The white patch, the badge for the fins and the number in a disc.</summary>
    private void PaintStickers()
    {
        const int Size = LiveryMap.StickerSize;
        _canvas.Fill(0, 0, Size, Size, Color.White);
        _canvas.Fill(LiveryMap.BadgeLeft, 0, LiveryMap.RoundelLeft, Size, _paint.Main);
        _canvas.Fill(LiveryMap.BadgeLeft, 0, LiveryMap.RoundelLeft, 22, _paint.Second);
        _canvas.Fill(LiveryMap.BadgeLeft, Size - 22, LiveryMap.RoundelLeft, Size - 12, _paint.Second);
        Write(new Vector2(LiveryMap.BadgeLeft + Size, Size * 0.52f), 38, InkOn(_paint.Main));

        var middle = new Vector2(LiveryMap.RoundelLeft, 0) + new Vector2(Size / 2f);
        for (int y = 0; y < Size; y++)
        for (int x = 0; x < Size; x++)
        {
            float inside = Size * 0.4f - Vector2.Distance(new Vector2(LiveryMap.RoundelLeft + x, y), middle);
            _canvas[LiveryMap.RoundelLeft + x, y] = Color.Lerp(Ink, Color.White, inside + 0.5f);
        }
        Write(middle, 58, Ink);
    }

    /// <param name="grain">Width and height of the smallest spots.</param>
    private void PaintBody(int grain)
    {
        float[] asides = [.. Enumerable.Range(0, LiveryMap.Width).Select(x => _map.BodyPointAt(x, 0).X)];
        for (int y = LiveryMap.BodyTop; y < LiveryMap.Height; y += grain)
        {
            float behind = _map.BodyPointAt(0, y).Y;
            for (int x = 0; x < LiveryMap.Width; x += grain)
            {
                var place = new Vector2(asides[x], behind);
                _canvas.Fill(x, y, x + grain, y + grain, x < LiveryMap.BellyLeft ? UpperColor(place, x, y) : LowerColor(place, x, y));
            }
        }
    }

    private Color UpperColor(Vector2 place, int x, int y)
    {
        if (_design.Class >= 3 && GillAt(place) is { } gill)
            return gill;
        var color = PaintAt(place.X, place.Y);
        float worn = _streaks[x] * _patches[y];
        // The paint is worn, and dark with soot near the engines.
        float tone = (1 - 0.09f * worn) * (1 - 0.25f * Scalars.Clamp01((place.Y - 0.93f) * 14) * worn);
        return Shaded(color, tone * PanelShade(x, y) * Shadow(place, y));
    }

    /// <summary>Colour of the slits that lean backwards on both sides of the headrest; null elsewhere.</summary>
    private Color? GillAt(Vector2 place)
    {
        float slit = (place.Y + place.X * 0.6f - 0.68f) / 0.032f;
        if (place.X is < 0.042f or > 0.088f || slit is < 0 or > 4)
            return null;
        return (slit % 1) switch
        {
            < 0.22f => Ink,
            < 0.5f => _design.Class >= 4 ? MeshBuilder.Glowing(_paint.Glow, 0.85f) : Ink,
            < 0.62f => Ink,
            _ => null,
        };
    }

    /// <summary>Colour of the lower side: the same pattern in dark, with a vent that glows between slats.</summary>
    private Color LowerColor(Vector2 place, int x, int y)
    {
        float vent = MathF.Min(0.042f - place.X, 0.12f - MathF.Abs(place.Y - 0.6f));
        if (vent > 0.008f)
            return (int)(place.Y * 90) % 2 == 0 ? Ink : MeshBuilder.Glowing(_paint.Glow, 0.85f);
        if (vent > 0)
            return _paint.Second;
        var color = Color.Lerp(PaintAt(place.X, place.Y), Ink, 0.42f);
        return Shaded(color, PanelShade(x, y) * Shadow(place, y));
    }

    /// <summary>Shade on the wings, which are darker where they meet the hull.</summary>
    private float Shadow(Vector2 place, int y)
    {
        float away = place.X - _edges[y];
        return away < 0 ? 1 : 1 - 0.42f * Scalars.Clamp01(1 - away / 0.06f);
    }

    /// <summary>The team's colours with a dark line where they meet. It grows with the class, and then glows in the middle.</summary>
    private Color PaintAt(float aside, float behind)
    {
        float trim = _design.TrimWidth;
        // Turns ship lengths into pixels, so that edges are one pixel soft.
        float pixels = Pattern.Depth(_paint.Pattern, aside, behind) * (LiveryMap.Height - LiveryMap.BodyTop);
        if (pixels > 1)
            return _paint.Second;
        if (pixels < -trim - 1)
            return _paint.Main;
        var color = Color.Lerp(_paint.Main, _paint.Second, pixels + 0.5f);
        color = Color.Lerp(color, Ink, Band(pixels, -trim, 0));
        if (_design.Class >= 4)
            color = Color.Lerp(color, MeshBuilder.Glowing(_paint.Glow, 0.9f), Band(pixels, -trim * 0.68f, -trim * 0.32f));
        return color;
    }

    private float PanelShade(int x, int y) =>
        _across.Tone(x) * _along.Tone(y) * MathF.Min(_along.Shade(y, _across.Number(x)), _across.Shade(x, _along.Number(y)));

    private void Write(Vector2 middle, float height, Color color) =>
        Lettering.Paint(_canvas, _design.Number.ToString(CultureInfo.InvariantCulture), middle, height, color);

    private static Color Shaded(Color color, float tone) => new(color.R * tone, color.G * tone, color.B * tone, color.A);

    private static Color InkOn(Color paint) => paint.R + 2 * paint.G + paint.B > 2.2f ? Ink : Color.White;

    private static float Band(float value, float from, float to) => Scalars.Clamp01(MathF.Min(value - from, to - value) + 0.5f);
}
