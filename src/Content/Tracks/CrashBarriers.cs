using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Barriers that jut out into the road: on the inner side of a bend in the slalom and the chicane, and on both sides where the road gets
/// narrow under its roof, but nowhere before a side road. Ships that cut these corners crash.
/// </summary>
internal sealed class CrashBarriers
{
    /// <summary>How far a barrier reaches into the road. Race cameras keep further away from its edge.</summary>
    private const float Reach = 2.8f;

    /// <summary>Ships also crash if only a wing tip touches the barrier, which reaches this much further for them.</summary>
    private const float WingReach = 0.6f;

    private const float Height = 3.6f;
    private const int SectionsLong = 3;

    private static readonly Color Lamp = MeshBuilder.Glowing(Color.Hex(0xFF3A2E), 1);

    private readonly TrackLine _line;
    private readonly List<(int Section, int Side)> _places = [];

    public CrashBarriers(TrackLine line)
    {
        _line = line;
        foreach (var stretch in (ReadOnlySpan<Stretch>)[Stretch.Slalom, Stretch.Chicane])
            AddInnerSide(line[stretch]);
        if (Array.Find(line.Features, static range => range.What == RoadFeature.Roof) is { Length: > 0 } roof)
            _places.AddRange([(SectionAt(roof.From), -1), (SectionAt(roof.From), 1)]);
        _places.RemoveAll(place => Enumerable.Range(place.Section, SectionsLong).Any(section => line.IsJoined(section, place.Side)));
    }

    /// <summary>Builds the barrier that begins at this section, if there is one.</summary>
    public void Add(MeshBuilder builder, int section, TrackDesign design)
    {
        foreach (var (first, side) in _places)
            if (first == section)
                for (int part = 0; part < SectionsLong; part++)
                    AddPart(builder, first + part, part, side, design);
    }

    public void AddTriggers()
    {
        foreach (var (first, side) in _places)
        {
            var at = _line.At((first + SectionsLong / 2f) * TrackLine.Spacing);
            var barrier = new SceneObject("Crash barrier") { Layer = GameLayers.Collision };
            barrier.Transform.SetPose(at.Edge(side, -(Reach + WingReach) / 2, Height / 2), at.Rotation);
            barrier.Add<Collider>().Size = new Vector3(Reach + WingReach, Height * 2, (SectionsLong - 1) * TrackLine.Spacing);
            barrier.Add<CrashBarrier>();
        }
    }

    private static int SectionAt(float distance) => (int)(distance / TrackLine.Spacing);

    /// <summary>Adds a barrier in the first tight bend of the stretch.</summary>
    private void AddInnerSide(TrackRange<Stretch> stretch)
    {
        foreach (var range in _line.Features)
        {
            if (range.What != RoadFeature.Tight || range.From < stretch.From || range.To > stretch.To)
                continue;
            float turn = Vectors.SignedAngle(_line.At(range.From).Forward, _line.At(range.Middle).Forward, Vector3.UnitY);
            _places.Add((SectionAt(range.Middle), MathF.Sign(turn)));
            return;
        }
    }

    private void AddPart(MeshBuilder builder, int section, int part, int side, TrackDesign design)
    {
        var (from, to) = (_line.At(section * TrackLine.Spacing), _line.At((section + 1) * TrackLine.Spacing));
        var (front, back) = (Narrowed(from, part), Narrowed(to, part + 1));
        var strips = new EdgeStrips(builder, front, back, side);
        var board = TeamBoards.Arrows;
        strips.AddPicture(0, 0, 0.3f, Height, board.X, board.X + board.Width / 2, board.Max.Y, board.Y);
        strips.Add(0.3f, Height, 0.7f, Height + 0.3f, Lamp);
        builder.QuadOn(
            side,
            front.Edge(side, 0.7f, Height + 0.3f),
            back.Edge(side, 0.7f, Height + 0.3f),
            to.Edge(side, 2, Height),
            from.Edge(side, 2, Height),
            design.Wall
        );
    }

    /// <summary>The road beside a barrier, which begins and ends at the wall.</summary>
    private static TrackSection Narrowed(TrackSection road, int part) =>
        part is 0 or SectionsLong ? road : road with { HalfWidth = road.HalfWidth - Reach };
}
