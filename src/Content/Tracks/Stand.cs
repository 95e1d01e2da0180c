using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Rows of people under a roof, beside the road on stilts.</summary>
internal sealed class Stand(TrackDesign design, Spectators people)
{
    public const float BayLength = 17;
    private const float Gap = 0.6f;
    private const int Rows = 5;
    private const float RowDepth = 4;
    private const float RowHeight = 3.2f;

    /// <summary>Builds a stand with its people. From afar they are a picture.</summary>
    /// <param name="jumpsPerSecond">How often the people jump.</param>
    /// <param name="addBays">Adds all bays of the stand to what is built.</param>
    public static IEnumerable<ModelPart> Build(
        TrackDesign design,
        Material material,
        float jumpsPerSecond,
        Action<Stand, MeshBuilder> addBays
    )
    {
        var people = new Spectators();
        var stand = new ModelPart(BuildMesh("stand", isSimple: false), material)
        {
            FarMesh = BuildMesh("far stand", isSimple: true),
            FarDistance = Spectators.VisibleDistance,
        };
        return [stand, .. people.Parts(jumpsPerSecond)];

        Mesh BuildMesh(string name, bool isSimple)
        {
            var builder = new MeshBuilder { IsSimple = isSimple };
            addBays(new Stand(design, people), builder);
            return builder.Build(name, 20);
        }
    }

    /// <param name="start">Distance along the lap.</param>
    /// <param name="bay">Number of the bay. Each has other people and boards than the next one.</param>
    /// <param name="ground">Gives the height at which the bay's pillar ends.</param>
    public void AddBay(MeshBuilder builder, TrackLine line, float start, int side, int bay, Func<Vector3, float> ground)
    {
        var from = line.At(start);
        var strips = new EdgeStrips(builder, from, line.At(start + BayLength - Gap), side);
        strips.AddBoard(7, 1, 7, 4.5f, TeamBoards.At(bay * 5 + side), design.Underside);
        if (strips.IsSimple)
            strips.AddBoard(7, 4.5f, 27, 20.5f, TeamBoards.CrowdAt(bay), design.Underside);
        else
            AddRows(strips, line, start, side, bay);
        strips.Add(6, 28, 30, 25, design.Wall);
        strips.Add(30, 24.4f, 6, 27.4f, design.Frame);
        strips.Add(6, 27.4f, 6, 28, design.Lamp);
        strips.AddBoard(29.6f, 24.4f, 29.6f, 15, TeamBoards.At(bay), design.Underside);
        strips.Add(29, 15, 29, 13.6f, design.Lamp);
        strips.Add(29.6f, 13.6f, 30, -6, design.Wall);
        strips.Add(30, -6, 7, 1, design.Underside);

        var top = from.Edge(side, 18, -2);
        float half = (top.Y - ground(top)) / 2;
        builder.Box(top - Vector3.UnitY * half, new Vector3(2.2f, half, 2.2f), design.Underside, 0.75f);
    }

    private void AddRows(EdgeStrips strips, TrackLine line, float start, int side, int bay)
    {
        var random = new Random(bay * 2 + side);
        for (int row = 0; row < Rows; row++)
        {
            float outward = 7 + row * RowDepth;
            float up = 4.5f + row * RowHeight;
            strips.Add(outward, up, outward + RowDepth, up, design.Frame);
            strips.Add(outward + RowDepth, up, outward + RowDepth + 0.1f, up + RowHeight, design.Underside);
            people.AddRow(line, start, BayLength - Gap, side, outward + RowDepth / 2, up, random);
        }
    }
}
