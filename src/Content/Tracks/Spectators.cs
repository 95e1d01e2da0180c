/*
 * Fills stands with simple figures that jump. AddRow seats people along the lap and bakes each
 * figure, already in its final place, into one of a few mesh builders picked at random. Once the
 * rows are in, Parts turns the builders that hold anything into model parts, and a Cheer on each
 * moves that whole mesh up and down.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks;

/// <summary>The people on a stand, in the colours of their teams. They jump in groups, out of step.</summary>
internal sealed class Spectators
{
    /// <summary>Distance up to which people are seen. Farther away, stands show them as a picture.</summary>
    public const float VisibleDistance = 420;

    private const int Groups = 4;
    private const float SeatWidth = 1.45f;

    private static readonly Material Material = new("spectators");

    private readonly MeshBuilder[] _groups = [.. Enumerable.Range(0, Groups).Select(static _ => new MeshBuilder { IsSimple = true })];

    /// <param name="outward">Distance from the road's edge.</param>
    /// <param name="up">Height on which they stand.</param>
    public void AddRow(TrackLine line, float start, float length, int side, float outward, float up, Random random)
    {
        // A stand's bay passes a length of 16.4, which gives 11 seats, from 0.725 to 15.225.
        for (float seat = SeatWidth / 2; seat < length; seat += SeatWidth)
        {
            if (random.Next(8) == 0)
                continue;
            var at = line.At(start + seat);
            var toRoad = at.Right * -side;
            var builder = _groups[random.Next(Groups)];
            // CreateWorld points the z axis against the forward vector it gets, so -toRoad turns
            // the figure's face to the road. The rotation before it varies the gaze by up to 0.45
            // radians either way.
            builder.Transform =
                Matrix4x4.CreateRotationY((random.NextSingle() - 0.5f) * 0.9f)
                * Matrix4x4.CreateWorld(at.Edge(side, outward + random.NextSingle() * 0.7f, up), -toRoad, at.Up);
            AddPerson(builder, random);
        }
    }

    /// <summary>
    /// Runs when enumerated, so the rows must be in by then. Empty groups drop out before the
    /// numbering: if the second is empty, the third gets number 1 and starts a quarter of a jump
    /// ahead.
    /// </summary>
    public IEnumerable<ModelPart> Parts(float jumpsPerSecond) =>
        _groups
            .Where(static people => people.TriangleCount > 0)
            .Select(
                (people, group) =>
                    new ModelPart(people.Build("spectators", 80), Material)
                    {
                        VisibleDistance = VisibleDistance,
                        CastsShadow = false,
                        Enliven = crowd => crowd.Add<Cheer>().Start(jumpsPerSecond, group / (float)Groups),
                    }
            );

    /// <summary>Adds a person who looks along the z axis.</summary>
    private static void AddPerson(MeshBuilder builder, Random random)
    {
        var team = TeamShips.All[random.Next(TeamShips.All.Count)].Paint;
        var skin = Color.Lerp(Color.Hex(0xF2C8A6), Color.Hex(0x6B3F2A), random.NextSingle());
        builder.Box(new Vector3(0, 0.75f, 0), new Vector3(0.52f, 0.75f, 0.34f), team.Main, 0.72f);
        builder.Lathe(
            new Vector3(0, 1.9f, 0),
            Vector3.UnitY,
            6,
            new(-0.42f, 0.16f, skin),
            new(-0.1f, 0.42f, skin),
            new(0.2f, 0.36f, skin),
            new(0.42f, 0, HairOf(random))
        );
        // Of eight moods, 0 to 2 raise both arms, 3 holds a flag, and the other four do neither.
        int mood = random.Next(8);
        if (mood < 3)
            foreach (int arm in (int[])[-1, 1])
                builder.Box(new Vector3(arm * 0.55f, 1.95f, 0), new Vector3(0.11f, 0.62f, 0.11f), skin);
        else if (mood == 3)
            AddFlag(builder, team);
    }

    private static void AddFlag(MeshBuilder builder, ShipPaint team)
    {
        builder.Box(new Vector3(0.55f, 2.2f, 0.1f), new Vector3(0.05f, 1.3f, 0.05f), Color.White);
        builder.Box(new Vector3(1.2f, 3.05f, 0.1f), new Vector3(0.65f, 0.42f, 0.04f), team.Main, top: team.Second);
    }

    /// <summary>
    /// The product of two draws leans towards 0, with a quarter as its average, so dark hair
    /// prevails.
    /// </summary>
    private static Color HairOf(Random random) =>
        Color.Lerp(Color.Hex(0x2A1C16), Color.Hex(0xD9A441), random.NextSingle() * random.NextSingle());

    private sealed class Cheer : Component
    {
        private const float Height = 0.7f;

        private float _jumpsPerSecond;
        private float _start;

        /// <param name="start">Share of a jump by which these people are ahead of the others.</param>
        public void Start(float jumpsPerSecond, float start) => (_jumpsPerSecond, _start) = (jumpsPerSecond, start);

        protected override void OnUpdate()
        {
            float jump = (float)((Clock.Time * _jumpsPerSecond + _start) % 1);
            // A parabola: 0 at both ends of a jump and Height in the middle, where 4 * 0.5 * 0.5
            // is 1.
            Transform.LocalPosition = Vector3.UnitY * (Height * 4 * jump * (1 - jump));
        }
    }
}
