using System.Collections;
using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>Plays back what a time warp has done: the hours run round the clock, then the printers catch up.</summary>
public sealed class ScreenTimeWarp : ScreenBaseProject<ScreenTimeWarp>, IRewardingPopup
{
    private const float SecondsOfClock = 3;
    private const float SecondsOfPrinters = 3;
    private const float Pause = 0.5f;
    private const int CoinsPerSecond = 50;

    /// <summary>More couldn't be told apart.</summary>
    private const int CoinsPerSound = 10;

    public Ring Hours = null!;
    public Label TxtTime = null!;

    /// <summary>Lies over the hours and lights up with each that is full.</summary>
    public Ring Flash = null!;
    public SceneObject Crates = null!;

    /// <summary>By printer.</summary>
    public ScreenTimeWarpCrate[] CrateOfPrinter = [];
    public SceneObject TxtTapToContinue = null!;

    private TimeWarp? _warp;
    private Routine? _show;
    private AudioSource? _printing;

    protected override Action BackAction => OnTap;

    public void Configure(TimeWarp warp) => _warp = warp;

    /// <summary>The player has everything already, so nobody has to wait for the end.</summary>
    public void OnTap()
    {
        if (!IsInputBlocked)
            EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Crates.SetActive(false);
        TxtTapToContinue.SetActive(false);
        if (_warp is not { } warp)
            return;
        TxtTime.Text = warp.Duration.TotalHours.ToString("0.#", CultureInfo.CurrentCulture) + Localise("TIME_SUFFIX_HOURS").Trim();
        for (int printer = 0; printer < CrateOfPrinter.Length; printer++)
            CrateOfPrinter[printer].Show(warp.Prints[printer]);
        _show = StartRoutine(Play(warp));
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        this.StopCoroutine(ref _show);
        StopPrinting();
    }

    private IEnumerator Play(TimeWarp warp)
    {
        IsIntroSequenceRunning = true;
        SoundFacade.Instance.OrNone()?.PlayFanfare(GlobalDefines.AudioGroupGuiWeaponMerge, hold: SecondsOfClock);
        int coins = 0;
        for (float time = 0; time < SecondsOfClock; time += Clock.UnscaledDelta)
        {
            TurnTo(time / SecondsOfClock);
            for (; coins < time * CoinsPerSecond; coins++)
                Rewards.Show(RewardKind.Coins, Elements.MiddleOf(Hours.Rect), isHeard: coins % CoinsPerSound == 0);
            yield return null;
        }
        TurnTo(1);
        yield return Wait.RealSeconds(Pause);
        Crates.SetActive(true);
        TxtTapToContinue.SetActive(true);
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupGuiLaserTargetAcquired);
        if (warp.Prints.Any(static print => print.Key is not null && print.Left > TimeSpan.Zero))
            _printing = SoundFacade.Instance.OrNone()?.PlayLoopingSFX(GlobalDefines.AudioGroupPrinterPrinting);
        for (float time = 0; time < SecondsOfPrinters; time += Clock.UnscaledDelta)
        {
            ShowPrinters(warp.Duration * (time / SecondsOfPrinters));
            yield return null;
        }
        ShowPrinters(warp.Duration);
        StopPrinting();
        IsIntroSequenceRunning = false;
    }

    private void StopPrinting()
    {
        SoundFacade.Instance.OrNone()?.StopLoopingAudioByAudioSource(_printing);
        _printing = null;
    }

    private void TurnTo(float amount)
    {
        Hours.Amount = amount;
        float full = MathF.Floor(amount * Hours.Segments);
        Flash.Amount = full / Hours.Segments;
        Flash.Color = Flash.Color.WithAlpha(amount < 1 ? 1 - (amount * Hours.Segments - full) : 0);
    }

    private void ShowPrinters(TimeSpan elapsed)
    {
        foreach (var crate in CrateOfPrinter)
            crate.ShowAfter(elapsed);
    }
}
