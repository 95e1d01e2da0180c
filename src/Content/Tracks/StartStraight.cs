using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The first straight: the tower with the launch tubes, the gate of the lap line, and stands on both sides of it.</summary>
internal sealed class StartStraight(PlaceDesign place, TrackLine line, Land land)
{
    private const float TubeRadius = 7.3f;
    private const float StandLength = 170;

    private readonly LaunchSite _site = LaunchSite.Of(line);
    private readonly Material _material = new("start") { Texture = TeamBoards.Texture };
    private readonly Color _light = MeshBuilder.Glowing(place.Accent, 1);

    public IEnumerable<Func<IEnumerable<ModelPart>>> Jobs()
    {
        yield return () => [new ModelPart(Tower().Build("launch tower", 30), _material)];
        yield return () => [new ModelPart(LapGate().Build("lap gate", 20), _material)];
        foreach (int side in (int[])[-1, 1])
            yield return () =>
                [
                    new ModelPart(Stand(side, false).Build("stand", 20), _material)
                    {
                        FarMesh = Stand(side, true).Build("far stand", 20),
                        FarDistance = 420,
                    },
                ];
    }

    private MeshBuilder Tower()
    {
        var builder = new MeshBuilder { Surface = new Vector2(0.6f, 0.1f) };
        foreach (var tube in _site.Tubes)
        {
            builder.Place = Matrix4x4.CreateFromQuaternion(tube.Rotation) * Matrix4x4.CreateTranslation(tube.Position);
            AddTube(builder);
        }

        var foot = line.At(_site.TowerDistance);
        float height = _site.Tubes[1].Position.Y - foot.Position.Y;
        builder.Place = Matrix4x4.CreateFromQuaternion(foot.Rotation) * Matrix4x4.CreateTranslation(foot.Position);
        float outside = foot.HalfWidth + 9;
        builder.Box(new Vector3(0, height + TubeRadius + 1.6f, -4), new Vector3(outside + 3, 1.6f, 5), place.Wall);
        builder.Box(new Vector3(0, height - TubeRadius - 1.6f, -4), new Vector3(outside + 3, 1.6f, 5), place.Frame);
        builder.Box(new Vector3(0, height - TubeRadius - 1.6f, -9.1f), new Vector3(outside, 0.4f, 0.2f), _light);
        foreach (int side in (int[])[-1, 1])
        {
            builder.Box(new Vector3(side * outside, height / 2 - 3, -4), new Vector3(3, height / 2 + 11, 4.5f), place.Wall, 0.8f);
            builder.Box(new Vector3(side * (outside - 2.9f), height / 2, -4), new Vector3(0.3f, height / 2 - 4, 0.5f), _light);
        }
        return builder;
    }

    /// <summary>Open in front, with rings of light inside.</summary>
    private void AddTube(MeshBuilder builder)
    {
        var dark = place.Frame;
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            24,
            new(-LaunchSite.TubeLength, 0, dark),
            new(-LaunchSite.TubeLength, TubeRadius * 0.8f, dark),
            new(-LaunchSite.TubeLength * 0.8f, TubeRadius, place.Wall),
            new(-2, TubeRadius, place.Wall),
            new(0, TubeRadius + 0.5f, _light),
            new(0.6f, TubeRadius - 0.2f, place.Wall),
            new(-4, TubeRadius - 0.8f, dark),
            new(-4.8f, TubeRadius - 0.8f, _light),
            new(-11, TubeRadius - 0.8f, dark),
            new(-11.8f, TubeRadius - 0.8f, _light),
            new(-LaunchSite.TubeLength * 0.9f, TubeRadius * 0.7f, dark),
            new(-LaunchSite.TubeLength * 0.9f, 0, MeshBuilder.Glowing(place.Accent, 0.4f))
        );
    }

    private MeshBuilder LapGate()
    {
        var builder = new MeshBuilder { Surface = new Vector2(0.5f, 0) };
        Gantry.Add(builder, line.At(_site.LapLineDistance), place, TeamBoards.Chequers, TeamBoards.Chequers, TeamBoards.Chequers);
        RoadPaint.AddChequers(builder, line, _site.LapLineDistance);
        return builder;
    }

    /// <summary>Rows of people under a roof, beside the road on stilts.</summary>
    private MeshBuilder Stand(int side, bool isSimple)
    {
        const float Bay = 17;
        const int Rows = 5;
        var builder = new MeshBuilder { Surface = new Vector2(0.3f, 0), IsSimple = isSimple };
        float start = _site.LapLineDistance - StandLength / 2;
        for (float along = 0; along < StandLength; along += Bay)
        {
            var from = line.At(start + along);
            var to = line.At(start + along + Bay - 0.6f);
            Vector3 P(TrackSection at, float outward, float up) => at.Position + at.Right * (side * (at.HalfWidth + outward)) + at.Up * up;
            void Face(float outward, float up, float outwardTo, float upTo, Color color, Rect picture = default)
            {
                var (a, b, c, d) = (P(from, outward, up), P(to, outward, up), P(to, outwardTo, upTo), P(from, outwardTo, upTo));
                var (uvA, uvB) = (new Vector2(picture.X, picture.Max.Y), picture.Max);
                var (uvC, uvD) = (new Vector2(picture.Max.X, picture.Y), picture.Min);
                // Texts read from the road on the inner faces and from outside on the back.
                if (upTo > up == side > 0)
                    (uvA, uvB, uvC, uvD) = (uvB, uvA, uvD, uvC);
                if (upTo < up)
                    (uvA, uvB, uvC, uvD) = (uvD, uvC, uvB, uvA);
                if (side > 0)
                    builder.Quad(a, b, c, d, color, uvA, uvB, uvC, uvD);
                else
                    builder.Quad(d, c, b, a, color, uvD, uvC, uvB, uvA);
            }

            Face(7, 1, 7, 4.5f, Color.White, TeamBoards.At((int)(along / Bay) * 5 + side));
            if (isSimple)
                Face(7.5f, 4.5f, 27, 21, Color.White, TeamBoards.Crowd);
            else
                for (int row = 0; row < Rows; row++)
                {
                    float outward = 7.5f + row * 4;
                    float up = 4.5f + row * 3.2f;
                    Face(outward, up, outward + 0.6f, up + 3.2f, Color.White, People(row, (int)(along / Bay)));
                    Face(outward + 0.6f, up + 3.2f, outward + 4, up + 3.2f, place.Frame);
                }
            Face(6, 28, 30, 25, place.Wall);
            Face(30, 24.4f, 6, 27.4f, place.Frame);
            Face(6, 27.4f, 6, 28, _light);
            Face(29.6f, 24.4f, 29.6f, 15, Color.White, TeamBoards.At((int)(along / Bay)));
            Face(29, 15, 29, 13.6f, _light);
            Face(29.6f, 13.6f, 30, -6, place.Wall);
            Face(30, -6, 7, 1, place.Underside);
            AddPillar(builder, P(from, 18, -2));
        }
        return builder;
    }

    private void AddPillar(MeshBuilder builder, Vector3 top)
    {
        float bottom = MathF.Max(land.HeightAt(top.X, top.Z), place.Water ?? float.MinValue) - 12;
        float half = (top.Y - bottom) / 2;
        builder.Box(top - Vector3.UnitY * half, new Vector3(2.2f, half, 2.2f), place.Underside, 0.75f);
    }

    /// <summary>A third of one of the four painted rows.</summary>
    private static Rect People(int row, int bay)
    {
        var all = TeamBoards.Crowd;
        return new Rect(all.X + all.Width / 3 * ((row + bay) % 3), all.Y + all.Height / 4 * (row % 4), all.Width / 3, all.Height / 4);
    }
}
