using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Paints a ship: two colours in a pattern with dark trim, panels and seams, and on top numbers, names and wear.</summary>
internal sealed class LiveryPainter
{
    private static readonly Color Ink = Color.Hex(0x161B26);

    private readonly ShipDesign _design;
    private readonly ShipPaint _paint;
    private readonly LiveryMap _map;
    private readonly Canvas _canvas = new(LiveryMap.Width, LiveryMap.Height);
    private readonly Panels _across;
    private readonly Panels _along;

    /// <summary>Dirt in the direction of the flight, here more and there less.</summary>
    private readonly float[] _streaks = [.. Enumerable.Range(0, LiveryMap.Width).Select(x => Noise.At(x * 0.13f, 3))];
    private readonly float[] _patches = [.. Enumerable.Range(0, LiveryMap.Height).Select(y => Noise.At(7, y * 0.025f))];

    private LiveryPainter(ShipDesign design, LiveryMap map)
    {
        _design = design;
        _paint = design.Paint;
        _map = map;
        _across = Panels.Across(x => map.ShipPlaceOf(x, 0).X);
        _along = Panels.Along(y => map.ShipPlaceOf(0, y).Y, design.Number);
    }

    public static Texture Paint(ShipDesign design, LiveryMap map)
    {
        var painter = new LiveryPainter(design, map);
        painter.PaintStrip();
        painter.PaintBody();
        painter.PaintMarkings();
        return painter._canvas.ToTexture($"{design.Team} {design.Class} livery");
    }

    /// <summary>The white patch, and the team's number for the fins.</summary>
    private void PaintStrip()
    {
        int line = LiveryMap.StripHeight / 5 * 4;
        _canvas.Fill(0, 0, LiveryMap.BadgeLeft, LiveryMap.StripHeight, Color.White);
        _canvas.Fill(LiveryMap.BadgeLeft, 0, LiveryMap.Width, LiveryMap.StripHeight, _paint.Main);
        _canvas.Fill(LiveryMap.BadgeLeft, line, LiveryMap.Width, line + 8, _paint.Second);
        var middle = new Vector2((LiveryMap.BadgeLeft + LiveryMap.Width) / 2f - 12, LiveryMap.StripHeight * 0.52f);
        Write(_design.Number, middle, 50, InkOn(_paint.Main));
    }

    /// <summary>Both halves are the same.</summary>
    private void PaintBody()
    {
        for (int y = LiveryMap.StripHeight; y < LiveryMap.Height; y++)
        {
            for (int x = 0; x < LiveryMap.Width / 2; x++)
                _canvas[x, y] = BodyColor(x, y);
            _canvas.MirrorRow(y);
        }
    }

    private Color BodyColor(int x, int y)
    {
        var place = _map.ShipPlaceOf(x, y);
        float inside = Pattern.Depth(_paint.Pattern, place.X, place.Y);
        // Ship lengths to pixels, so that edges are one pixel soft.
        float pixels = inside * LiveryMap.Height * 0.84f;
        var color = Color.Lerp(_paint.Main, _paint.Second, pixels + 0.5f);
        color = Color.Lerp(color, Ink, Band(pixels, -5, 0));
        if (_design.Class >= 3)
            color = Color.Lerp(color, _paint.Main, 0.8f * Band(pixels, 9, 12));

        float tone = _across.Tone(x) * _along.Tone(y);
        bool isSeam = _along.IsSeam(y, _across.Number(x)) || _across.IsSeam(x, _along.Number(y));
        if (isSeam)
            tone *= 0.7f;
        float worn = _streaks[x] * _patches[y];
        tone *= 1 - 0.09f * worn;
        // Soot near the engines.
        tone *= 1 - 0.25f * Scalars.Clamp01((place.Y - 0.93f) * 14) * worn;
        return new Color(color.R * tone, color.G * tone, color.B * tone);
    }

    private void PaintMarkings()
    {
        var (place, height) = _design.Pods.PerSide > 0 ? OnPod() : OnWing();
        var ink = InkOn(PaintAt(place.X, place.Y));
        foreach (int side in (int[])[-1, 1])
        {
            var middle = _map.PixelOf(place.X * side, place.Y);
            Write(_design.Number, middle, PixelsLong(height), ink);
            if (_design.Class >= 2)
                Lettering.Paint(_canvas, _design.Team, middle + new Vector2(0, PixelsLong(height * 0.82f)), PixelsLong(0.13f), ink);
            PaintWarnings(side);
        }
    }

    /// <summary>Middle and height of the number.</summary>
    private (Vector2 Place, float Height) OnPod()
    {
        var pods = _design.Pods;
        return (new Vector2(pods.X, pods.Z + pods.Length * 0.08f), pods.Radius * 1.05f);
    }

    private (Vector2 Place, float Height) OnWing()
    {
        const float Share = 0.42f;
        var wings = _design.Wings;
        float chord = float.Lerp(wings.Chord, wings.TipChord, Share);
        float z = wings.Z + wings.Chord / 2 - wings.Sweep * Share - chord * 0.42f;
        return (new Vector2(_design.Hull.HalfWidth * 0.7f + wings.Span * Share, z), Math.Clamp(chord * 0.4f, 0.42f, 0.75f));
    }

    /// <summary>The small print: arrows and stripes where nobody should step.</summary>
    private void PaintWarnings(int side)
    {
        float width = _design.Hull.HalfWidth * 0.55f * side;
        var from = _map.PixelOf(width, _design.Hull.Length * -0.13f);
        for (int row = 0; row < 9; row++)
        for (int column = -14; column < 14; column++)
            if ((row + column + 14) / 5 % 2 == 0)
                _canvas.Blend((int)from.X + column, (int)from.Y + row, Ink, 0.85f);
        if (_design.Class >= 4)
            Lettering.Paint(_canvas, "NO STEP", from + new Vector2(0, 20), 9, InkOn(PaintAt(width, _design.Hull.Length * -0.16f)));
    }

    private void Write(int number, Vector2 middle, float height, Color color) =>
        Lettering.Paint(_canvas, number.ToString(CultureInfo.InvariantCulture), middle, height, color);

    private Color PaintAt(float x, float z)
    {
        var pixel = _map.PixelOf(x, z);
        return _canvas[(int)pixel.X, (int)pixel.Y];
    }

    private float PixelsLong(float length) => length / _map.Length * LiveryMap.Height * 0.84f;

    private static Color InkOn(Color paint) => paint.R + 2 * paint.G + paint.B > 2.2f ? Ink : Color.White;

    private static float Band(float value, float from, float to) => Scalars.Clamp01(MathF.Min(value - from, to - value) + 0.5f);
}
