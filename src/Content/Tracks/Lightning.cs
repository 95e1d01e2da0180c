/*
 * Flashes one bolt at random places on a circle around the origin, with 3 to 9 seconds between
 * strikes. A single countdown drives it: below zero it tells how long the strike has lasted, and
 * once that is over the hidden bolt is moved and the countdown set anew. The mesh is built once
 * and shared, so only place and rotation vary.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks;

/// <summary>Now and then a bolt strikes far away.</summary>
internal sealed class Lightning : Component
{
    private const float Height = 620;
    private const float Distance = 1500;
    private const float StrikeSeconds = 0.28f;

    private static readonly Lazy<Mesh> Bolt = new(Build);

    private readonly RandomSource _random = new(17);
    private MeshRenderer? _bolt;
    /// <summary>
    /// Starts as if a strike had just ended, so the first update picks a time and place and shows
    /// nothing.
    /// </summary>
    private float _untilStrike = -StrikeSeconds;

    protected override void OnCreated()
    {
        _bolt = Object.Add<MeshRenderer>();
        _bolt.Mesh = Bolt.Value;
        _bolt.Material = new Material("lightning");
        _bolt.CastsShadow = false;
        _bolt.IsEnabled = false;
    }

    protected override void OnUpdate()
    {
        _untilStrike -= Clock.Delta;
        // The light flickers: each strike has two flashes.
        float since = -_untilStrike;
        // Lit up to 0.1 seconds and again from 0.16 to 0.28.
        _bolt!.IsEnabled = since is > 0 and < StrikeSeconds && since is < 0.1f or > 0.16f;
        if (since < StrikeSeconds)
            return;
        _untilStrike = _random.Range(3f, 9f);
        var place = _random.OnUnitCircle * Distance;
        Transform.Position = new Vector3(place.X, 0, place.Y);
        Transform.Rotation = Rotations.Euler(0, _random.Range(0f, 360f), 0);
    }

    private static Mesh Build()
    {
        var builder = new MeshBuilder();
        var random = new Random(8);
        var light = MeshBuilder.Glowing(Color.Hex(0xE8E4FF), 1);
        Fork(new Vector3(0, Height, 0), 9, 22);
        return builder.Build("lightning", 0);

        void Fork(Vector3 from, float width, int steps)
        {
            for (int i = 0; i < steps && from.Y > 0; i++)
            {
                var to = from + new Vector3(random.Next(-34, 35), -34, random.Next(-34, 35));
                // Two crossed strips, so that the bolt has width from every side.
                foreach (var aside in (Vector3[])[Vector3.UnitX, Vector3.UnitZ])
                    builder.Quad(from - aside * width, from + aside * width, to + aside * width, to - aside * width, light);
                from = to;
                // Branches get 22 / 3 = 7 steps and theirs 2, too few to reach a fork, which ends
                // the recursion.
                if (i % 6 == 4)
                    Fork(from, width * 0.5f, steps / 3);
            }
        }
    }
}
