using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A remark that pops up over a ship for a few seconds.</summary>
public sealed class SpeechBubble : Component
{
    private const float TimeLife = 4;
    private const float DistFromCamFor100PercentScale = 30;
    private const float YOffsetFromShip = 3;
    private const float GrowthWithDistance = Shares.ThreeQuarters;
    private const int RemarkCount = 10;

    private const float FadeDuration = 0.5f;

    /// <summary>Largest height of the card as a share of the picture's, which matters when the camera zooms in.</summary>
    private const float HighestInPicture = 0.06f;

    /// <summary>How far the card keeps from the left and right edges of the picture, as a share of its width.</summary>
    private const float EdgeOfPicture = 0.01f;

    /// <summary>How close the tail can get to an end of the card, as a share of its width.</summary>
    private const float TailFromEnd = 0.12f;

    /// <summary>Room that each remark has above the one below it, as a share of its height.</summary>
    private const float RoomAbove = 1.1f;

    /// <summary>How fast a remark makes room for another one, in heights of the picture a second.</summary>
    private const float RiseSpeed = 0.3f;

    private static readonly string[] _goodRemarks = RemarksOf("POS");
    private static readonly string[] _badRemarks = RemarksOf("NEG");

    /// <summary>So many other remarks come before the same one is heard again.</summary>
    private const int RemarksBetween = 4;

    private static readonly Queue<string> _heard = [];

    /// <summary>All remarks to be seen, the oldest first.</summary>
    private static readonly List<SpeechBubble> _shown = [];

    public Label? MessageText;
    public Graphic? Ground;
    public Graphic? TailPicture;
    public FadeGroup? Fade;
    public ClipPlayer? Anim;

    /// <summary>Holds all that is seen of the remark.</summary>
    public Transform? Layout;

    /// <summary>Points from the card to the ship.</summary>
    public InterfaceRect? Tail;

    /// <summary>Size of the card in units of the scene, for a remark of normal size.</summary>
    public Vector2 CardSize;

    private ActorLogicShip? _ship;
    private float _timer;
    private bool _isShipInPicture;

    /// <summary>Middle and size of the card, in shares of the picture's.</summary>
    private (Vector2 Middle, Vector2 Size) _area;

    /// <summary>How far the card stands above its usual place, as a share of the picture's height.</summary>
    private float _rise;

    static SpeechBubble() => StaticState.OnReset(_heard.Clear);

    internal static ReadOnlySpan<SpeechBubble> Shown => CollectionsMarshal.AsSpan(_shown);

    /// <summary>Middle and size of the card in the scene.</summary>
    internal (Vector3 Middle, Vector2 Size) Card =>
        Layout && Ground
            ? (Ground.Transform.Position, CardSize * (Transform.LocalScale.X * Layout.LocalScale.X))
            : (Transform.Position, Vector2.Zero);

    public void SetUpForUse(ActorLogicShip ship, bool positive)
    {
        _ship = ship;
        _timer = 0;
        _isShipInPicture = true;
        _rise = 0;
        if (Fade)
            Fade.Alpha = 0;
        if (MessageText)
            MessageText!.Text = LocalisedTexts.Instance.GetString(Choose(positive ? _goodRemarks : _badRemarks)) ?? "";
        foreach (var part in (ReadOnlySpan<Graphic?>)[Ground, TailPicture])
            if (part)
                part.Color = GameColors.OfSide(ship.Allegiance);
        if (!Anim)
            return;
        Anim.Rewind();
        Anim.Play();
    }

    protected override void OnEnabled() => _shown.Add(this);

    protected override void OnDisabled() => _shown.Remove(this);

    protected override void OnBeforeDraw()
    {
        _timer += Clock.UnscaledDelta;
        if (!_ship || _timer >= TimeLife)
        {
            Finish();
            return;
        }
        if (SceneCameras.ActiveCamera.OrNone() is { } camera)
        {
            Place(camera.Transform);
            FitIntoPicture(camera);
        }
        if (!Fade)
            return;
        bool isToBeSeen = _isShipInPicture && _timer < TimeLife - FadeDuration;
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isToBeSeen ? 1 : 0, Clock.UnscaledDelta / FadeDuration);
    }

    private void Place(Transform camera)
    {
        Transform.Position = _ship!.Position + _ship.Up * YOffsetFromShip;
        var way = Transform.Position - camera.Position;
        Transform.Rotation = Rotations.Look(way, camera.Up);
        Transform.LocalScale = new Vector3(1 + (way.Length() / DistFromCamFor100PercentScale - 1) * GrowthWithDistance);
    }

    /// <summary>
    /// Draws the layout smaller within the remark, and closer to its ship, where the card would hide what the camera has zoomed in on. At an
    /// edge of the picture it moves aside, so that all of it can be read while its ship is to be seen.
    /// </summary>
    private void FitIntoPicture(Camera camera)
    {
        if (!Layout)
            return;
        float pictureWidth = camera.GetHorizontalViewportSize(Transform.Position);
        var card = CardSize * Transform.LocalScale.X;
        float scale = MathF.Min(1, HighestInPicture * pictureWidth / camera.Aspect / card.Y);
        Layout.LocalScale = new Vector3(scale);
        var place = camera.WorldToViewport(Transform.Position);
        _isShipInPicture = place is { X: > 0 and < 1, Z: > 0 };
        if (place.Z <= 0)
            return;
        var picture = new Vector2(pictureWidth, pictureWidth / camera.Aspect);
        var size = card * scale / picture;
        float room = MathF.Max(0, 0.5f - size.X / 2 - EdgeOfPicture);
        float aside = Math.Clamp(place.X, 0.5f - room, 0.5f + room) - place.X;
        _area = (new Vector2(place.X + aside, place.Y), size);
        _rise = Scalars.MoveTowards(_rise, FindRoom(), RiseSpeed * Clock.UnscaledDelta);
        _area.Middle.Y += _rise;
        Layout.LocalPosition = new Vector3(new Vector2(aside, _rise) * picture / Transform.LocalScale.X, 0);
        PointTailAtShip(aside / size.X);
    }

    /// <summary>How far the card has to rise to hide no older one.</summary>
    private float FindRoom()
    {
        float rise = 0;
        foreach (var older in _shown)
        {
            if (older == this)
                break;
            var room = (older._area.Size + _area.Size) / 2 * RoomAbove;
            rise = RoomForWords.RiseOver(rise, older._area.Middle - _area.Middle, room);
        }
        return rise;
    }

    /// <param name="aside">How far the card has moved aside, as a share of its width.</param>
    private void PointTailAtShip(float aside)
    {
        if (!Tail)
            return;
        float place = Math.Clamp(0.5f - aside, TailFromEnd, 1 - TailFromEnd);
        (Tail.AnchorMin, Tail.AnchorMax) = (Tail.AnchorMin with { X = place }, Tail.AnchorMax with { X = place });
    }

    private static string[] RemarksOf(string mood) =>
        [.. Enumerable.Range(1, RemarkCount).Select(number => $"SPEECHBUBBLE_{mood}{number:00}")];

    private static string Choose(string[] remarks)
    {
        string remark = Array.FindAll(remarks, static remark => !_heard.Contains(remark)).GetRandom()!;
        _heard.Enqueue(remark);
        if (_heard.Count > RemarksBetween)
            _heard.Dequeue();
        return remark;
    }

    private void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance.OrNone()?.ReturnInstance(Object.InstanceId, PooledObjectType.SPEECH_BUBBLE) != true)
            Object.Destroy();
    }
}
