using System.Collections;
using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Ui.Screens;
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
    private const float FadeSeconds = 0.5f;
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
        StartRoutine(Play(warp));
    }

    private IEnumerator Play(TimeWarp warp)
    {
        IsIntroSequenceRunning = true;
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupGuiWeaponMerge);
        SoundFacade.Instance.OrNone()?.DipVolume(SoundFacade.Group.MusicMaster, volumeMulti: 0, FadeSeconds, SecondsOfClock, FadeSeconds);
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
        for (float time = 0; time < SecondsOfPrinters; time += Clock.UnscaledDelta)
        {
            ShowPrinters(warp.Duration * (time / SecondsOfPrinters));
            yield return null;
        }
        ShowPrinters(warp.Duration);
        IsIntroSequenceRunning = false;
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
