using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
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

    /// <summary>Largest width of a remark, as a share of the picture's. Only a camera that has zoomed in makes it any larger.</summary>
    private const float WidestInPicture = 0.42f;

    /// <summary>Pixels that a remark keeps from the sides of the window and from other remarks.</summary>
    private const float Margin = 12;

    /// <summary>How fast a remark gives way, in heights of the picture a second.</summary>
    private const float LiftEachSecond = 1;

    /// <summary>Distances before the camera at which a remark is gone, and fully visible. Any nearer it would cover the view.</summary>
    private const float GoneAtDepth = 8;
    private const float ClearAtDepth = 16;

    /// <summary>Heights in the picture up to which a remark is fully visible, and from which it is gone. Panels lie above.</summary>
    private const float ClearUpToHeight = 0.79f;
    private const float GoneFromHeight = 0.85f;

    private static readonly string[] _goodRemarks = RemarksOf("POS");
    private static readonly string[] _badRemarks = RemarksOf("NEG");

    /// <summary>All remarks in sight, the oldest first.</summary>
    private static readonly List<SpeechBubble> _shown = [];
    private static int _lastRemark;

    /// <summary>Where the player takes aim, on the screen. Remarks stay above or below it.</summary>
    public static Rect? Sight { get; set; }

    public Label? TxtMsg;
    public Graphic? ImgBg;
    public Graphic? ImgTail;
    public FadeGroup? Fade;
    public ClipPlayer? Anim;

    private ActorLogicShip? _ship;
    private float _timer;
    private float _lift;

    static SpeechBubble() =>
        StaticState.OnReset(() =>
        {
            _shown.Clear();
            _lastRemark = 0;
            Sight = null;
        });

    public void SetUpForUse(ActorLogicShip ship, bool positive)
    {
        _ship = ship;
        (_timer, _lift) = (0, 0);
        _shown.Add(this);
        // Never the last remark again: two ships that touch speak at the same time.
        int remark = _lastRemark = (_lastRemark + SharedRandom.Range(1, RemarkCount)) % RemarkCount;
        if (TxtMsg)
            TxtMsg!.Text = LocalisationFacade.Instance.GetString((positive ? _goodRemarks : _badRemarks)[remark]) ?? "";
        foreach (var part in (ReadOnlySpan<Graphic?>)[ImgBg, ImgTail])
            if (part)
                part!.Color = GlobalDefines.GetColorForAllegiance(ship.Allegiance);
        if (!Anim)
            return;
        Anim!.Rewind();
        Anim.Play();
    }

    protected override void OnLateUpdate()
    {
        _timer += Clock.UnscaledDelta;
        if (!_ship || _timer >= TimeLife)
        {
            Finish();
            return;
        }
        if (GameCameraManager.ActiveCamera.OrNone() is not { } camera)
            return;
        Transform.Position = _ship!.Position + _ship.Up * YOffsetFromShip;
        var way = Transform.Position - camera.Transform.Position;
        Transform.Rotation = Rotations.Look(way, camera.Transform.Up);
        float distance = way.Length();
        Transform.LocalScale = new Vector3(1 + (distance / DistFromCamFor100PercentScale - 1) * GrowthWithDistance);
        KeepReadable(camera);
        if (Fade)
        {
            var inPicture = camera.WorldToViewport(Fade!.Transform.Position);
            Fade.Alpha =
                Scalars.InverseLerp(GoneAtDepth, ClearAtDepth, inPicture.Z)
                * Scalars.InverseLerp(GoneFromHeight, ClearUpToHeight, inPicture.Y)
                * Scalars.InverseLerp(TimeLife, TimeLife - FadeDuration, _timer);
        }
    }

    protected override void OnDisabled() => _shown.Remove(this);

    /// <summary>Keeps the remark small enough, inside the window, and clear of older remarks.</summary>
    private void KeepReadable(Camera camera)
    {
        if (!ImgBg || !camera.IsInView(ImgBg.Transform.Position, normPadding: 1))
            return;
        float tooWide = ImgBg.Rect.GetScreenArea().Width / (Screen.Width * WidestInPicture);
        if (tooWide > 1)
            Transform.LocalScale /= tooWide;
        var area = ImgBg.Rect.GetScreenArea();
        float aside = MathF.Max(0, Margin - area.X) - MathF.Max(0, area.X + area.Width + Margin - Screen.Width);
        float up = LiftFrom(area);
        // A new remark begins at its free place. Later it moves gently when something gets into its way.
        _lift = _timer <= Clock.UnscaledDelta ? up : Scalars.MoveTowards(_lift, up, Screen.Height * LiftEachSecond * Clock.UnscaledDelta);
        float unitsPerPixel = Transform.LocalScale.X * ImgBg.Rect.Width * ImgBg.Transform.Parent!.LocalScale.X / MathF.Max(1, area.Width);
        Transform.Position += (camera.Transform.Right * aside + camera.Transform.Up * _lift) * unitsPerPixel;
    }

    private float LiftFrom(Rect area)
    {
        float up = 0;
        if (Sight is { } sight && sight.Overlaps(area))
        {
            float above = sight.Max.Y + Margin - area.Y;
            float below = sight.Y - Margin - area.Max.Y;
            // Take the shorter way out of the sight, and stay on that side.
            up = _lift < 0 || _lift == 0 && -below < above ? below : above;
        }
        foreach (var other in _shown)
        {
            if (other == this)
                break;
            if (other is { ImgBg: { } card, Fade.Alpha: > 0 } && card.Rect.GetScreenArea() is var taken && taken.Overlaps(area with { Y = area.Y + up }))
                up = taken.Max.Y + Margin - area.Y;
        }
        return up;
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
