using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>What a race adds to a track: the grid with its gantry, and the finish gate.</summary>
public static class RaceStructures
{
    public static void AddToScene(PlaceDesign place, TrackLine line, RaceRoute route)
    {
        var material = new Material("race") { Texture = TeamBoards.Texture };
        var parent = new SceneObject("Race structures");

        var start = new MeshBuilder { Surface = new Vector2(0.5f, 0) };
        var grid = line.At(route.Start);
        RoadPaint.AddGrid(start, grid);
        Gantry.Add(start, line.At(route.Start + 30), place, TeamBoards.Arrows, TeamBoards.Arrows);
        new ModelPart(start.Build("grid", 20), material).AddTo(parent);

        var finish = new MeshBuilder { Surface = new Vector2(0.5f, 0) };
        var end = line.At(route.Finish);
        RoadPaint.AddChequers(finish, end);
        Gantry.Add(finish, end, place, TeamBoards.Chequers, TeamBoards.Chequers, TeamBoards.Chequers);
        new ModelPart(finish.Build("finish", 20), material).AddTo(parent);
    }
}
