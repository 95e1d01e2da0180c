using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>
/// Launches the player's ship. Its ring closes with the countdown, and in the last moment of that a launch is perfect: then it
/// lights up. Whoever misses the moment is told how, and who waits too long is sent off.
/// </summary>
public sealed class PerfectStartButton : Component
{
    /// <summary>It can be pressed from so many seconds before the start on.</summary>
    private const float OpensBefore = 0.4f;
    private const float AutoLaunchSeconds = 7;

    public ThumbButton BtnLaunch = null!;
    public FadeGroup Fade = null!;
    public Ring Countdown = null!;

    /// <summary>The perfect moment on the ring, and the marker that runs towards it. Both are gone when it is.</summary>
    public SceneObject Aim = null!;
    public InterfaceRect Marker = null!;

    /// <summary>Which key launches.</summary>
    public SceneObject Key = null!;

    /// <summary>Drawn for each state.</summary>
    public DrawnElement Face = null!;

    /// <summary>With the clips "In", "Tick", "Shake" and "Launch", with which it leaves.</summary>
    public ClipPlayer Movement = null!;

    /// <summary>What the launch was like, in a word that is drawn for it.</summary>
    public DrawnElement Verdict = null!;
    public ClipPlayer VerdictMovement = null!;

    private float _time;
    private int _count;

    public enum State
    {
        Hidden,

        /// <summary>It can't be pressed yet.</summary>
        Waiting,
        TooEarly,
        Perfect,
        TooLate,
        Launched,
    }

    public State Current { get; private set; }

    /// <summary>When the player launched.</summary>
    public State Moment { get; private set; }

    /// <summary>Of the ship that waits to be launched.</summary>
    public static string ShipName =>
        ControllerRace.ChallengeBehaviour.OrNone()?.PlayerShip.OrNone()?.ShipData?.DisplayName ?? "";

    protected override void OnCreated() => BtnLaunch.Pressed += OnPressed;

    protected override void OnEnabled()
    {
        Verdict.Object.SetActive(false);
        Hide();
    }

    protected override void OnUpdate()
    {
        if (ControllerRace.ChallengeBehaviour.OrNone() is not { } challenge)
        {
            Hide();
            return;
        }
        _time += Clock.Delta;
        switch (Current)
        {
            case State.Hidden when challenge is { SecondsToStart: > 0, PlayerLaunched: false }:
                Appear();
                break;
            case State.Hidden:
                break;
            case State.Launched when !Movement.IsPlaying:
                Hide();
                break;
            case State.Launched:
                break;
            default:
                Count(challenge);
                break;
        }
    }

    private static State MomentIn(ChallengeBehaviour challenge) =>
        challenge switch
        {
            { IsPerfectMoment: true } => State.Perfect,
            { SecondsToStart: > OpensBefore } => State.Waiting,
            { SecondsToStart: > 0 } => State.TooEarly,
            _ => State.TooLate,
        };

    private void Count(ChallengeBehaviour challenge)
    {
        var moment = MomentIn(challenge);
        if (moment != Current)
            SwitchTo(moment);
        if (_time > AutoLaunchSeconds)
            Launch(challenge);
        else
            ShowCountdown(challenge.SecondsToStart ?? 0);
    }

    private void Appear()
    {
        _time = 0;
        Fade.TakesTouches = true;
        BtnLaunch.Object.SetActive(true);
        Key.SetActive(true);
        SwitchTo(State.Waiting);
        Movement.RewindAndPlay("In");
        Sounds.Play(GlobalDefines.AudioGroupGuiLaserTargetAcquired);
    }

    private void Hide()
    {
        Current = State.Hidden;
        BtnLaunch.Object.SetActiveIfChanged(false);
    }

    private void OnPressed()
    {
        if (Current is State.Hidden or State.Launched || ControllerRace.ChallengeBehaviour.OrNone() is not { } challenge)
            return;
        if (MomentIn(challenge) != State.Waiting)
        {
            Launch(challenge);
            return;
        }
        Movement.RewindAndPlay("Shake");
        HapticManager.DoHaptic(HapticType.MediumImpact);
    }

    private void Launch(ChallengeBehaviour challenge)
    {
        // The weapon's button comes up under it.
        Fade.TakesTouches = false;
        Key.SetActive(false);
        Moment = MomentIn(challenge);
        challenge.Launch();
        Verdict.Object.SetActive(true);
        Verdict.Redraw();
        VerdictMovement.RewindAndPlay();
        SwitchTo(State.Launched);
        Movement.RewindAndPlay("Launch");
    }

    private void SwitchTo(State state)
    {
        Current = state;
        Face.Redraw();
        Aim.SetActiveIfChanged((state == State.Launched ? Moment : state) != State.TooLate);
    }

    private void ShowCountdown(float secondsLeft)
    {
        float passed = 1 - secondsLeft / ChallengeBehaviour.CountdownSeconds;
        Countdown.Amount = passed;
        Marker.LocalRotation = Rotations.Euler(0, 0, -passed * 360);
        int count = (int)MathF.Ceiling(secondsLeft);
        if (count < _count && Current == State.Waiting && !Movement.IsPlaying)
            Movement.RewindAndPlay("Tick");
        _count = count;
    }
}
