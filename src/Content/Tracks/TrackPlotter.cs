/*
 * Computes a track's line from its plan in two stages. Close first changes the lengths of straight
 * pieces until Walk, which follows the plan on the flat, ends where it began. A Road then samples
 * headings, heights, banks and widths along the plan, adds up the steps to points and cuts these
 * into sections of equal spacing. Both stages take their headings from the same Road code, so a
 * lap that closes in Walk also closes in the finished line. Distances are plan distances until
 * ToLine converts them to distances along the slopes.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>Turns the plan of a track into its middle line: closed, smooth, and banked as the bends ask for.</summary>
public static class TrackPlotter
{
    /// <summary>Lengths over which bends, slopes, banks and widths come and go.</summary>
    private const float BendEase = 100;
    private const float SlopeEase = 130;
    private const float BankEase = 230;
    private const float WidthEase = 90;

    /// <summary>
    /// In degrees. Banks come close to it in ever tighter bends but don't reach it.
    /// </summary>
    private const float SteepestBank = 36;

    /// <summary>Radius of a bend with 70 % of the steepest bank.</summary>
    private const float BankRadius = 150;

    public static TrackLine Plot(TrackDesign track)
    {
        // Close changes the pieces in place, so it gets a copy and the plan keeps its lengths.
        var pieces = track.Plan.Pieces.ToArray();
        Close(pieces, track.Id);
        var line = new Road(pieces, track.Plan.Height).ToLine(track.Id);
        // Side roads are made last, because their plans look up stretches and features on the
        // finished line.
        line.SideRoads = [.. track.Plan.SideRoads.Select(plan => new SideRoad(line, plan))];
        return line;
    }

    /// <summary>Stretches the straight pieces, long ones more than short ones, until the end meets the beginning.</summary>
    private static void Close(TrackPiece[] pieces, TrackId track)
    {
        float turn = pieces.Sum(piece => piece.Turn);
        // The remainder is the distance to the nearest whole circle, so 360, -360 and 0 pass, and
        // 359.995 does too.
        if (MathF.Abs(MathF.IEEERemainder(turn, 360)) > 0.01f)
            throw new InvalidOperationException(
                $"The bends of {track} turn {turn} degrees to the right in all. A lap needs 0 or whole circles."
            );
        // Longer or shorter pieces also shift the rounding of the corners, so one correction
        // leaves a small gap. Each round measures again and corrects the rest.
        for (int round = 0; round < 12; round++)
        {
            var (gap, directions) = Walk(pieces);
            if (Maths.ApproxEquals(gap, Vector2.Zero, tolerance: 0.01f))
                return;
            // Of all changes that close the gap, these are the smallest. Two equations tell how strongly it pulls along x and z.
            float xx = 0;
            float xz = 0;
            float zz = 0;
            for (int i = 0; i < pieces.Length; i++)
            {
                // The weight decides how the change is shared. If two opposite straights of 100
                // and 200 overshoot by 5 along the first, the first loses 1 and the second gains
                // 4.
                float weight = Give(pieces[i]);
                xx += weight * directions[i].X * directions[i].X;
                xz += weight * directions[i].X * directions[i].Y;
                zz += weight * directions[i].Y * directions[i].Y;
            }
            // It is zero if all pieces that can give lie along one line, as no change of theirs
            // could then close a gap across it.
            float determinant = xx * zz - xz * xz;
            var pull = new Vector2(zz * gap.X - xz * gap.Y, xx * gap.Y - xz * gap.X) / determinant;
            for (int i = 0; i < pieces.Length; i++)
                pieces[i] = pieces[i] with { Length = pieces[i].Length - Give(pieces[i]) * Vector2.Dot(directions[i], pull) };
        }
        throw new InvalidOperationException(
            $"The straight pieces of {track} can't close its line. It needs long ones in more than one direction."
        );

        // Bends give nothing, since another length would change their radius, and gaps keep the
        // length that ships have to fly. With the square, a piece twice as long takes four times
        // the change.
        static float Give(TrackPiece piece) => piece.Turn == 0 && piece.Feature != RoadFeature.Gap ? piece.Length * piece.Length : 0;
    }

    /// <summary>Where the line ends when it begins at zero, and the direction of each piece's middle.</summary>
    private static (Vector2 End, Vector2[] Directions) Walk(TrackPiece[] pieces)
    {
        var headings = new Road(pieces, 0).Headings;
        // The same step as in ToLine: the plan's length shared among a whole number of samples.
        float step = pieces.Sum(piece => piece.Length) / headings.Length;
        var end = Vector2.Zero;
        foreach (float heading in headings)
            end += Direction(heading) * step;
        var directions = new Vector2[pieces.Length];
        float turned = 0;
        for (int i = 0; i < pieces.Length; i++)
        {
            // A piece's middle has done half its turn: a right bend of 90 degrees that begins at
            // heading 0 points to 45.
            directions[i] = Direction(float.DegreesToRadians(turned + pieces[i].Turn / 2));
            turned += pieces[i].Turn;
        }
        return (end, directions);
    }

    /// <summary>
    /// Heading 0 leads along z and right turns lead towards x. The vector's Y stands for z.
    /// </summary>
    private static Vector2 Direction(float heading) => new(MathF.Sin(heading), MathF.Cos(heading));

    /// <summary>The pieces as profiles along the way, sampled about every unit.</summary>
    private sealed class Road
    {
        private readonly TrackPiece[] _pieces;
        /// <summary>
        /// Plan distance at which each piece ends; the last one is the whole length.
        /// </summary>
        private readonly float[] _ends;
        private readonly float _length;
        private readonly int _samples;
        private readonly float _startHeight;

        /// <summary>
        /// The order matters: Profile reads the length and the number of samples, so both must be
        /// set before the headings are made.
        /// </summary>
        public Road(TrackPiece[] pieces, float startHeight)
        {
            _pieces = pieces;
            _startHeight = startHeight;
            _ends = new float[pieces.Length];
            for (int i = 0; i < pieces.Length; i++)
                _ends[i] = _length += pieces[i].Length;
            _samples = (int)_length;

            float turned = 0;
            var knots = new List<Vector2> { Vector2.Zero };
            // Headings add up and don't wrap, so a lap to the right ends at a full circle instead
            // of 0. Between knots they change evenly, as in a bend of one radius.
            for (int i = 0; i < pieces.Length; i++)
                knots.Add(new Vector2(_ends[i], turned += float.DegreesToRadians(pieces[i].Turn)));
            Headings = Profile(knots, BendEase);
        }

        public float[] Headings { get; }

        public TrackLine ToLine(TrackId track)
        {
            float step = _length / _samples;
            var points = Points(step);
            // Distances on the slopes are longer than on the plan.
            var distances = new float[_samples + 1];
            for (int i = 0; i < _samples; i++)
                distances[i + 1] = distances[i] + Vector3.Distance(points[i], points[(i + 1) % _samples]);
            // The lap has to hold a whole number of sections. A line of 6003 units gets 1201 of
            // them, and everything is scaled to 6005.
            int count = (int)MathF.Round(distances[^1] / TrackLine.Spacing);
            float scale = count * TrackLine.Spacing / distances[^1];
            return new TrackLine(track, Sections(points, distances, count, scale), Stretches(On), Features(On));

            // Turns a plan distance into one along the scaled line. The limit keeps the end of the
            // last piece on the last entry.
            float On(float planDistance) => distances[Math.Min((int)MathF.Round(planDistance / step), _samples)] * scale;
        }

        /// <summary>The middle of the road at each sample.</summary>
        private Vector3[] Points(float step)
        {
            var knots = new List<Vector2> { new(0, _startHeight) };
            for (int i = 0; i < _pieces.Length; i++)
                knots.Add(new Vector2(_ends[i], _pieces[i].Height));
            // The last piece has to end at the starting height, because Profile keeps any gain and
            // the road would have a step where the lap closes.
            float[] heights = Profile(knots, SlopeEase);
            var points = new Vector3[_samples];
            var place = Vector2.Zero;
            for (int i = 0; i < _samples; i++)
            {
                points[i] = new Vector3(place.X, heights[i], place.Y);
                // The point is stored before the step, so a heading leads from its own sample to
                // the next.
                place += Direction(Headings[i]) * step;
            }
            return points;
        }

        /// <summary>Cuts the line into sections at equal distances, and puts its middle at the origin.</summary>
        /// <param name="distances">Distance of each point along the line; the last one is the line's length.</param>
        private TrackSection[] Sections(Vector3[] points, float[] distances, int count, float scale)
        {
            var middle = new Vector3(points.Average(point => point.X), 0, points.Average(point => point.Z));
            var places = new Vector3[count];
            var samples = new float[count];
            for (int i = 0, at = 0; i < count; i++)
            {
                float distance = i * distances[^1] / count;
                // This stops in time, as the distance stays below the line's length. Afterwards
                // the next point lies farther than the distance, so the division below is never by
                // zero.
                while (distances[at + 1] <= distance)
                    at++;
                float share = (distance - distances[at]) / (distances[at + 1] - distances[at]);
                places[i] = (Vector3.Lerp(points[at], points[(at + 1) % _samples], share) - middle) * scale;
                samples[i] = at + share;
            }

            float[] banks = Banks(_length / _samples);
            float[] widths = Widths();
            var sections = new TrackSection[count];
            for (int i = 0; i < count; i++)
            {
                // The direction runs from the section before to the one behind, around the lap's
                // end too, so it fits both neighbours.
                var forward = Vectors.Normalise(places[(i + 1) % count] - places[(i + count - 1) % count]);
                var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, forward));
                var level = Vector3.Cross(forward, right);
                var (sin, cos) = MathF.SinCos(At(banks, samples[i]));
                // A positive bank, as in right bends, leans the up direction to the right, into
                // the bend. Widths are halved because sections store the distance to one edge.
                sections[i] = new TrackSection(places[i], forward, level * cos + right * sin, At(widths, samples[i]) / 2);
            }

            return sections;

            float At(float[] values, float sample) =>
                Scalars.Lerp(values[(int)sample], values[((int)sample + 1) % _samples], sample - (int)sample);
        }

        private float[] Banks(float step)
        {
            var bends = new float[_samples];
            for (int i = 0; i < _samples; i++)
            {
                // After the last sample comes the first again, one whole lap of turning later.
                // Without Turned, the seam would look like a very sharp bend back.
                float next = i + 1 < _samples ? Headings[i + 1] : Headings[0] + Turned;
                bends[i] = (next - Headings[i]) / step * BankRadius;
            }
            Ease(bends, BankEase);
            // Flattens out towards the steepest bank. A radius of 150 gives 1 and so 25.5 degrees,
            // 300 gives 0.5 and 16.1; left bends give negative banks.
            for (int i = 0; i < _samples; i++)
                bends[i] = float.DegreesToRadians(SteepestBank) * bends[i] / MathF.Sqrt(1 + bends[i] * bends[i]);
            return bends;
        }

        private float Turned => float.DegreesToRadians(_pieces.Sum(piece => piece.Turn));

        private float[] Widths()
        {
            var widths = new float[_samples];
            for (int i = 0, piece = 0; i < _samples; i++)
            {
                // The first condition holds the last piece if rounding puts a sample at its end.
                while (piece < _pieces.Length - 1 && i >= _ends[piece] * _samples / _length)
                    piece++;
                widths[i] = _pieces[piece].Width;
            }
            Ease(widths, WidthEase);
            return widths;
        }

        /// <summary>Straight lines between knots (distance, value), with their corners rounded off.</summary>
        private float[] Profile(List<Vector2> knots, float ease)
        {
            // What the value gains over the lap is taken out while rounding, so that the end fits the beginning.
            float gain = (knots[^1].Y - knots[0].Y) / _length;
            var values = new float[_samples];
            for (int i = 0, knot = 0; i < _samples; i++)
            {
                float distance = i * _length / _samples;
                // The last knot lies at the full length, beyond every sample, so the search ends.
                // Knots at the same distance are passed over, which keeps the line between a and b
                // from having no length.
                while (knots[knot + 1].X <= distance)
                    knot++;
                var (a, b) = (knots[knot], knots[knot + 1]);
                values[i] = Maths.Lerp(a.X, a.Y, b.X, b.Y, distance) - gain * distance;
            }
            Ease(values, ease);
            for (int i = 0; i < _samples; i++)
                values[i] += gain * i * _length / _samples;
            return values;
        }

        /// <summary>Two sliding averages around the lap.</summary>
        private void Ease(float[] values, float over)
        {
            // Each average spans about half of the given length, and two in a row spread a corner
            // over nearly all of it. For 100 units and samples slightly over a unit apart, the
            // reach is 24 and both passes together cover 97 samples.
            int reach = (int)(over / 4 * _samples / _length);
            for (int pass = 0; pass < 2; pass++)
            {
                // The window still needs old values behind the place that is written, so it reads
                // from a copy.
                float[] source = [.. values];
                double sum = 0;
                for (int i = -reach; i <= reach; i++)
                    sum += source[(i + _samples) % _samples];
                for (int i = 0; i < _samples; i++)
                {
                    values[i] = (float)(sum / (2 * reach + 1));
                    // The sum moves on by adding the value that enters and taking off the one that
                    // leaves, so a wide window costs no more than a narrow one.
                    sum += source[(i + reach + 1) % _samples] - source[(i - reach + _samples) % _samples];
                }
            }
        }

        private TrackRange<Stretch>[] Stretches(Func<float, float> on)
        {
            var ranges = new List<TrackRange<Stretch>>();
            float from = 0;
            for (int i = 0; i < _pieces.Length; i++)
            {
                // Neighbouring pieces of one stretch become one range. The last piece isn't joined
                // with the first, so a stretch across the start of the lap gives two.
                if (i + 1 < _pieces.Length && _pieces[i + 1].Stretch == _pieces[i].Stretch)
                    continue;
                ranges.Add(new TrackRange<Stretch>(_pieces[i].Stretch, on(from), on(_ends[i])));
                from = _ends[i];
            }
            return [.. ranges];
        }

        private TrackRange<RoadFeature>[] Features(Func<float, float> on)
        {
            var ranges = new List<TrackRange<RoadFeature>>();
            // Each piece with a feature gets its own range, even if the next has the same one.
            for (int i = 0; i < _pieces.Length; i++)
                if (_pieces[i].Feature is { } feature)
                    ranges.Add(new TrackRange<RoadFeature>(feature, on(_ends[i] - _pieces[i].Length), on(_ends[i])));
            return [.. ranges];
        }
    }
}
