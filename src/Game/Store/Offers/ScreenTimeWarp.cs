/*
 * Plays a timed show about a finished time warp, and closes on a tap. Show hands the warp to
 * Prepare and opens the popup; OnShowScreen then hides the stage, fills the crates and starts
 * Play. Play runs the clock, then the printers, and then waits for the player. The warp has to be
 * there before the screen is shown. OnExitScreen ends whatever still runs, since the screen can be
 * left midway.
 */
using System.Collections;
using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>Shows what a time warp has done: its hours run round the clock, then the printers catch up.</summary>
public sealed class ScreenTimeWarp : ScreenBase<ScreenTimeWarp>, IRewardingPopup
{
    private const float SecondsOfClock = 3;
    private const float SecondsOfPrinters = 3;
    private const float SecondsOfSilence = 0.5f;
    private const float SecondsOfBanner = 0.2f;
    private const float Pause = 1;
    private const int CoinsPerSecond = 50;

    /// <summary>How strongly a full hour still shines after its flash.</summary>
    private const float Afterglow = 0.4f;

    /// <summary>Only one of so many coins is heard. More sounds couldn't be told apart.</summary>
    private const int CoinsPerSound = 10;

    public SceneObject Banner = null!;
    public SceneObject Face = null!;
    public Ring Hours = null!;
    public Label TimeText = null!;

    /// <summary>Lies over the full hours. It flashes with each new one, and then goes on shining.</summary>
    public Ring Flash = null!;

    /// <summary>Waves of which one starts with each full hour.</summary>
    public ClipPlayer[] Pulses = [];
    public SceneObject Crates = null!;

    /// <summary>Says that no printer had a key.</summary>
    public SceneObject NoCrates = null!;

    /// <summary>One for each printer.</summary>
    public ScreenTimeWarpCrate[] CrateOfPrinter = [];
    public SceneObject TapToContinueText = null!;

    /// <summary>
    /// Begun by Play and ended by it after the printers. OnExitScreen ends it too, for a show that
    /// didn't get that far.
    /// </summary>
    private readonly Hush _hush = new();
    /// <summary>
    /// Null between showings, because OnExitScreen clears it. Each showing therefore needs its own
    /// Prepare.
    /// </summary>
    private TimeWarp? _warp;
    private Routine? _show;
    private AudioSource? _printing;
    /// <summary>
    /// The full segments at the last call of TurnTo, which compares against it to notice that
    /// another has filled.
    /// </summary>
    private int _hoursFull;

    protected override Action BackAction => OnTap;

    public static void Show(TimeWarp warp)
    {
        if (Instance is not { } screen)
            return;
        screen.Prepare(warp);
        screen.ShowPopupOverlay(screen);
    }

    public void Prepare(TimeWarp warp) => _warp = warp;

    public void OnTap()
    {
        // Play keeps IsIntroSequenceRunning set until its end, so a tap can't cut the show short.
        if (IsInputBlocked || IsIntroSequenceRunning)
            return;
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        foreach (var part in new[] { Banner, Face, Crates, TapToContinueText })
            part.SetActive(false);
        if (_warp is not { } warp)
        {
            Log.Error($"{LogTag}Not configured! Call {nameof(Prepare)}() before showing this screen", this);
            EndFlow();
            return;
        }
        TimeText.Text =
            warp.Duration.TotalHours.ToString("0.##", CultureInfo.CurrentCulture) + Localise("TIME_SUFFIX_HOURS").Trim().ToUpperInvariant();
        NoCrates.SetActive(!warp.DidAnyPrintersHaveKeys);
        // Crates and prints are paired by index, so the warp needs a print for each crate.
        for (int printer = 0; printer < CrateOfPrinter.Length; printer++)
            CrateOfPrinter[printer].Show(warp.Prints[printer]);
        _show = StartRoutine(Play(warp));
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        // The routine goes first, so that it can't start another sound or step after the cleanup
        // below.
        this.StopRoutine(ref _show);
        StopPrinting();
        _hush.End(SecondsOfSilence);
        _warp = null;
    }

    private IEnumerator Play(TimeWarp warp)
    {
        IsIntroSequenceRunning = true;
        _hush.Begin(SecondsOfSilence);
        yield return Wait.Seconds(Pause);
        Sounds.Play(SoundGroups.GuiWeaponMerge);
        Banner.SetActive(true);
        yield return Wait.Seconds(SecondsOfBanner);
        // Turned back before the face appears, so that the hours of an earlier showing aren't
        // seen. This also sets the count of full hours to zero, without which the first hours of
        // this run would have no pulse.
        TurnTo(0);
        Face.SetActive(true);
        yield return Wait.Seconds(Pause);
        yield return RunClock();
        yield return Wait.Seconds(Pause);
        Crates.SetActive(true);
        Sounds.Play(SoundGroups.GuiLaserTargetAcquired);
        yield return Wait.Seconds(Pause);
        // With no print in progress the crates simply stay as Show has drawn them.
        if (warp.WereAnyPrintsInProgress)
            yield return RunPrinters(warp.Duration);
        _hush.End(SecondsOfSilence);
        yield return Wait.Seconds(Pause);
        TapToContinueText.SetActive(true);
        // Has to be cleared before the call of OnTap below, which would otherwise return without
        // closing.
        IsIntroSequenceRunning = false;
        yield return Wait.While(static () => !Pointer.IsHeld);
        OnTap();
    }

    private IEnumerator RunClock()
    {
        int coins = 0;
        for (float time = 0; time < SecondsOfClock; time += Clock.Delta)
        {
            TurnTo(time / SecondsOfClock);
            // Catches up with the time, however long the frame was: at 0.1 seconds five coins are
            // due, so coins 0 to 4 have been shown. Time stays below three seconds, so there are
            // never more than 150. Coins 0, 10, 20 and so on are heard, about five a second.
            for (; coins < time * CoinsPerSecond; coins++)
                Rewards.Show(
                    RewardKind.Coins,
                    count: 1,
                    Elements.MiddleOf(Hours.Rect),
                    InitialImpulse.Small,
                    iconsHeard: coins % CoinsPerSound == 0 ? 1 : 0
                );
            yield return null;
        }
        // The loop ends before it reaches a full turn, so the last step is made here. It fills the
        // last hour and starts its pulse.
        TurnTo(1);
        // No further call of TurnTo dims the last flash, so a tween does, in the time that one
        // segment took.
        Tweening.Tween(1, 0, SecondsOfClock / Hours.Segments, Flare, new() { Owner = Object });
    }

    private IEnumerator RunPrinters(TimeSpan duration)
    {
        _printing = Sounds.PlayLoop(SoundGroups.PrinterPrinting);
        // Sounds of the printer room are silent here, so the loop plays among those of the interface.
        if (_printing)
            _printing.Group = SoundSystem.Instance!.MixerGroupGui;
        // The share of the tween becomes time in the warp: for a warp of 4 hours, the middle of
        // the tween shows the printers after 2 hours.
        yield return Tweening.Tween(
            0,
            1,
            SecondsOfPrinters,
            share => ShowPrinters(duration * share),
            new() { Owner = Object, InGameTime = true }
        );
        StopPrinting();
    }

    /// <summary>
    /// Called when the printers are done, and again on exit in case the screen closes while the
    /// loop still plays.
    /// </summary>
    private void StopPrinting()
    {
        Sounds.StopLoop(_printing);
        _printing = null;
    }

    /// <summary>
    /// Splits the turn into full segments and a rest. With 12 segments, an amount of 0.275 makes
    /// 3.3: three are full, Flash covers 0.25 of the ring, and its strength is 1 - 0.3 = 0.7. The
    /// strength is thus highest just as a segment fills, and sinks until the next one does.
    /// </summary>
    private void TurnTo(float amount)
    {
        Hours.Amount = amount;
        int full = (int)(amount * Hours.Segments);
        // Only a rise starts a pulse, and just one even if a slow frame fills several segments.
        // The players take turns by remainder, so there must be at least one.
        if (full > _hoursFull)
            Pulses[full % Pulses.Length].RewindAndPlay();
        _hoursFull = full;
        Flash.Amount = (float)full / Hours.Segments;
        Flare(1 - (amount * Hours.Segments - full));
    }

    /// <summary>
    /// The strength never falls below the afterglow, so full hours stay visible between flashes.
    /// </summary>
    private void Flare(float strength) => Flash.Color = Flash.Color.WithAlpha(MathF.Max(Afterglow, strength));

    private void ShowPrinters(TimeSpan elapsed)
    {
        foreach (var crate in CrateOfPrinter)
            crate.ShowAfter(elapsed);
    }
}
