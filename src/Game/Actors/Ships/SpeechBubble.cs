using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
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

    /// <summary>Height of a remark, as a share of the picture's, beyond which it would hide the race: a camera has zoomed in on its ship from afar.</summary>
    private const float TooHighInPicture = 0.08f;

    private static readonly string[] _goodRemarks = RemarksOf("POS");
    private static readonly string[] _badRemarks = RemarksOf("NEG");

    public Label? TxtMsg;
    public Graphic? ImgBg;
    public Graphic? ImgTail;
    public FadeGroup? Fade;
    public ClipPlayer? Anim;

    private ActorLogicShip? _ship;
    private float _timer;

    public void SetUpForUse(ActorLogicShip ship, bool positive)
    {
        _ship = ship;
        _timer = 0;
        if (Fade)
            Fade!.Alpha = 0;
        if (TxtMsg)
            TxtMsg!.Text = LocalisationFacade.Instance.GetString((positive ? _goodRemarks : _badRemarks).GetRandom()!) ?? "";
        foreach (var part in (ReadOnlySpan<Graphic?>)[ImgBg, ImgTail])
            if (part)
                part!.Color = GlobalDefines.GetColorForAllegiance(ship.Allegiance);
        if (!Anim)
            return;
        Anim!.Rewind();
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
        if (GameCameraManager.ActiveCamera.OrNone() is { } camera)
            Place(camera.Transform);
        if (!Fade)
            return;
        bool isRead = _timer < TimeLife - FadeDuration;
        bool isInTheWay = ImgBg.OrNone()?.Rect.GetScreenArea().Height > Screen.Height * TooHighInPicture;
        Fade!.Alpha = isInTheWay ? 0 : Scalars.MoveTowards(Fade.Alpha, isRead ? 1 : 0, Clock.UnscaledDelta / FadeDuration);
    }

    private void Place(Transform camera)
    {
        Transform.Position = _ship!.Position + _ship.Up * YOffsetFromShip;
        var way = Transform.Position - camera.Position;
        Transform.Rotation = Rotations.Look(way, camera.Up);
        Transform.LocalScale = new Vector3(1 + (way.Length() / DistFromCamFor100PercentScale - 1) * GrowthWithDistance);
    }

    private static string[] RemarksOf(string mood) =>
        [.. Enumerable.Range(1, RemarkCount).Select(number => $"SPEECHBUBBLE_{mood}{number:00}")];

    private void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance.OrNone()?.ReturnInstance(Object.InstanceId, PooledObjectType.SPEECH_BUBBLE) != true)
            Object.Destroy();
    }
}
