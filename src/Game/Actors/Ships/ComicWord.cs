using System.Numerics;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A loud word that bursts out of a ship, as in a comic. It looks equally large from near and far.</summary>
public sealed class ComicWord : Component
{
    private const float HalfViewOfFullSize = 25;
    private const float FarthestShip = 200;
    private const float MostTurn = 14;

    /// <summary>Largest scale. A word that grew on with the distance would hide the ship.</summary>
    private const float MostScale = 2.5f;

    /// <summary>How large a word gets while it pops, but for the first moment.</summary>
    private const float MostGrowth = 1.08f;

    public string[] Words = [];
    public Label Text = null!;
    public ClipPlayer Pop = null!;

    /// <summary>The place of the text, which keeps off whatever else is to be read.</summary>
    public FloatingWords TextPlace = null!;

    private float _turn;

    /// <summary>Shows a word, unless the ship is too far from the camera to read it.</summary>
    /// <param name="type">The pool of words to choose from.</param>
    internal static void Burst(PooledObjectType type, ActorLogicShip ship)
    {
        if (
            SceneCameras.ActiveCamera.OrNone() is not { } camera
            || Vector3.Distance(camera.Transform.Position, ship.TargetPos) >= FarthestShip
        )
            return;
        if (PooledEffects.Show(type, ship.TargetPos, Quaternion.Identity).OrNone() is { } burst)
            burst.Get<PooledEffect>()!.FlyWith(ship.TargetTrans);
    }

    protected override void OnEnabled()
    {
        Text.Text = Words.GetRandom()!;
        TextPlace.Rect.Size = Text.TextArea.Size * MostGrowth;
        _turn = SharedRandom.Range(-MostTurn, MostTurn);
        Pop.Rewind();
        Pop.Play();
    }

    protected override void OnBeforeDraw()
    {
        if (SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return;
        Face(camera);
        Text.IsEnabled = TextPlace.SettleBeside(Transform.Position);
    }

    private void Face(Camera camera)
    {
        var way = Transform.Position - camera.Transform.Position;
        Transform.Rotation = Rotations.Look(way, camera.Transform.Up) * Rotations.Euler(0, 0, _turn);
        float halfView = way.Length() * Camera.SlopeOf(camera.FieldOfView);
        Transform.LocalScale = new Vector3(MathF.Min(MostScale, halfView / HalfViewOfFullSize));
    }
}
