using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>The hub: the merge grid under the track on which its ships fly, and the ways to the features around it.</summary>
public sealed partial class ScreenMainUI : ScreenBase<ScreenMainUI>, IKeyOwner
{
    /// <summary>
    /// The height of the track's vanishing point in a window: what is interesting lies above the grid, or beside it in a wide
    /// window.
    /// </summary>
    private const float VanishingPoint = 0.66f;
    private const float WideVanishingPoint = Shares.Half;

    private const float SignFadeSeconds = 0.2f;

    public Label TrackNameText = null!;
    public Label StatusText = null!;
    public MusicWidget MusicWidget = null!;

    /// <summary>Name and status of the track. The music's name takes its place while it is shown.</summary>
    public FadeGroup TrackSign = null!;

    private readonly FeatureButtonPrompt _prompt;
    private readonly HeldGrid _heldGrid = new();
    private bool _hasMusicChangedSinceLastShown = true;

    /// <summary>Ships in play, and how many the pilot may have there, as the status tells it.</summary>
    private (int InPlay, int Most) _shownShips;

    public ScreenMainUI() => _prompt = new FeatureButtonPrompt(this);

    public override bool IsTopLevelMenu => GameModes.Current != GameModes.GameMode.PrinterRoom;

    protected override Action? BackAction => DailyGoalsDrawer.IsExpanded ? DailyGoalsDrawer.OnTabButton : null;

    /// <summary>The ships can't be touched for a while.</summary>
    public bool IsGridHeld => _heldGrid.IsHeld;

    /// <summary>
    /// On the hub the space bar only fires. What it was meant for may have gone just before, and then it takes up no ship instead.
    /// </summary>
    public bool Claims(Key key) =>
        key == Key.Space
        && IsShowing
        && (Focus.Current.OrNone() is { } chosen ? IsOnHub(chosen.GetInParents<ScreenBase>()) : ScreenStack.IsHubUncovered);

    /// <summary>Refuses, because the hub has nothing to show about the player's friends.</summary>
    public static void OnFriendsButton() => PlayGuiSound(GuiSounds.GUI_DECLINE);

    protected override void OnEnabled() => Focus.Add(this);

    protected override void OnDisabled() => Focus.Remove(this);

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        HubMoments.Add(
            HubMoment.OfflineEarnings,
            static () => GridIncome.Instance.IsGreetingDue,
            () => ShowPopupOverlay(ScreenOfflineEarnings.Instance)
        );
        HubMoments.Add(HubMoment.NewRank, static () => PilotProgress.TryShowScreenLevelUp, () => ShowPopupOverlay(ScreenLevelUp.Instance));
        HubMoments.Add(HubMoment.NewFeature, () => _prompt.IsDue, _prompt.Show);
        LimitedBundleButtons.Introduce();
        PrepareEncounters();
        PrepareRewards();
        Features.Introduced += _prompt.Request;
        LayoutChanged += static _ => AimCameras();
        MergeBoard.Refused += static why => ScreenMessagePopup.ShowPopup(why);
        MergeSlot.LapCompleted += LapCoins.Give;
        MergeSlot.MergeStarted += PlayerOnHub.OnMergeStarted;
        GridIncome.Instance.SessionEnded += HubMoments.OnPlayerLeft;
        KnownShips.ShipUnlocked += PlayerOnHub.OnShipUnlocked;
        LocalisedTexts.TextsChanged += () => _shownShips = default;
        SoundSystem.MusicChanged += _ => _hasMusicChangedSinceLastShown = true;
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        AddLayer(ScreenLayerNavigationPanel.Instance);
        AddLayer(ScreenLayerStatsPanel.Instance);
        AddLayer(ScreenLayerCommon.Instance);
        AddLayer(ScreenLayerReward.Instance);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        AimCameras();
        if (Track.GetTrackFromCurrentlyLoadedScene() is { } track)
            ShowTrack(track);
        ScreenLayerCommon.Instance?.Setup(showBack: false, showSettings: true, title: "");
        RefreshLockedButtons();
        _prompt.OnHubShown();
        ShowWayToTracks();
        OfferGoals();
        PilotProgress.PlayerLevelChanged += OnPlayerLevelChanged;
        ShowNewMusic();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowStatus();
        TrackSign.Alpha = Scalars.MoveTowards(TrackSign.Alpha, MusicWidget.IsShown ? 0 : 1, Clock.UnscaledDelta / SignFadeSeconds);
        UpdateEncounters();
        _heldGrid.Update();
        HubMoments.Update();
        _prompt.Update();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PilotProgress.PlayerLevelChanged -= OnPlayerLevelChanged;
        _prompt.OnHubLeft();
        _duels.Cancel();
    }

    /// <summary>
    /// Celebrates a new rank before the player leaves the hub, where that would otherwise wait until the next visit. False if there is none.
    /// </summary>
    /// <param name="leave">Called after the celebration.</param>
    internal bool CelebratesBefore(Action leave)
    {
        if (!PilotProgress.TryShowScreenLevelUp || HubMoments.IsCalm || !ScreenStack.IsHubUncovered)
            return false;
        _duels.Cancel();
        return ShowPopupOverlay(ScreenLevelUp.Instance, onPopupOverlayEnd: leave);
    }

    private static void AimCameras()
    {
        if (SceneCameras.Instance is { } cameras)
            cameras.VanishingPointViewportY = Canvas.IsWindowWide ? WideVanishingPoint : VanishingPoint;
    }

    private bool IsOnHub(ScreenBase? screen) => screen == this || Layers.Contains(screen);

    private void ShowTrack(Track track)
    {
        MergeBoard.Instance?.OnShow(track.Id);
        TrackNameText.Text = track.Name.ToUpperInvariant();
    }

    private void OnPlayerLevelChanged(int level) => RefreshLockedButtons();

    private void ShowStatus()
    {
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return;
        var ships = (board.GetNumberOfShipsInPlay(), board.MaxShipsInPlay());
        if (ships == _shownShips)
            return;
        _shownShips = ships;
        StatusText.Text = string.Format(Localise("UI.HUB.STATUS"), _shownShips.InPlay, _shownShips.Most);
    }

    private void ShowNewMusic()
    {
        if (!_hasMusicChangedSinceLastShown || Sounds.Music is null)
            return;
        _hasMusicChangedSinceLastShown = false;
        MusicWidget.Show(delay: 1);
    }
}
