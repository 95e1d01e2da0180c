using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Races.Filming;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>The gate at the end of a race, which the ships smash, and the camera that waits behind it.</summary>
public sealed class FinishLine : RaceLine
{
    private const float CheerInSeconds = 1;
    private const float CheerOutSeconds = 5;
    private const int LongestPoints = 12;

    /// <summary>Share of the window's width that the points may take.</summary>
    private const float WidestBanner = 0.94f;

    public FinishCamera? Camera;
    public HexGate? Gate;

    /// <summary>Sparks where a ship first hits the gate.</summary>
    public ParticleSystem? HitPFX;

    /// <summary>Confetti that flies as the ships come.</summary>
    public ParticleSystem[] CheerPFX = [];

    public Label? PointsBannerText;

    /// <summary>The banner with the points.</summary>
    public ColoredShape? PointsBackgroundPicture;

    /// <summary>Keeps the banner below the interface.</summary>
    public FloatingWords? PointsPlace;

    /// <summary>The points on the banner; null for an empty one.</summary>
    private int? _points;

    private AudioSource? _cheer;
    private float _cheerVolume;

    /// <summary>Raised when the first ship comes close, with the distance that the player has flown.</summary>
    public static event Action<float>? Approached;

    public bool IsEndSequencePlaying { get; private set; }

    public void PlayEndSequence(ActorLogicShip player, ActorLogicShip opponent)
    {
        if (IsEndSequencePlaying)
            return;
        IsEndSequencePlaying = true;
        Approached.Raise(player.DistTravelled);
        BeginCheer();
        Gate.OrNone()?.AwaitShips(player, opponent);
        foreach (var confetti in CheerPFX)
            confetti.Restart();
        if (!Camera)
            return;
        Camera.Await(player, opponent);
        Camera.Object.SetActive(true);
        SoundSystem.ListenerTarget = Camera.Transform;
        SceneCameras.Instance?.Object.SetActive(false);
    }

    public void StopEndSequence()
    {
        if (!IsEndSequencePlaying)
            return;
        IsEndSequencePlaying = false;
        ShowBanner(false);
        Gate.OrNone()?.AwaitShips();
        Camera.OrNone()?.Object.SetActive(false);
        SoundSystem.ListenerTarget = null;
        SceneCameras.Instance?.Object.SetActive(true);
    }

    /// <summary>Puts the gate together again for the next race.</summary>
    public void Prepare()
    {
        StopEndSequence();
        Gate.OrNone()?.Mend();
        AwaitHit();
        _points = null;
        if (PointsBannerText)
            PointsBannerText.Text = "";
    }

    /// <summary>Lets the gate flash in the winner's colour.</summary>
    public void Celebrate(bool isPlayer) => Gate.OrNone()?.Flash(GameColors.OfSide(isPlayer));

    public void ShowPoints(int points, Color color)
    {
        if (!PointsBannerText || _points == points)
            return;
        _points = points;
        Span<char> text = stackalloc char[LongestPoints];
        text.TryWrite($"+{points}", out int length);
        PointsBannerText!.SetText(text[..length]);
        ShowBanner(IsEndSequencePlaying);
        var style = PointsBannerText.Style;
        if (style.Paint.GlowColor == color)
            return;
        PointsBannerText.Style = style with { Paint = style.Paint with { GlowColor = color } };
        PointsBannerText.Color = Color.Lerp(color, Color.White, Shares.Half);
        PointsBackgroundPicture.OrNone()?.SetColor(color);
    }

    protected override void OnDestroyed() => StopCheer();

    protected override void OnLateUpdate() => FadeCheer();

    protected override void OnBeforeDraw()
    {
        if (PointsPlace.OrNone() is not { Object.IsActive: true } place)
            return;
        TurnBanner();
        FitBanner(place.Rect);
        place.SettleBeside((Gate.OrNone()?.Transform ?? Transform).Position);
    }

    /// <summary>Shows or hides the banner. It shines through everything, so it has to be gone when the winner flies on.</summary>
    private void ShowBanner(bool isShown) => PointsBackgroundPicture.OrNone()?.Object.SetActive(isShown);

    /// <summary>Turns the banner to the camera, which may be on either side of the gate.</summary>
    private void TurnBanner()
    {
        if (
            PointsBackgroundPicture.OrNone()?.Transform is not { Parent: { } place } banner
            || SceneCameras.ActiveCamera.OrNone() is not { } camera
        )
            return;
        bool isBehind = place.ToLocalPoint(camera.Transform.Position).Z > 0;
        banner.LocalEuler = new Vector3(0, isBehind ? 180 : 0, 0);
    }

    /// <summary>Makes the banner small enough for the window: when the first ship comes in, the camera still has a long lens.</summary>
    private static void FitBanner(InterfaceRect banner)
    {
        banner.LocalScale = Vector3.One;
        banner.LocalScale = new Vector3(MathF.Min(1, WidestBanner * Screen.Width / banner.GetScreenArea().Width));
    }

    private void BeginCheer()
    {
        if (_cheer || Sounds.PlayLoop(SoundGroups.CrowdCheerLoop, Transform).OrNone() is not { } cheer)
            return;
        (_cheer, _cheerVolume) = (cheer, cheer.Volume);
        cheer.Volume = 0;
    }

    /// <summary>Lets the crowd's cheer rise as the ships come, and fade slowly afterwards.</summary>
    private void FadeCheer()
    {
        if (_cheer.OrNone() is not { } cheer)
            return;
        var (goal, seconds) = IsEndSequencePlaying ? (_cheerVolume, CheerInSeconds) : (0, CheerOutSeconds);
        cheer.Volume = Scalars.MoveTowards(cheer.Volume, goal, _cheerVolume * Clock.UnscaledDelta / seconds);
        if (cheer.Volume <= 0 && !IsEndSequencePlaying)
            StopCheer();
    }

    private void StopCheer()
    {
        Sounds.StopLoop(_cheer);
        _cheer = null;
    }

    /// <summary>Prepares the crash of the first ship into the gate. The second one flies through what is left.</summary>
    private void AwaitHit()
    {
        if (Gate.OrNone() is not { } gate)
            return;
        gate.Hit.ClearNext();
        gate.Hit.AddNext(Smash);
    }

    private void Smash(Vector3 place, Vector3 direction)
    {
        if (HitPFX)
        {
            HitPFX.Transform.SetPose(place, Rotations.Look(direction, Vector3.UnitY));
            HitPFX.Restart();
        }
        Camera.OrNone()?.Shake();
        Sounds.FadeMusicOut(0.1f);
        Sounds.Play(SoundGroups.SmashFinishLine);
        Haptics.DoVibrate();
    }
}
