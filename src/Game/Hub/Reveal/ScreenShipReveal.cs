using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Reveal;

/// <summary>
/// Shows a ship that the player has built for the first time, until the player sends it to the track. The clock of this screen
/// moves the stage over the track and everything on the page.
/// </summary>
public sealed class ScreenShipReveal : ScreenBaseProject<ScreenShipReveal>
{
    /// <summary>Seconds until the ship is complete, until its name and values appear, and until it can start.</summary>
    public const float Finished = 1.1f;
    public const float Named = 1.5f;
    public const float Valued = 1.65f;
    public const float Ready = 1.9f;

    /// <summary>Seconds after the player's tap at which the ship, having turned round on the spot, flies off.</summary>
    public const float TakesOff = 0.28f;

    /// <summary>How long the button says that the ship is on its way.</summary>
    public const float LaunchedSeconds = 1.5f;

    private const float Gone = 1.65f;
    private const string DebugLogPrefix = "ControllerShipReveal - ";
    private const float MusicCrossfade = 0.5f;
    private const float CountSeconds = 0.5f;
    private const float StatStagger = 0.08f;

    public ShipInfoHeader ShipInfoHeader = null!;
    public Label TxtEarnings = null!;
    public Button BtnLaunch = null!;

    /// <summary>The ship's name on the button.</summary>
    public Label TxtModel = null!;

    /// <summary>One for each <see cref="ShipStat"/>.</summary>
    public ShipInfoPopupStat[] Stats = [];

    private SoundFacadeGroupSettings.VolumeMultiplier? _musicVolumeMultiplier;
    private Stage _stage = Stage.Done;

    private enum Stage
    {
        SetUp,
        Reveal,
        WaitForPrompt,
        Exit,
        Done,
    }

    public Ship? Ship { get; private set; }

    /// <summary>Seconds since the reveal began or, if the player has sent the ship out, since then.</summary>
    public float Seconds { get; private set; }

    public bool IsLaunched => _stage is Stage.Exit or Stage.Done;

    /// <summary>Chooses one of the ship's ways off the stage, from 0 up to 1.</summary>
    public float WayOut { get; private set; }

    public override bool ContinuesView => true;

    public bool CanLaunch => _stage == Stage.WaitForPrompt;

    protected override Action BackAction => OnBtnContinue;

    public void OnBtnContinue()
    {
        if (!CanLaunch)
            return;
        SwitchTo(Stage.Exit);
        Seconds = 0;
        WayOut = SharedRandom.Value;
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        HubMoments.Add(HubMoment.NewShip, IsDue, () => Facades<ScreenFacade>.Instance.ShowScreen(this));
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        AddLayer(ScreenLayerStatsPanel.Instance);
        AddLayer(ScreenLayerReward.Instance);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Seconds = 0;
        Ship = FindShip();
        Log.Info($"{DebugLogPrefix}Request to start reveal sequence for mergable item id: {Ship.ItemId}");
        SwitchTo(Stage.SetUp);
        ShipInfoHeader.SetShip(Ship);
        TxtModel.Text = Ship.DisplayName;
        CountUp(0);
        SwitchTo(Stage.Reveal);
        Log.Info($"{DebugLogPrefix}Taking over camera control");
        _musicVolumeMultiplier = Sounds.AddVolumeMultiplier(SoundFacade.Group.MusicMaster, 0, MusicCrossfade);
        Sounds.Play(GlobalDefines.AudioGroupShipRevealMech);
        Sounds.Play(GlobalDefines.AudioGroupShipRevealUIFx);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ControllerProgression.ShipToReveal = 0;
        Sounds.RemoveVolumeMultiplier(SoundFacade.Group.MusicMaster, _musicVolumeMultiplier, MusicCrossfade);
        _musicVolumeMultiplier = null;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsLeaving)
            return;
        float before = Seconds;
        Seconds += Clock.Delta;
        if (IsLaunched)
            Leave(before);
        else
            Present(before);
    }

    /// <summary>False in the middle of a merge, which makes a ship as well.</summary>
    private static bool IsDue() =>
        ControllerProgression.ShipToReveal > 0
        && FindShip().IsPrefabReady
        && MergeManager.Instance.OrNone() is { } grid
        && !Array.Exists(grid.MergeSlots, static slot => slot is { IsShown: true, State: MergeSlotState.Merging });

    private static Ship FindShip() =>
        GameData.Instance.GetShipData(ControllerProgression.ShipToReveal)
        ?? GameData.Instance.GetShipData(Math.Max(1, ControllerProgression.GetHighestUnlockedShipLevel()))!;

    private void SwitchTo(Stage stage)
    {
        _stage = stage;
        Log.Info($"{DebugLogPrefix}Changed To State: {stage}");
    }

    private void Present(float before)
    {
        if (Passes(Finished))
            HapticManager.DoHaptic(HapticType.MediumImpact);
        if (Passes(Named))
            Sounds.Play(GlobalDefines.GetTeamNameVOSoundGroupId(Ship!.Team));
        if (Passes(Ready))
        {
            SwitchTo(Stage.WaitForPrompt);
            Log.Info($"{DebugLogPrefix}Waiting for user prompt to continue");
            Sounds.Play(GlobalDefines.AudioGroupGuiLaserTargetAcquired);
            Focus.Offer(BtnLaunch);
        }

        CountUp(Seconds - Valued);

        bool Passes(float moment) => before < moment && Seconds >= moment;
    }

    private void Leave(float before)
    {
        if (before < TakesOff && Seconds >= TakesOff)
            Sounds.Play(GlobalDefines.AudioGroupShipSpeedAway);
        if (Seconds >= Gone)
            GoToHub();
    }

    /// <summary>Goes to where the ship comes out of its tube.</summary>
    private void GoToHub()
    {
        SwitchTo(Stage.Done);
        if (MergeManager.Instance.OrNone() is { } grid)
            Array.Find(grid.MergeSlots, slot => slot is { IsShown: true, IsInPlay: true } && slot.MergeableObject == Ship).OrNone()?.LaunchForShow();
        Log.Info($"{DebugLogPrefix}....Finished....");
        GoToTopLevelMenu();
    }

    /// <summary>Counts the income up first, then one value after the other.</summary>
    private void CountUp(float time)
    {
        double income = Ship!.GetGoldPerSecond();
        string rate = GlobalDefines.DoubleToFormattedString(Share(0) < 1 ? Math.Floor(income * Share(0)) : income, "");
        TxtEarnings.Text = $"+{rate}<size=55%> {Localise("TEXT_SEC")}";
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
            Stats[(int)stat].Value = (int)(Ship!.GetStatBaseValue(stat) * Share(CountSeconds / 2 + (int)stat * StatStagger));

        float Share(float delay) => Easing.CalculateTime(Easing.EaseType.EaseOut, Math.Clamp(time - delay, 0, CountSeconds), CountSeconds);
    }
}
