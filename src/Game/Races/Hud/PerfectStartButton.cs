using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>
/// Launches the player's ship. A ring closes with the countdown, and the button lights up in the last moment, when a launch is
/// perfect. A word tells how good the launch was. If the player waits too long, the ship launches by itself.
/// </summary>
public sealed class PerfectStartButton : Component
{
    private const float CountdownTime = 2.8f;

    /// <summary>Seconds before the end of the button's countdown from which it can be pressed.</summary>
    private const float LaunchTime = 0.2f;
    private const float AutoLaunchSeconds = 7;

    public ThumbButton LaunchButton = null!;
    public FadeGroup Fade = null!;
    public Ring Countdown = null!;

    /// <summary>The perfect moment on the ring, with the marker that runs towards it. Hidden once that moment is over.</summary>
    public SceneObject Aim = null!;
    public InterfaceRect Marker = null!;

    /// <summary>Shows which key launches.</summary>
    public SceneObject Key = null!;

    /// <summary>The face of the button, drawn for each state.</summary>
    public DrawnElement Face = null!;

    /// <summary>
    /// Plays the clips "In", "Tick", "Shake", "Pulse" until the player launches, and "Launch", in which the button leaves.
    /// </summary>
    public ClipPlayer Movement = null!;

    /// <summary>The word that tells how good the launch was, or that it is too early to press.</summary>
    public DrawnElement Verdict = null!;
    public ClipPlayer VerdictMovement = null!;

    /// <summary>Tells when to press the button. Drawn for each state.</summary>
    public DrawnElement Hint = null!;

    private static readonly Saved<bool> _knowsStart = Saved.Bool("RACE_KNOWS_START");

    private float _time;

    /// <summary>Seconds left of the button's own countdown, which keeps it closed.</summary>
    private float _countdownTime;
    private int _count;

    public enum State
    {
        Hidden,

        /// <summary>It is too early to press the button.</summary>
        Waiting,
        TooEarly,
        Perfect,
        TooLate,
        Launched,
    }

    public State Current { get; private set; }

    /// <summary>The state in which the player has last pressed the button.</summary>
    public State Moment { get; private set; }

    public static float SecondsLate => RaceSession.Round?.SecondsLate ?? 0;

    /// <summary>Whether the ship has launched by itself, because nobody has pressed the button.</summary>
    public bool HasLeftAlone { get; private set; }

    /// <summary>Whether the ship leaves the grid with the rival's, as far as anybody can see.</summary>
    public static bool IsGoodStart => SecondsLate < Round.GoodStartSeconds;

    /// <summary>Name of the ship that waits for its launch.</summary>
    public static string ShipName => RaceSession.Round?.PlayerShip?.ShipData?.DisplayName ?? "";

    /// <summary>The hint that helps at this moment; none for players who have started in time before.</summary>
    public string? HintKey =>
        _knowsStart.Value ? null
        : Current is State.Waiting or State.TooEarly ? "UI.RACE.LAUNCH_WHEN"
        : Current == State.TooLate ? "UI.RACE.LAUNCH_NOW"
        : null;

    private bool CanLaunch => _countdownTime < LaunchTime;

    /// <summary>Closes the button until its countdown is nearly over. It runs in game time, even where the track's clock is slower.</summary>
    public void StartCountdown() => _countdownTime = CountdownTime;

    protected override void OnCreated() => LaunchButton.Pressed += OnPressed;

    protected override void OnEnabled()
    {
        Verdict.Object.SetActive(false);
        Hide();
    }

    protected override void OnUpdate()
    {
        if (RaceSession.Round is not { } round)
        {
            Hide();
            return;
        }
        _time += Clock.Delta;
        _countdownTime -= Clock.Delta;
        switch (Current)
        {
            case State.Hidden when round is { SecondsToStart: > 0, PlayerLaunched: false }:
                Appear();
                break;
            case State.Hidden:
                break;
            case State.Launched when !Movement.IsPlaying:
                Hide();
                break;
            case State.Launched:
                break;
            // A developer has decided the race meanwhile.
            case var _ when round.PlayerLaunched:
                Hide();
                break;
            default:
                Count(round);
                break;
        }
    }

    private State MomentIn(Round round) =>
        round switch
        {
            _ when !CanLaunch => State.Waiting,
            { IsPerfectMoment: true } => State.Perfect,
            { SecondsToStart: > 0 } => State.TooEarly,
            _ => State.TooLate,
        };

    private void Count(Round round)
    {
        var moment = MomentIn(round);
        if (moment != Current)
        {
            SwitchTo(moment);
            // Nobody is told to wait any longer.
            if (moment is State.Perfect or State.TooLate)
                Verdict.Object.SetActive(false);
            if (moment == State.Perfect)
                Movement.RewindAndPlay("Pulse");
        }
        HasLeftAlone = _time > AutoLaunchSeconds;
        if (HasLeftAlone)
            Launch(round);
        else
            ShowCountdown(round.SecondsToStart ?? 0);
    }

    private void Appear()
    {
        _time = 0;
        StartCountdown();
        Fade.TakesTouches = true;
        LaunchButton.Object.SetActive(true);
        Key.SetActive(true);
        SwitchTo(State.Waiting);
        Movement.RewindAndPlay("In");
        Sounds.Play(SoundGroups.GuiLaserTargetAcquired);
    }

    private void Hide()
    {
        Current = State.Hidden;
        LaunchButton.Object.SetActiveIfChanged(false);
    }

    private void OnPressed()
    {
        if (Current is State.Hidden or State.Launched || RaceSession.Round is not { } round)
            return;
        if (MomentIn(round) != State.Waiting)
        {
            Launch(round);
            return;
        }
        Judge(State.Waiting);
        Movement.RewindAndPlay("Shake");
        Haptics.DoHaptic(HapticType.MediumImpact);
    }

    private void Launch(Round round)
    {
        // The weapon's button comes up at the same place.
        Fade.TakesTouches = false;
        Key.SetActive(false);
        Judge(MomentIn(round));
        _knowsStart.Value |= Moment != State.TooLate || IsGoodStart;
        round.Launch();
        SwitchTo(State.Launched);
        Movement.RewindAndPlay("Launch");
    }

    /// <summary>Tells the player how good the moment was.</summary>
    private void Judge(State moment)
    {
        Moment = moment;
        Verdict.Object.SetActive(true);
        Verdict.Redraw();
        VerdictMovement.RewindAndPlay();
    }

    private void SwitchTo(State state)
    {
        Current = state;
        Face.Redraw();
        Hint.Redraw();
        Aim.SetActiveIfChanged((state == State.Launched ? Moment : state) != State.TooLate);
    }

    private void ShowCountdown(float secondsLeft)
    {
        float passed = 1 - secondsLeft / Round.CountdownSeconds;
        Countdown.Amount = passed;
        Marker.LocalRotation = Rotations.Euler(0, 0, -passed * 360);
        int count = (int)MathF.Ceiling(secondsLeft);
        if (count < _count && Current == State.Waiting && !Movement.IsPlaying)
            Movement.RewindAndPlay("Tick");
        _count = count;
    }
}
