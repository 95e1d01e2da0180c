using System.Collections;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>The way from the introduction of the racers over the countdown to the launch.</summary>
public sealed partial class Round
{
    public const float CountdownSeconds = 3;

    /// <summary>Seconds before the start within which a launch is perfect.</summary>
    public const float PerfectStartSeconds = 0.2f;

    /// <summary>Seconds after the signal within which a launch costs next to nothing: nobody sees that the rival was earlier.</summary>
    public const float GoodStartSeconds = 0.2f;

    /// <summary>Seconds for the speaker to tell the racers to get ready.</summary>
    public const float PrepareSeconds = 2.6f;
    private const float SecondEngineDelay = 0.25f;

    private Intro _intro;

    private enum Intro
    {
        Racers,
        Ready,
        Prepare,
        Countdown,
    }

    /// <summary>Seconds until the start: null before the countdown, and 0 once the race is on.</summary>
    public float? SecondsToStart =>
        State switch
        {
            RoundState.Inactive => null,
            RoundState.Intro => _intro == Intro.Countdown ? MathF.Max(0, CountdownSeconds - _timeInState) : null,
            _ => 0,
        };

    /// <summary>Raised when the racers have been introduced, so that the countdown can begin.</summary>
    public event Action? CountdownReady;

    /// <summary>Whether the countdown waits, such as for a lesson.</summary>
    public bool DoWaitOnCountdown { get; set; }

    /// <summary>Whether a launch at this moment would be perfect.</summary>
    public bool IsPerfectMoment => SecondsToStart is > 0 and < PerfectStartSeconds;

    /// <inheritdoc cref="PerfectStart.IsPlayers"/>
    public bool PerfectPlayer
    {
        get => _contest is { Start.IsPlayers: true };
        set => _contest?.Start.IsPlayers = value;
    }

    /// <inheritdoc cref="PerfectStart.IsRivals"/>
    public bool PerfectOpponent
    {
        get => _contest is { Start.IsRivals: true };
        set => _contest?.Start.IsRivals = value;
    }

    private int CountDownInt => (int)MathF.Ceiling(SecondsToStart ?? 0);

    /// <summary>Lets the player's ship leave the grid as soon as the race is on.</summary>
    /// <returns>Whether the launch was perfect.</returns>
    public bool Launch()
    {
        Log.Info($"{LogTag}Launched {(SecondsToStart is { } left ? $"{left:0.000} s before the start" : "before the countdown")}");
        PlayerLaunched = true;
        PerfectPlayer |= IsPerfectMoment;
        return PerfectPlayer;
    }

    /// <summary>Ends the introduction of the racers. The call to get ready can't be skipped.</summary>
    public void SkipIntro()
    {
        if (State == RoundState.Intro && _intro == Intro.Racers)
            StartingGrid!.SkipIntroSequence();
    }

    private void BeginIntro()
    {
        _intro = Intro.Racers;
        DoWaitOnCountdown = false;
        if (StartingGrid!.RaceIntroAnimationEvents.OrNone() is { } events)
        {
            events.Reset();
            events.Happened -= HandleIntroEvent;
            events.Happened += HandleIntroEvent;
        }
        StartingGrid.ShowCount(null);
        StartingGrid.Play(StartingGrid.Intro);
        _music.Begin();
    }

    private void Count()
    {
        Sounds.Play(CountDownInt > 0 ? SoundGroups.CountdownBeep : SoundGroups.CountdownGo);
        StartingGrid!.ShowCount(CountDownInt);
        Haptics.DoHaptic(HapticType.MediumImpact);
    }

    private void GoOnWithIntro()
    {
        switch (_intro)
        {
            case Intro.Racers when !StartingGrid!.IsIntroRunning:
                SwitchToIntro(Intro.Ready);
                ShowPilots(false);
                _music.Pause();
                CountdownReady.Raise();
                break;
            case Intro.Ready when !DoWaitOnCountdown:
                if (StartingGrid!.Play(StartingGrid.Prepare))
                {
                    Sounds.Play(SoundGroups.VoPrepareToRace);
                    SwitchToIntro(Intro.Prepare);
                }
                else
                {
                    StartCountdown();
                }
                break;
            case Intro.Prepare when _timeInState >= PrepareSeconds:
                StartCountdown();
                break;
            case Intro.Countdown when _timeInState >= CountdownSeconds:
                StartRace();
                break;
        }
    }

    private void StartCountdown()
    {
        StartingGrid!.Play(StartingGrid.Countdown);
        SwitchToIntro(Intro.Countdown);
        Count();
    }

    private void SwitchToIntro(Intro intro)
    {
        _intro = intro;
        _timeInState = 0;
    }

    private void StartRace()
    {
        SwitchToState(RoundState.Racing);
        _music.GoOn();
        Sounds.Play(SoundGroups.EngineExplosion);
        Haptics.DoVibrate();
        Sounds.StopLoops(SoundGroups.RaceIntroPowerUp);
        StartingGrid!.ShakeCamera();
        SwitchToThrusters(PlayerShip);
        SwitchToThrusters(OpponentShip);
    }

    private void HandleIntroEvent(RaceIntroAnimationEvents.IntroEvent happened)
    {
        if (happened == RaceIntroAnimationEvents.IntroEvent.ShowIcons)
            ShowPilots(true);
        else if (State == RoundState.Intro)
            StartRoutine(FireEngines());
    }

    private IEnumerator FireEngines()
    {
        if (PlayerShip is { } player)
            Sounds.PlayLoop(SoundGroups.RaceIntroPowerUp, player.TargetTrans);
        FireEngines(PlayerShip);
        yield return Wait.Seconds(SecondEngineDelay);
        FireEngines(OpponentShip);
    }

    private static void FireEngines(ActorLogicShip? ship)
    {
        if (!ship)
            return;
        ship.ActorDataShip.SetFlagShip(ShipFlags.EnginesOn, true);
        Sounds.Play(SoundGroups.EngineIgniteLong, ship.Position);
        Haptics.DoVibrate();
    }

    private static void SwitchToThrusters(ActorLogicShip? ship)
    {
        if (!ship)
            return;
        var data = ship.ActorDataShip;
        data.SetFlagShip(ShipFlags.EnginesOn, false);
        data.SetFlagShip(ShipFlags.ThrustersOn, true);
        data.SetFlagShip(ShipFlags.HeatHazeOn, false);
    }

    private void ShowPilots(bool isShown)
    {
        PlayerShip?.Marker?.IsShown = isShown;
        OpponentShip?.Marker?.IsShown = isShown;
    }
}
