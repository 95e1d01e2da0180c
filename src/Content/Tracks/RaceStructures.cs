using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>What a race adds to a track: the grid and the finish gate.</summary>
public static class RaceStructures
{
    /// <summary>From the grid to the gantry with the countdown.</summary>
    public const float GantryDistance = 62;

    public static void AddToScene(PlaceDesign place, TrackLine line, RaceRoute route)
    {
        var material = new Material("race") { Texture = TeamBoards.Texture };
        var parent = new SceneObject("Race structures");

        var start = new MeshBuilder { Surface = new Vector2(0.5f, 0) };
        RoadPaint.AddGrid(start, line, route);
        new ModelPart(start.Build("grid", 20), material).AddTo(parent);

        var finish = new MeshBuilder { Surface = new Vector2(0.5f, 0) };
        RoadPaint.AddChequers(finish, line, route.Finish);
        new Gantry(finish, line.At(route.Finish), place).Add(TeamBoards.Chequers, TeamBoards.Chequers, TeamBoards.Chequers);
        new ModelPart(finish.Build("finish", 20), material).AddTo(parent);
    }
}
