/*
 * Builds two separate things around one side road. Build runs one RoadCorner where the road parts
 * and another, turned round, where it meets the lap, and both write into a single mesh. Close
 * draws into a builder that belongs to its caller, so it has to hand it back with an identity
 * transform.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The structures where a side road parts from the lap, and where it meets it again.</summary>
internal sealed class RoadFork(TrackLine lap, SideRoad road, TrackDesign design)
{
    public ModelPart Build(Material material)
    {
        var builder = new MeshBuilder { Surface = Finish.Satin };
        new RoadCorner(builder, lap, road, design, road.Parted, 1).Add();
        new RoadCorner(builder, lap, road, design, road.Met, -1).Add();
        return new ModelPart(builder.Build("fork", 20), material);
    }

    /// <summary>Puts boards across the way that a race doesn't take, with arrows to the other one.</summary>
    public void Close(MeshBuilder builder, bool isSideRoad)
    {
        const float boardLength = 8;
        const float height = 4.6f;
        int at = road.Parted + 2;
        var section = isSideRoad ? road.Across(at) : lap.Sections[at];
        // Whole boards fill the width, so each is stretched or squeezed from 8: a half width of 18
        // gives 36 / 8 = 4.5, rounded to the even 4, and boards 9 wide.
        int boards = (int)MathF.Round(2 * section.HalfWidth / boardLength);
        var arrows = TeamBoards.ArrowsTo(isSideRoad ? -road.Side : road.Side, 1.75f);
        for (int i = 0; i < boards; i++)
        {
            var left = EdgeOf(i);
            var right = EdgeOf(i + 1);
            builder.Picture(
                left,
                left + section.Up * height,
                right + section.Up * height,
                right,
                arrows,
                MeshBuilder.Glowing(Color.White, 0.6f)
            );
        }
        // The boards above use world points, so the section's transform may be set only after
        // them. In it the wall spans 0.2 to 1 in depth, clear of the boards at 0.
        builder.Transform = Matrix4x4.CreateFromQuaternion(section.Rotation) * Matrix4x4.CreateTranslation(section.Position);
        builder.Box(new Vector3(0, height / 2, 0.6f), new Vector3(section.HalfWidth, height / 2, 0.4f), design.Wall);
        builder.Box(new Vector3(0, height + 0.3f, 0.5f), new Vector3(section.HalfWidth, 0.3f, 0.5f), design.Lamp);
        builder.Transform = Matrix4x4.Identity;

        Vector3 EdgeOf(int board) => section.Position + section.Right * (section.HalfWidth * (2f * board / boards - 1));
    }
}
