using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// A curve that is measured in three units. The conversions between them read a table of the curve's length, which is
/// made when it is first asked for: build a path completely before reading lengths.
/// </summary>
public abstract class TrackPathBase : Component
{
    public enum PositionUnits
    {
        /// <summary>Index of the waypoint before the place, and how far the place is towards the next one.</summary>
        PathUnits,

        /// <summary>World units from the start of the path.</summary>
        Distance,

        /// <summary>Share of the path's length.</summary>
        Normalized,
    }

    private const float ShortestLength = 0.0001f;
    private const int MostStepsPerSegment = 100;

    /// <summary>Samples between two waypoints for lengths and searches.</summary>
    public int Resolution = 20;

    private Vector3[] _samples = [];
    private float[]? _posToDistance;
    private float[]? _distanceToPos;
    private int _cachedSampleSteps;
    private float _posStepSize;
    private float _distanceStepSize;
    private float _longestPiece;
    private float _pathLength;

    /// <summary>Where the path's object was when the samples were taken.</summary>
    private Matrix4x4 _measuredAt;

    public abstract float MinPos { get; }

    public abstract float MaxPos { get; }

    public abstract bool Looped { get; }

    public float PathLength
    {
        get
        {
            if (Resolution <= 0)
                return 0;
            if (_cachedSampleSteps != Resolution && !DistanceCacheIsValid())
                ResamplePath(Resolution);
            return _pathLength;
        }
    }

    public abstract Vector3 EvaluatePosition(float pos);

    /// <summary>Direction of the path, not normalised.</summary>
    public abstract Vector3 EvaluateTangent(float pos);

    public abstract Quaternion EvaluateOrientation(float pos);

    public Vector3 EvaluatePositionAtUnit(float pos, PositionUnits units) => EvaluatePosition(ToNativePathUnits(pos, units));

    public Vector3 EvaluateTangentAtUnit(float pos, PositionUnits units) => EvaluateTangent(ToNativePathUnits(pos, units));

    public Quaternion EvaluateOrientationAtUnit(float pos, PositionUnits units) => EvaluateOrientation(ToNativePathUnits(pos, units));

    public float MinUnit(PositionUnits units) => units == PositionUnits.PathUnits ? MinPos : 0;

    public float MaxUnit(PositionUnits units) =>
        units switch
        {
            PositionUnits.Distance => PathLength,
            PositionUnits.Normalized => 1,
            PositionUnits.PathUnits => MaxPos,
        };

    /// <summary>
    /// Brings a position into the path's range: it wraps around a loop, and stops at the ends of an open path. A hair before the
    /// end of a loop counts as its start.
    /// </summary>
    public float StandardizePos(float pos)
    {
        float max = MaxPos;
        if (max == 0)
            return 0;
        if (!Looped)
            return Math.Clamp(pos, 0, max);
        if (pos < 0 || pos >= max)
            pos = Scalars.Repeat(pos, max);
        return pos > max - ShortestLength ? 0 : pos;
    }

    public float StandardizePathDistance(float distance)
    {
        float length = PathLength;
        if (length < 0.00001f)
            return 0;
        if (Looped && (distance < 0 || distance >= length))
        {
            distance %= length;
            if (distance < 0)
                distance += length;
        }
        return Math.Clamp(distance, 0, length);
    }

    /// <summary>Brings a position in any unit into the path's range.</summary>
    public float StandardizeUnit(float pos, PositionUnits units) =>
        units switch
        {
            PositionUnits.Distance => StandardizePathDistance(pos),
            PositionUnits.Normalized => PathLength < ShortestLength ? 0 : StandardizePathDistance(pos * PathLength) / PathLength,
            PositionUnits.PathUnits => StandardizePos(pos),
        };

    public float ToNativePathUnits(float pos, PositionUnits units)
    {
        if (units == PositionUnits.PathUnits)
            return pos;
        float length = PathLength;
        if (length < ShortestLength)
            return MinPos;
        if (units == PositionUnits.Normalized)
            pos *= length;
        return MinPos + LookUp(_distanceToPos!, StandardizePathDistance(pos) / _distanceStepSize, MaxPos - MinPos);
    }

    public float FromPathNativeUnits(float pos, PositionUnits units)
    {
        if (units == PositionUnits.PathUnits)
            return pos;
        float length = PathLength;
        if (length < ShortestLength)
            return 0;
        float distance = LookUp(_posToDistance!, StandardizePos(pos) / _posStepSize, length);
        return units == PositionUnits.Normalized ? distance / length : distance;
    }

    /// <summary>
    /// The position nearest to a point. The search goes along its stretch first, then twice more closely around what was found.
    /// On a loop the result may lie beyond the ends; see <see cref="StandardizePos"/>.
    /// </summary>
    /// <param name="searchRadius">Segments to search on either side of the start segment; -1 for the whole path.</param>
    /// <param name="stepsPerSegment">With 1, the path counts as straight between its waypoints. -1 stands for the path's resolution.</param>
    public float FindClosestPoint(Vector3 point, int startSegment = 0, int searchRadius = -1, int stepsPerSegment = -1)
    {
        if (_measuredAt != Transform.LocalToWorld)
            InvalidateDistanceCache();
        if (PathLength < ShortestLength)
            return MinPos;
        int steps = Math.Clamp(stepsPerSegment == -1 ? Resolution : stepsPerSegment, 1, MostStepsPerSegment);
        float step = 1f / steps;
        var nearest = new NearestPlace(point, startSegment, EvaluatePosition(startSegment));
        var (first, last) = (MinPos, MaxPos);
        if (searchRadius >= 0)
        {
            float reach = MathF.Floor(MathF.Min(searchRadius, (MaxPos - MinPos) / 2));
            (first, last) = (startSegment - reach, startSegment + reach + 1);
        }
        if (steps == Resolution)
            SearchSamples(ref nearest, first, last);
        else
            Search(ref nearest, first, last, step);
        for (int pass = 0; pass < 2 && steps > 1; pass++)
        {
            step /= steps;
            Approach(ref nearest, -step);
            Approach(ref nearest, step);
        }
        return nearest.Pos;
    }

    /// <summary>Makes the path measure itself anew. Call this after changing the waypoints of a path that may have been measured.</summary>
    public void InvalidateDistanceCache()
    {
        (_posToDistance, _distanceToPos, _samples) = (null, null, []);
        (_cachedSampleSteps, _pathLength) = (0, 0);
    }

    public bool DistanceCacheIsValid() =>
        MaxPos == MinPos || (_posToDistance is not null && _cachedSampleSteps == Resolution && _cachedSampleSteps > 0);

    /// <summary>
    /// Measures the path anew, with so many samples between two waypoints. The first reading of a length does that by itself. Samples of
    /// another number than the <see cref="Resolution"/> are replaced at the next one.
    /// </summary>
    public void ResamplePath(int stepsPerSegment)
    {
        InvalidateDistanceCache();
        _cachedSampleSteps = stepsPerSegment;
        _measuredAt = Transform.LocalToWorld;
        _posStepSize = 1f / Math.Max(1, stepsPerSegment);
        int count = (int)MathF.Round((MaxPos - MinPos) / _posStepSize) + 1;

        var samples = new Vector3[count];
        var posToDistance = new float[count];
        double length = 0;
        _longestPiece = 0;
        samples[0] = EvaluatePosition(MinPos);
        for (int i = 1; i < count; i++)
        {
            samples[i] = EvaluatePosition(MinPos + i * _posStepSize);
            float piece = Vector3.Distance(samples[i - 1], samples[i]);
            _longestPiece = MathF.Max(_longestPiece, piece);
            length += piece;
            posToDistance[i] = (float)length;
        }

        _pathLength = (float)length;
        _distanceStepSize = _pathLength / Math.Max(1, count - 1);
        var distanceToPos = new float[count];
        for (int i = 1, sample = 1; i < count; i++)
        {
            float distance = i * _distanceStepSize;
            while (posToDistance[sample] < distance && sample < count - 1)
                sample++;
            float share = Scalars.InverseLerp(posToDistance[sample - 1], posToDistance[sample], distance);
            distanceToPos[i] = _posStepSize * (sample - 1 + share);
        }
        _samples = samples;
        _posToDistance = posToDistance;
        _distanceToPos = distanceToPos;
    }

    /// <summary>Searches a stretch, which ends where an open path does. Pieces that are too far away to come nearer are left out.</summary>
    private void Search(ref NearestPlace nearest, float start, float end, float step)
    {
        if (!Looped)
            (start, end) = (Math.Clamp(start, MinPos, MaxPos), Math.Clamp(end, MinPos, MaxPos));
        var from = EvaluatePosition(start);
        float pos = start;
        for (int i = 0; pos < end; )
        {
            // What is left out may begin within a sampled piece, so it touches one more than it is long.
            float samplesTooFar = nearest.WayLeftFrom(from) / _longestPiece - 1;
            int stepsTooFar = (int)(samplesTooFar * _posStepSize / step);
            i += Math.Max(1, stepsTooFar);
            pos = start + i * step;
            var to = EvaluatePosition(pos);
            if (stepsTooFar <= 0)
                nearest.Consider(from, to, pos, step);
            from = to;
        }
    }

    /// <summary>Goes on from the nearest place in steps of this length, forwards or backwards, as long as they come nearer.</summary>
    private void Approach(ref NearestPlace nearest, float step)
    {
        float start = nearest.Pos;
        var from = EvaluatePosition(start);
        for (int i = 1; ; i++)
        {
            float pos = start + i * step;
            var to = EvaluatePosition(pos);
            if (!nearest.Consider(from, to, pos, step))
                return;
            from = to;
        }
    }

    /// <summary>
    /// Searches a stretch at the places that the path's length was measured with, which takes no evaluation. Pieces that are too far away
    /// to come nearer are left out.
    /// </summary>
    private void SearchSamples(ref NearestPlace nearest, float start, float end)
    {
        int pieces = _samples.Length - 1;
        var (first, last) = ((int)MathF.Round((start - MinPos) / _posStepSize), (int)MathF.Round((end - MinPos) / _posStepSize));
        if (!Looped)
            (first, last) = (Math.Clamp(first, 0, pieces), Math.Clamp(last, 0, pieces));
        // A glance at each waypoint tells how near the path comes at least, which leaves few pieces for a close look.
        for (int i = first; i < last; i += Resolution)
            nearest.ExpectNearer(_samples[Maths.Wrap(i, 0, pieces)]);
        for (int i = first; i < last; )
        {
            int piece = Maths.Wrap(i, 0, pieces);
            int piecesTooFar = (int)(nearest.WayLeftFrom(_samples[piece]) / _longestPiece);
            if (piecesTooFar == 0)
                nearest.Consider(_samples[piece], _samples[piece + 1], MinPos + (i + 1) * _posStepSize, _posStepSize);
            i += Math.Max(1, piecesTooFar);
        }
    }

    private static float LookUp(float[] table, float place, float atEnd)
    {
        int index = (int)place;
        return index >= table.Length - 1 ? atEnd : table[index] + (table[index + 1] - table[index]) * (place - index);
    }

    private struct NearestPlace(Vector3 point, float pos, Vector3 place)
    {
        private float _distance = Vector3.Distance(place, point);

        public float Pos { get; private set; } = pos;

        /// <summary>How far one has to go at least from a place to come nearer.</summary>
        public readonly float WayLeftFrom(Vector3 place) => MathF.Max(0, Vector3.Distance(place, point) - _distance);

        /// <summary>Tells of a place on the path, so that only pieces that come as near as that are still considered.</summary>
        public void ExpectNearer(Vector3 place)
        {
            // With some room, so that the piece with that very place is considered in any case.
            const float room = 0.01f;
            _distance = MathF.Min(_distance, Vector3.Distance(place, point) + room);
        }

        /// <summary>Looks for a nearer place on a straight piece of the path, which ends at a position and has this length.</summary>
        /// <returns>Whether there is one.</returns>
        public bool Consider(Vector3 from, Vector3 to, float end, float length)
        {
            float share = Scalars.Clamp01(Lines.ShareNearest(from, to, point));
            float distance = Vector3.Distance(Vector3.Lerp(from, to, share), point);
            bool isNearer = distance < _distance;
            if (isNearer)
                (_distance, Pos) = (distance, end - (1 - share) * length);
            return isNearer;
        }
    }
}
