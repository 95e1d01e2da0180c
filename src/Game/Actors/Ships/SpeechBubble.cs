using System.Numerics;
using Quennarvolt.Game.Actors.Words;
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

    /// <summary>How quickly a remark is gone when its ship leaves the picture, or others need the place.</summary>
    private const float SecondsToFallSilent = 0.15f;

    /// <summary>Largest height of the card as a share of the picture's, which matters when the camera zooms in.</summary>
    private const float HighestInPicture = 0.06f;

    /// <summary>How close the tail can get to an end of the card, as a share of its width.</summary>
    private const float TailFromEnd = 0.12f;

    private static readonly Deck<string> _goodRemarks = RemarksOf("POS");
    private static readonly Deck<string> _badRemarks = RemarksOf("NEG");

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

    /// <summary>Keeps the card off whatever else is to be read.</summary>
    public FloatingWords CardPlace = null!;

    private ActorLogicShip? _ship;
    private float _timer;

    /// <summary>Whether the ship is in the picture, and the card had room there so far.</summary>
    private bool _isReadable;

    /// <summary>Others have left no room. The remark doesn't begin again.</summary>
    private bool _isCutShort;

    static SpeechBubble()
    {
        StaticState.OnReset(_goodRemarks.Shuffle);
        StaticState.OnReset(_badRemarks.Shuffle);
    }

    public void SetUpForUse(ActorLogicShip ship, bool positive)
    {
        _ship = ship;
        _timer = 0;
        _isReadable = true;
        _isCutShort = false;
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
            ShrinkInCloseUp(camera);
            FindRoom();
        }
        if (!Fade)
            return;
        bool isToBeSeen = _isReadable && _timer < TimeLife - FadeDuration;
        float seconds = _isReadable ? FadeDuration : SecondsToFallSilent;
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isToBeSeen ? 1 : 0, Clock.UnscaledDelta / seconds);
    }

    private void Place(Transform camera)
    {
        Transform.Position = _ship!.Position + _ship.Up * YOffsetFromShip;
        var way = Transform.Position - camera.Position;
        Transform.Rotation = Rotations.Look(way, camera.Up);
        Transform.LocalScale = new Vector3(1 + (way.Length() / DistFromCamFor100PercentScale - 1) * GrowthWithDistance);
    }

    /// <summary>Draws the layout smaller within the remark, and closer to its ship, where the card would hide what the camera has zoomed in on.</summary>
    private void ShrinkInCloseUp(Camera camera)
    {
        if (!Layout)
            return;
        float pictureHeight = camera.GetHorizontalViewportSize(Transform.Position) / camera.Aspect;
        Layout.LocalScale = new Vector3(MathF.Min(1, HighestInPicture * pictureHeight / (CardSize.Y * Transform.LocalScale.X)));
    }

    private void FindRoom()
    {
        if (_isCutShort && Fade is not { Alpha: > 0 })
        {
            CardPlace.Leave();
            return;
        }
        bool isShipInView = CardPlace.SettleBeside(_ship!.Position);
        if (isShipInView)
            PointTailAtShip();
        _isReadable = isShipInView && !_isCutShort;
        _isCutShort |= _isReadable && !CardPlace.HasRoom;
    }

    private void PointTailAtShip()
    {
        if (!Tail)
            return;
        float place = Math.Clamp(0.5f - CardPlace.Aside.X, TailFromEnd, 1 - TailFromEnd);
        (Tail.AnchorMin, Tail.AnchorMax) = (Tail.AnchorMin with { X = place }, Tail.AnchorMax with { X = place });
    }

    private static Deck<string> RemarksOf(string mood) =>
        new([.. Enumerable.Range(1, RemarkCount).Select(number => $"SPEECHBUBBLE_{mood}{number:00}")]);

    private void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance?.ReturnInstance(Object.InstanceId, PooledObjectType.SPEECH_BUBBLE) != true)
            Object.Destroy();
    }
}
