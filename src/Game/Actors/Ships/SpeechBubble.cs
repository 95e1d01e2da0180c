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

    private static readonly Deck<string> _goodRemarks = RemarksOf("POS");
    private static readonly Deck<string> _badRemarks = RemarksOf("NEG");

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

    /// <summary>How far the middle of the card stands above <see cref="Layout"/>, in the same units.</summary>
    public float CardLift;

    private ActorLogicShip? _ship;
    private float _timer;

    /// <summary>Whether the ship is in the picture, and the card has room there.</summary>
    private bool _isReadable;

    /// <summary>Middle and size of the card, in shares of the picture's.</summary>
    private (Vector2 Middle, Vector2 Size) _area;

    /// <summary>How far the card stands above its usual place, as a share of the picture's height.</summary>
    private float _rise;

    static SpeechBubble()
    {
        StaticState.OnReset(_goodRemarks.Shuffle);
        StaticState.OnReset(_badRemarks.Shuffle);
    }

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
        _isReadable = true;
        _rise = 0;
        if (Fade)
            Fade.Alpha = 0;
        if (MessageText)
            MessageText!.Text = LocalisedTexts.Instance.GetString((positive ? _goodRemarks : _badRemarks).Deal()!);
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
        bool isToBeSeen = _isReadable && _timer < TimeLife - FadeDuration;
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
    /// edge of the picture it moves aside or down, so that all of it can be read while its ship is to be seen.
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
        float ceiling = SpeechCeiling.HeightIn(camera);
        _isReadable = place is { X: > 0 and < 1, Z: > 0 } && camera.WorldToViewport(_ship!.Position).Y < ceiling;
        if (place.Z <= 0)
            return;
        var up = Transform.Up * (scale * Transform.LocalScale.X);
        var centre = Transform.Position + up * CardLift;
        float middle = camera.WorldToViewport(centre).Y;
        float top = camera.WorldToViewport(centre + up * (CardSize.Y / 2)).Y;
        var size = new Vector2(card.X * scale / pictureWidth, (top - middle) * 2);
        float room = MathF.Max(0, 0.5f - size.X / 2 - EdgeOfPicture);
        float aside = Math.Clamp(place.X, 0.5f - room, 0.5f + room) - place.X;
        float highest = ceiling - size.Y / 2;
        _area = (new Vector2(place.X + aside, MathF.Min(middle, highest)), size);
        _rise = Scalars.MoveTowards(_rise, FindRoom(), RiseSpeed * Clock.UnscaledDelta);
        float height = _area.Middle.Y + _rise;
        // Of two at the top, the later one has to wait.
        _isReadable &= height < highest + size.Y / 2;
        _area.Middle.Y = MathF.Min(height, highest);
        Layout.LocalPosition = new Vector3(new Vector2(aside, _area.Middle.Y - middle) / size * CardSize * scale, 0);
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

    private static Deck<string> RemarksOf(string mood) =>
        new([.. Enumerable.Range(1, RemarkCount).Select(number => $"SPEECHBUBBLE_{mood}{number:00}")]);

    private void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance.OrNone()?.ReturnInstance(Object.InstanceId, PooledObjectType.SPEECH_BUBBLE) != true)
            Object.Destroy();
    }
}
