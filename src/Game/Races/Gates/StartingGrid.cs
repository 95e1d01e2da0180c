using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>
/// The starting places of both ships, and the camera that introduces them. Its clips follow one another: the introduction, the
/// moment to get ready, and the countdown with the launch.
/// </summary>
public sealed class StartingGrid : RaceLine
{
    public const string Intro = "Intro";
    public const string Prepare = "Prepare";
    public const string Countdown = "Countdown";

    /// <summary>How far shadows reach while the ships are seen from near. The shorter that is, the finer the shadows are.</summary>
    private const float ShadowDistance = 25;

    /// <summary>The places of the player and of the opponent.</summary>
    public Transform[] Positions = [];

    public GameCamera? IntroCam;
    public ClipPlayer? IntroCamAnim;

    /// <summary>Shows the opponent in one part of the window while <see cref="IntroCam"/> shows the player in the other.</summary>
    public GameCamera? VersusCam;
    public ClipPlayer? VersusCamAnim;

    public RaceIntroAnimationEvents? RaceIntroAnimationEvents;

    public CountdownBoard? CountdownBoard;

    public bool IsIntroRunning => IntroCamAnim.OrNone()?.IsPlayingClip(Intro) == true;

    /// <summary>Shows the grid in a clip of its cameras. False if it has none.</summary>
    public bool Play(string clip)
    {
        if (!IntroCam || !IntroCamAnim)
            return false;
        SceneCameras.Instance?.Object.SetActive(false);
        IntroCam.Object.SetActive(true);
        SoundSystem.ListenerTarget = IntroCam.Transform;
        ViewEffects.ShadowDistance = ShadowDistance;
        Begin(clip, IntroCamAnim);
        if (!VersusCam || !VersusCamAnim)
            return true;
        VersusCam.Object.SetActive(VersusCamAnim.Has(clip));
        if (VersusCam.Object.IsActive)
            Begin(clip, VersusCamAnim);
        return true;
    }

    /// <summary>Begins a clip, and takes its first pose at once.</summary>
    private static void Begin(string clip, ClipPlayer clips)
    {
        clips.Rewind(clip);
        clips.Play(clip);
        clips.Sample();
    }

    /// <summary>Ends the introduction at once, in its last picture.</summary>
    public void SkipIntroSequence()
    {
        if (!IsIntroRunning)
            return;
        foreach (var clips in (ReadOnlySpan<ClipPlayer?>)[IntroCamAnim, VersusCamAnim.OrNone()])
        {
            clips?.Sample(atEnd: true);
            clips?.Stop();
        }
        RaceIntroAnimationEvents.OrNone()?.TriggerRemainingEvents();
    }

    /// <param name="seconds">Seconds until the start; null for the time between races.</param>
    public void ShowCount(int? seconds) => CountdownBoard.OrNone()?.Show(seconds);

    public void ShakeCamera() => IntroCam.OrNone()?.Shake(0.1f, 0.6f, 4);

    public void DisableIntroCam()
    {
        IntroCam.OrNone()?.Object.SetActive(false);
        VersusCam.OrNone()?.Object.SetActive(false);
        EndClosePicture();
    }

    protected override void OnDestroyed() => EndClosePicture();

    private static void EndClosePicture()
    {
        SoundSystem.ListenerTarget = null;
        ViewEffects.ShadowDistance = ViewEffects.UsualShadowDistance;
    }

    /// <summary>Turns the name plates with the ships on the grid. While the cameras share the window, each plate is only seen in the picture of its ship.</summary>
    protected override void OnLateUpdate()
    {
        if (RaceSession.Round is not { } round)
            return;
        bool isOnGrid = IntroCam && IntroCam.Object.IsActiveInHierarchy;
        bool isVersus = VersusCam && VersusCam.Object.IsActiveInHierarchy && VersusCam.Camera.IsEnabled;
        Direct(round.PlayerShip, isVersus ? IntroCam : null);
        Direct(round.OpponentShip, isVersus ? VersusCam : null);

        void Direct(ActorLogicShip? ship, GameCamera? seenBy)
        {
            if (ship.OrNone()?.Marker is { } marker)
                (marker.SeenBy, marker.RotatesWithShip) = (seenBy.OrNone()?.Camera, isOnGrid);
        }
    }
}
