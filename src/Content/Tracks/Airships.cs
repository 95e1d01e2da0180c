/*
 * Puts six airships above a track. AddTo creates them, spreads them along the line and gives each
 * a mesh in its team's colours from Build. From then on each one's Drift component works out its
 * place from the clock at every update, so no position is carried over from frame to frame.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks;

/// <summary>The teams' airships drift high over the road.</summary>
internal static class Airships
{
    private const int Count = 6;
    private const float AboveRoads = 55;

    public static void AddTo(SceneObject place, TrackLine line)
    {
        // All ships fly at one height, measured from the highest point of the road. Max throws on
        // a line without sections.
        float highest = line.Sections.Max(section => section.Position.Y);
        // One material serves all ships, because the team's paint is in the mesh and the banner
        // picks its area of the shared texture.
        var material = new Material("airship") { Texture = TeamBoards.Texture };
        for (int i = 0; i < Count; i++)
        {
            // Steps of five mix the teams. With eight of them, the ships would get 0, 5, 2, 7, 4
            // and 1.
            int team = i * 5 % TeamShips.All.Count;
            var ship = new SceneObject("Airship", place.Transform) { Layer = SkyTraffic.Layer };
            var renderer = ship.Add<MeshRenderer>();
            renderer.Mesh = Build(team);
            renderer.Material = material;
            var drift = ship.Add<Drift>();
            drift.Line = line;
            drift.Height = highest + AboveRoads;
            // Spaces the ships evenly: on a line of 6000 they start at 350, 1350 and so on up to
            // 5350.
            drift.Start = (i + 0.35f) * line.Length / Count;
        }
    }

    private static Mesh Build(int team)
    {
        var paint = TeamShips.All[team].Paint;
        var steel = Color.Hex(0x59647A);
        var builder = new MeshBuilder { Surface = Finish.Satin };
        // Each point gives a place along the axis, a radius and a colour, from the tail at -34 to
        // the nose at 32. The radius of 0 at both ends closes the hull.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            20,
            new(-34, 0, paint.Second),
            new(-31, 4, paint.Second),
            new(-20, 9.5f, paint.Main),
            new(-2, 13, paint.Main),
            new(14, 12, paint.Main),
            new(25, 8, paint.Second),
            new(31, 3, paint.Second),
            new(32, 0, paint.Second)
        );
        builder.Box(new Vector3(0, -14, 4), new Vector3(2.6f, 1.8f, 8), steel, 1.2f);
        // Wider but lower than the cabin around it, so it shows as a glowing strip along both
        // sides.
        builder.Box(new Vector3(0, -14, 4), new Vector3(2.9f, 0.5f, 7), MeshBuilder.Glowing(Color.Hex(0xFFE9A8), 0.8f));
        for (int i = 0; i < 4; i++)
        {
            // The half step puts the four fins at 45, 135, 225 and 315 degrees. Their front inner
            // corners, at radius 5, lie inside the hull, which is almost 10 wide from the axis
            // there, so no gap shows.
            var (sine, cosine) = MathF.SinCos((i + 0.5f) * MathF.PI / 2);
            var outward = new Vector3(cosine, sine, 0);
            builder.Quad(
                outward * 5 - Vector3.UnitZ * 18,
                outward * 15 - Vector3.UnitZ * 28,
                outward * 15 - Vector3.UnitZ * 35,
                outward * 3 - Vector3.UnitZ * 32,
                paint.Second
            );
        }
        AddBanner(builder, TeamBoards.At(team), 1);
        AddBanner(builder, TeamBoards.At(team), -1);
        return builder.Build("airship", 40);
    }

    /// <summary>Adds a banner to one side. Seen from the right side, the nose is on the right.</summary>
    private static void AddBanner(MeshBuilder builder, Rect area, int side)
    {
        // 13.4 lies just outside the hull's largest radius of 13. Turning z along with x rotates
        // the banner to the other side instead of mirroring it, which keeps its picture readable.
        Vector3 OnSide(float y, float z) => new(side * 13.4f, y, z * side);
        builder.Picture(OnSide(-3.5f, -14), OnSide(3.5f, -14), OnSide(3.5f, 14), OnSide(-3.5f, 14), area, Color.White);
    }

    private sealed class Drift : Component
    {
        private const float Speed = 9;

        /// <summary>Airships cut bends that are shorter than this.</summary>
        private const float Ease = 160;

        public TrackLine? Line;
        public float Start;
        public float Height;

        protected override void OnUpdate()
        {
            // Line is set only after the component has been added.
            if (Line is null)
                return;
            // The remainder restarts the trip after each full length, but Start is added
            // afterwards. Distances can therefore pass the end of the line, and minus Ease they
            // can fall below zero, so Line.At has to accept both.
            float distance = Start + (float)(Clock.Time * Speed % Line.Length);
            var (back, below, front) = (Line.At(distance - Ease).Position, Line.At(distance).Position, Line.At(distance + Ease).Position);
            // The three points give a smooth curve, and its middle is the ship's place. The road's
            // own height is replaced, and the direction below is levelled, so hills neither lift
            // nor tilt the ship.
            Transform.Position = Lines.Bend(back, below, front, Shares.Half) with { Y = Height };
            Transform.Rotation = Rotations.Look(Vectors.Level(Lines.SlopeOfBend(back, below, front, Shares.Half)), Vector3.UnitY);
        }
    }
}
