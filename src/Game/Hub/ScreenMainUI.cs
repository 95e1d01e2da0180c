using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The hub: the merge grid under the track on which its ships fly, and the ways to the features around it.</summary>
public sealed partial class ScreenMainUI : ScreenBaseProject<ScreenMainUI>
{
    /// <summary>What is interesting on the track lies above the grid.</summary>
    private const float VanishingPoint = 0.66f;

    public Label _txtTrackName = null!;
    public Image _imgTrackIcon = null!;
    public Label _txtStatus = null!;
    public MusicWidget _musicWidget = null!;

    private readonly FeatureButtonPrompt _prompt;
    private SoundFacadeMusicInfo? _musicShown;
    private int _shipsInPlayShown = -1;
    private int _shipsAllowedShown;

    public ScreenMainUI() => _prompt = new FeatureButtonPrompt(this);

    /// <summary>The hand points at the feature's button as soon as the hub is free for it.</summary>
    public void PromptFeatureButtonOnNextShowScreen(eFeature feature) => _prompt.Request(feature);

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        AddLayer(ScreenLayerNavigationPanel._pInstance);
        AddLayer(ScreenLayerStatsPanel._pInstance);
        AddLayer(ScreenLayerCommon._pInstance);
        AddLayer(ScreenLayerReward._pInstance);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (GameCameraManager._pInstance.OrNone() is { } cameras)
            cameras._pVanishingPointViewportY = VanishingPoint;
        if (Track.GetTrackFromCurrentlyLoadedScene() is { } track)
            ShowTrack(track);
        ScreenLayerCommon._pInstance.OrNone()?.Setup(showBack: false, showSettings: true, title: "");
        RefreshLockedButtons();
        ControllerProgression._OnPlayerLevelChanged += OnPlayerLevelChanged;
        ScreenLayerNavigationPanel._pInstance.OrNone()?.SetActiveTab(ScreenLayerNavigationPanel.eActiveTab.HOME);
        ShowNewMusic();
        _prompt.OnHubShown();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _prompt.Update();
        if (MergeManager._pInstance.OrNone() is { _pIsAGridLoaded: true } grid)
            ShowStatus(grid);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ControllerProgression._OnPlayerLevelChanged -= OnPlayerLevelChanged;
        _prompt.OnHubLeft();
    }

    private void ShowTrack(Track track)
    {
        MergeManager._pInstance.OrNone()?.OnShow(track._pId);
        _txtTrackName.Text = track._pName.ToUpperInvariant();
        _imgTrackIcon.Sprite = track._pIcon;
    }

    private void OnPlayerLevelChanged(int level) => RefreshLockedButtons();

    private void ShowStatus(MergeManager grid)
    {
        int inPlay = grid.GetNumberOfShipsInPlay();
        int allowed = grid.MaxShipsInPlay();
        if (inPlay == _shipsInPlayShown && allowed == _shipsAllowedShown)
            return;
        (_shipsInPlayShown, _shipsAllowedShown) = (inPlay, allowed);
        _txtStatus.Text = string.Format(Localise("UI.HUB.STATUS"), inPlay, allowed);
    }

    private void ShowNewMusic()
    {
        if (SoundFacade._pInstance.OrNone()?._pMusicInfo is not { } music || music == _musicShown)
            return;
        _musicShown = music;
        _musicWidget.Show(music, delay: 1);
    }
}
