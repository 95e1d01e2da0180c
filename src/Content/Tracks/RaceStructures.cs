using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>What a race adds to a track: the grid, boards across closed roads, the finish gate, and stands beside that wherever there is room.</summary>
public static class RaceStructures
{
    /// <summary>Distance from the grid to the gantry with the countdown.</summary>
    public const float GantryDistance = 62;

    private const int BaysBeforeFinish = 6;
    private const int BaysBehindFinish = 3;

    /// <summary>How often spectators jump: nobody sits still where a race is decided.</summary>
    private const float JumpsPerSecond = 2.2f;

    /// <summary>Height of pillars, enough to reach the ground or to vanish in the haze below.</summary>
    private const float PillarHeight = 90;

    /// <summary>Height of a pillar where a stand hangs over another part of the road.</summary>
    private const float StumpHeight = 5;

    internal static void AddToScene(TrackDesign design, TrackLine line, RaceRoute route, Obstacles obstacles) =>
        AddToScene(Build(design, line, route, obstacles));

    internal static void AddToScene(IEnumerable<ModelPart> structures)
    {
        var parent = new SceneObject("Race structures");
        foreach (var part in structures)
            part.AddTo(parent);
    }

    /// <summary>Builds everything, from any thread.</summary>
    internal static ModelPart[] Build(TrackDesign design, TrackLine line, RaceRoute route, Obstacles obstacles)
    {
        var material = new Material("race") { Texture = TeamBoards.Texture };

        var start = new MeshBuilder { Surface = Finish.Satin };
        RoadPaint.AddGrid(start, line, route);
        foreach (var road in line.SideRoads)
            new RoadFork(line, road, design).Close(start, isSideRoad: route.LeftOut.Contains(road.Name));

        var finish = new MeshBuilder { Surface = Finish.Satin };
        RoadPaint.AddChequers(finish, line, route.Finish);
        new Gantry(finish, line.At(route.Finish), design).Add(TeamBoards.Chequers, TeamBoards.Chequers, TeamBoards.Chequers);

        var bays =
            from side in (int[])[-1, 1]
            from bay in Enumerable.Range(0, BaysBeforeFinish + BaysBehindFinish)
            let distance = route.Finish + (bay - BaysBeforeFinish) * Stand.BayLength
            where HasRoom(line, distance, side, obstacles)
            select (Side: side, Number: bay, Distance: distance);
        var frame = new RoadFrame(line);
        var sides = bays.GroupBy(static bay => bay.Side).ToArray();
        var stands = new IEnumerable<ModelPart>[sides.Length];
        Parallel.For(
            0,
            sides.Length,
            i => stands[i] = Stand.Build(design, material, JumpsPerSecond, (stand, builder) => AddBays(stand, builder, sides[i]))
        );
        return
        [
            new(start.Build("grid", 20), material),
            new(finish.Build("finish", 20), material),
            .. stands.SelectMany(static parts => parts),
        ];

        void AddBays(Stand stand, MeshBuilder builder, IEnumerable<(int Side, int Number, float Distance)> bays)
        {
            foreach (var (side, number, distance) in bays)
                stand.AddBay(builder, line, distance, side, number, top => top.Y - (frame.CrossesBelow(top) ? StumpHeight : PillarHeight));
        }
    }

    /// <summary>Whether there is room for a bay of a stand.</summary>
    private static bool HasRoom(TrackLine line, float distance, int side, Obstacles obstacles)
    {
        for (float ahead = 0; ahead <= Stand.BayLength; ahead += Stand.BayLength / 2)
        {
            var at = line.At(distance + ahead);
            if (
                obstacles.IsBetween(at.Edge(side, 8, 2), at.Edge(side, 32, 2))
                || obstacles.IsBetween(at.Edge(side, 0, 26), at.Edge(side, 32, 30))
            )
                return false;
        }
        return true;
    }
}
