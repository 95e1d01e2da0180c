/*
 * Builds the target that the shooting scene registers as the range's dummy. Build puts the actor
 * parts, a collider and the board's mesh on one object, and the mesh doubles as the marker that
 * the target logic aims others at. Radius sets the board, its height above the origin and the
 * collider together.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Shooting;

/// <summary>A round board with red rings that floats above the road.</summary>
internal static class RangeDummy
{
    /// <summary>
    /// Also the number of steps in the front's rings, through the cast to int, so a whole number
    /// keeps the rings one unit wide.
    /// </summary>
    private const float Radius = 4;

    public static SceneObject Build()
    {
        var dummy = new SceneObject("Dummy");
        dummy.Add<ActorDataBase>();
        var logic = dummy.Add<ActorDummyTarget>();
        dummy.Add<ActorVisualBase>().SpawnOnDeath = SpawnObjectType.SOUND_EFFECT_AT_POS;
        // With a radius of 4 this is 8 by 16 by 8, twice as tall as the board.
        dummy.Add<Collider>().Size = new Vector3(2, 4, 2) * Radius;
        logic.TargetMarker = dummy.Transform.AddMesh("Board", BuildBoard(), new Material("dummy")).Transform;
        // Raised by its own radius, so the lowest edge of the board is level with the dummy's
        // origin.
        logic.TargetMarker.LocalPosition = Vector3.UnitY * Radius;
        return dummy;
    }

    private static Mesh BuildBoard()
    {
        // The outline runs from the middle of the back to the rim, forward to the face, then
        // inwards. For radius 4 the front rings end at 3, 2, 1 and 0, in red, white, red and
        // white; the last one closes the middle.
        var board = new MeshBuilder();
        LatheRing[] back = [new(-0.4f, 0, Color.White), new(-0.4f, Radius, Color.White), new(0, Radius, Color.White)];
        var rings = Enumerable
            .Range(1, (int)Radius)
            .Select(static ring => new LatheRing(0, Radius - ring, ring % 2 == 0 ? Color.White : Palette.HotTop));
        board.Lathe(Vector3.Zero, -Vector3.UnitZ, 24, [.. back, .. rings]);
        return board.Build("dummy");
    }
}
