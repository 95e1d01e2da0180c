using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>Where a race on a track begins and ends, as distances along the lap.</summary>
public readonly record struct RaceRoute(float Start, float Finish)
{
    /// <summary>Ships get up to speed before the stretch that the race is about and have a sprint after it.</summary>
    private const float RunIn = 420;

    /// <summary>About twenty seconds.</summary>
    private const float ShortestRace = 4400;

    /// <summary>Grid and finish line may move this far to stand on straight road.</summary>
    private const float Leeway = 160;
    private const float HalfGrid = 40;

    /// <summary>The ships can be seen coming, so the finish moves farther for straight road.</summary>
    private const float FinishLeeway = 500;
    private const float FinishStraight = 220;

    /// <summary>A challenge is named after its stretch; those over the whole lap are not.</summary>
    public static RaceRoute Of(TrackLine line, Challenge challenge) =>
        Over(line, Enum.TryParse<Stretch>(challenge.NameNode.Split('.')[^1], out var stretch) ? stretch : null);

    /// <summary>A race over one stretch; over the whole lap when none is given.</summary>
    public static RaceRoute Over(TrackLine line, Stretch? stretch)
    {
        if (stretch is null)
        {
            float start = FindStraightRoad(line, line[Stretch.Straight].Middle);
            return new RaceRoute(start, start);
        }
        var range = line[stretch.Value];
        float around = MathF.Max(RunIn, (ShortestRace - range.Length) / 2);
        return new RaceRoute(FindStraightRoad(line, range.From - around), FindStraightRoad(line, range.To + around, FinishLeeway, FinishStraight));
    }

    private static float FindStraightRoad(TrackLine line, float wanted, float leeway = Leeway, float before = HalfGrid)
    {
        const float step = 20;
        float best = wanted;
        float bestBend = float.MaxValue;
        for (float shift = 0; shift <= leeway; shift = shift > 0 ? -shift : step - shift)
        {
            float place = Scalars.Repeat(wanted + shift, line.Length);
            float bend = BendAround(line, place, before);
            if (bend >= bestBend - 0.5f)
                continue;
            bestBend = bend;
            best = place;
        }
        return best;
    }

    /// <summary>Degrees by which the road turns where the ships line up. No race begins over a hole or at the seam of the lap.</summary>
    private static float BendAround(TrackLine line, float place, float before)
    {
        if (
            place < before
            || place > line.Length - HalfGrid
            || line.Has(RoadFeature.Gap, place - HalfGrid)
            || line.Has(RoadFeature.Gap, place + HalfGrid)
            || line.Has(RoadFeature.Roof, place)
        )
            return float.MaxValue;
        return Vectors.Angle(line.At(place - before).Forward, line.At(place + HalfGrid).Forward);
    }
}
