using System.Numerics;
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

    /// <summary>All words to be seen, the oldest first.</summary>
    private static readonly List<ComicWord> _shown = [];

    public string[] Words = [];
    public Label Text = null!;
    public ClipPlayer Pop = null!;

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
        if (PooledEffects.Show(type, ship.TargetPos, Quaternion.Identity).OrNone() is not { } burst)
            return;
        burst.Get<PooledEffect>()!.FlyWith(ship.TargetTrans);
        var word = burst.Get<ComicWord>()!;
        word.Face(camera);
        word.MakeRoom();
    }

    protected override void OnEnabled()
    {
        _shown.Add(this);
        Text.Text = Words.GetRandom()!;
        Text.Rect.AnchoredPosition = Vector2.Zero;
        _turn = SharedRandom.Range(-MostTurn, MostTurn);
        Pop.Rewind();
        Pop.Play();
    }

    protected override void OnDisabled() => _shown.Remove(this);

    protected override void OnLateUpdate()
    {
        if (SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return;
        Face(camera);
        MakeRoom();
    }

    private void Face(Camera camera)
    {
        var way = Transform.Position - camera.Transform.Position;
        Transform.Rotation = Rotations.Look(way, camera.Transform.Up) * Rotations.Euler(0, 0, _turn);
        float halfView = way.Length() * Camera.SlopeOf(camera.FieldOfView);
        Transform.LocalScale = new Vector3(MathF.Min(MostScale, halfView / HalfViewOfFullSize));
    }

    /// <summary>Lets the word rise above older ones, and above what pilots say, also if they only begin now. It doesn't come down again.</summary>
    private void MakeRoom()
    {
        var (word, page) = (Text.Rect, Text.Rect.ParentRect!);
        var size = new Vector2(word.Width, word.Height);
        float rise = word.AnchoredPosition.Y;
        foreach (var remark in SpeechBubble.Shown)
        {
            var (middle, room) = remark.Card;
            rise = RoomForWords.RiseOver(rise, page.ToLocalPoint(middle).AsVector2(), (size + room / page.WorldScale.X) / 2);
        }
        foreach (var older in _shown)
        {
            if (older == this)
                break;
            rise = RoomForWords.RiseOver(rise, page.ToLocalPoint(older.Text.Transform.Position).AsVector2(), size);
        }
        word.AnchoredPosition = new Vector2(0, rise);
    }
}
