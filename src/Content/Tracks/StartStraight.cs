/*
 * Builds what stands around the start of the lap, as separate jobs that the caller runs: the
 * launch tower, the gate and one stand per side. The launch site, worked out once from the line,
 * gives the tubes and distances, so that gate, chequers and stands agree on where the lap line is.
 * All parts share one material with the team boards as its texture.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The first straight: the tower with the launch tubes, the gate of the lap line, and stands on both sides of it.</summary>
internal sealed class StartStraight(TrackDesign design, TrackLine line, Land land)
{
    private const float TubeRadius = 7.3f;
    private const int TubeSides = 48;
    private const float StandLength = 170;
    private const float JumpsPerSecond = 1.3f;

    private readonly LaunchSite _site = LaunchSite.Of(line);
    private readonly Material _material = new("start") { Texture = TeamBoards.Texture };

    /// <summary>
    /// Nothing is built until a job is called. Each job makes its own builders, and each pass of
    /// the loop gives its closure its own side.
    /// </summary>
    public IEnumerable<Func<IEnumerable<ModelPart>>> Jobs()
    {
        yield return () => [new ModelPart(Tower().Build("launch tower", 30), _material)];
        yield return () => [new ModelPart(LapGate().Build("lap gate", 20), _material)];
        foreach (int side in (int[])[-1, 1])
            yield return () => StandOn(side);
    }

    private MeshBuilder Tower()
    {
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        foreach (var tube in _site.Tubes)
        {
            // A tube is modelled with its mouth at the origin and its body along negative z, so it
            // has to be turned first and moved afterwards.
            builder.Transform = Matrix4x4.CreateFromQuaternion(tube.Rotation) * Matrix4x4.CreateTranslation(tube.Position);
            AddTube(builder);
        }

        var foot = line.At(_site.TowerDistance);
        // The second tube stands for all of them: the site needs at least two, and the beams fit
        // only tubes that lie level with it.
        float height = _site.Tubes[1].Position.Y - foot.Position.Y;
        builder.Transform = Matrix4x4.CreateFromQuaternion(foot.Rotation) * Matrix4x4.CreateTranslation(foot.Position);
        float outside = foot.HalfWidth + 9;
        // The underside of this beam is at height + TubeRadius, where the tubes end; the top of
        // the next beam meets them from below in the same way.
        builder.Box(new Vector3(0, height + TubeRadius + 1.6f, -4), new Vector3(outside + 3, 1.6f, 5), design.Wall);
        builder.Box(new Vector3(0, height - TubeRadius - 1.6f, -4), new Vector3(outside + 3, 1.6f, 5), design.Frame);
        builder.Box(new Vector3(0, height - TubeRadius - 1.6f, -9.1f), new Vector3(outside, 0.4f, 0.2f), design.Lamp);
        foreach (int side in (int[])[-1, 1])
        {
            // Reaches from 14 below the road to 8 above the middle of the tubes, so its top ends
            // inside the upper beam, which spans 7.3 to 10.5.
            builder.Box(new Vector3(side * outside, height / 2 - 3, -4), new Vector3(3, height / 2 + 11, 4.5f), design.Wall, 0.8f);
            builder.Box(new Vector3(side * (outside - 2.9f), height / 2, -4), new Vector3(0.3f, height / 2 - 4, 0.5f), design.Lamp);
        }
        return builder;
    }

    /// <summary>
    /// Adds a tube that is open in front, with rings of light inside, and at its end a light that fades towards the wall.
    /// </summary>
    private void AddTube(MeshBuilder builder)
    {
        var dark = design.Frame;
        const float End = -LaunchSite.TubeLength * 0.9f;
        const float EndRadius = TubeRadius * 0.7f;
        const int Shades = 6;
        // One unbroken profile: from the middle of the back wall forward along the outside, round
        // the lip, and back inside to End, where rings of shrinking radius close it at 0. End must
        // stay behind the last lamp at -11.8, so TubeLength has to exceed about 13.1.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            TubeSides,
            [
                new(-LaunchSite.TubeLength, 0, dark),
                new(-LaunchSite.TubeLength, TubeRadius * 0.8f, dark),
                new(-LaunchSite.TubeLength * 0.8f, TubeRadius, design.Wall),
                new(-2, TubeRadius, design.Wall),
                new(0, TubeRadius + 0.5f, design.Lamp),
                new(0.6f, TubeRadius - 0.2f, design.Wall),
                new(-4, TubeRadius - 0.8f, dark),
                new(-4.8f, TubeRadius - 0.8f, design.Lamp),
                new(-11, TubeRadius - 0.8f, dark),
                new(-11.8f, TubeRadius - 0.8f, design.Lamp),
                new(End, EndRadius, dark),
                .. Enumerable
                    .Range(1, Shades)
                    .Select(shade => new LatheRing(End, EndRadius * (1 - shade / (float)Shades), ShadeAt(shade / (float)Shades))),
            ]
        );

        Color ShadeAt(float inwards) => MeshBuilder.Glowing(Color.Lerp(Color.Hex(0x0A3A66), design.Accent, inwards * inwards), 0.2f);
    }

    private MeshBuilder LapGate()
    {
        var builder = new MeshBuilder { Surface = Finish.Satin };
        new Gantry(builder, line.At(_site.LapLineDistance), design).Add(TeamBoards.Chequers, TeamBoards.Chequers, TeamBoards.Chequers);
        RoadPaint.AddChequers(builder, line, _site.LapLineDistance);
        return builder;
    }

    private IEnumerable<ModelPart> StandOn(int side)
    {
        float start = _site.LapLineDistance - StandLength / 2;
        return Stand.Build(
            design,
            _material,
            JumpsPerSecond,
            (stand, builder) =>
            {
                // Gives ten bays, 0 to 9. Stand.Build calls this once for the near mesh and once
                // for the far one, so both runs must add the same bays.
                for (int bay = 0; bay * Stand.BayLength < StandLength; bay++)
                    stand.AddBay(builder, line, start + bay * Stand.BayLength, side, bay, land.FootBelow);
            }
        );
    }
}
