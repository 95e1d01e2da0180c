/*
 * The page around ShipReveal, which owns the stage, the ship and the clock that are read here.
 * HubMoments asks IsDue and calls Open, which shows the page and starts the reveal. ShipUp then
 * offers the launch button, Continue sends the ship out, and ShipGone leads to the top-level menu,
 * whereupon OnExitScreen ends the reveal.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Hub.Reveal;

/// <summary>Name and values of a ship that the player has built for the first time, until the player sends it to the track.</summary>
public sealed class ScreenShipReveal : ScreenBase<ScreenShipReveal>
{
    private const float CountSeconds = 0.5f;

    public ShipInfoHeader ShipInfoHeader = null!;
    public Label IncomeText = null!;
    public Button LaunchButton = null!;

    /// <summary>The ship's name on the button.</summary>
    public Label ModelText = null!;

    /// <summary>One for each <see cref="ShipStat"/>.</summary>
    public ShipInfoPopupStat[] Stats = [];

    /// <summary>
    /// Needs a reveal to have started, so SetStage must run first. ShipReveal keeps the ship after
    /// its end.
    /// </summary>
    public Ship Ship => Reveal.Ship!;

    public override bool ContinuesView => true;

    public bool CanLaunch => Reveal.CanLaunch;

    /// <summary>
    /// Going back launches the ship instead of leaving the page, and does nothing until CanLaunch
    /// is true.
    /// </summary>
    protected override Action BackAction => OnContinueButton;

    private static ShipReveal Reveal => ShipReveal.Instance;

    public void OnContinueButton() => Reveal.Continue();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        HubMoments.Add(HubMoment.NewShip, IsDue, Open);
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
        SetStage();
        Reveal.ShipUp += OfferLaunch;
        Reveal.ShipGone += GoToTopLevelMenu;
        ShipInfoHeader.SetShip(Ship);
        ModelText.Text = Ship.DisplayName;
        IncomeText.Text = EarningsText.PerSecond(Ship.GetGoldPerSecond(), unitSize: 55);
        CountUp(0);
    }

    /// <summary>
    /// Clearing ShipToReveal keeps IsDue from offering the ship again. Continue restarts Seconds at
    /// 0, but ShipGone comes only at 1.65, past Finished at 1.1, so a normal launch clears it too.
    /// </summary>
    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        if (!ShipReveal.Exists)
            return;
        // Who went elsewhere just as the page came is shown the ship on the way back.
        if (Reveal.Seconds >= ShipReveal.Finished)
            KnownShips.ShipToReveal = null;
        Reveal.ShipUp -= OfferLaunch;
        Reveal.ShipGone -= GoToTopLevelMenu;
        // Has no effect after ShipGone, since the reveal has ended by then; it matters when the
        // page is left early.
        Reveal.End();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Before Ready the time is negative and counts as 0; at 2.25 seconds it is 0.25. After the
        // launch the clock restarts, and counting on would throw the values back to 0.
        if (!Reveal.IsLaunched)
            CountUp(Reveal.Seconds - ShipReveal.Ready);
    }

    /// <summary>False while another ship is shown.</summary>
    private static bool IsDue() => KnownShips.ShipToReveal is not null && !Reveal.IsActive && FindShip().IsTemplateReady;

    /// <summary>
    /// IsDue gets here only with a ship to reveal. The fallbacks serve a page that is shown without
    /// one.
    /// </summary>
    private static Ship FindShip() => KnownShips.ShipToReveal ?? KnownShips.GetBestShip() ?? GameData.Instance.GetShipData(ItemId.SHIP_01)!;

    /// <summary>The platform begins to rise while the hub still leaves.</summary>
    private void Open()
    {
        if (ScreenStack.Instance.ShowScreen(this))
            SetStage();
    }

    private static void SetStage()
    {
        // Open and OnShowScreen both come here, and the second call must not start a running
        // reveal again.
        if (!Reveal.IsActive)
            Reveal.StartReveal(FindShip());
    }

    private void OfferLaunch()
    {
        Sounds.Play(SoundGroups.GuiLaserTargetAcquired);
        Focus.Offer(LaunchButton);
    }

    private void CountUp(float time)
    {
        float share = Easing.CalculateTime(Easing.EaseType.EaseOut, Math.Clamp(time, 0, CountSeconds), CountSeconds);
        // Stats is indexed by ShipStat and needs an entry for each value below NUM_STATS. The cast
        // cuts fractions off: 81 at a share of 0.5 shows 40.
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
            Stats[(int)stat].Value = (int)(Ship.GetStatBaseValue(stat) * share);
    }
}
