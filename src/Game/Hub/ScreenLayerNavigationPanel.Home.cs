/*
 * Two counters tell OnBtnHome whether a challenge has started since the player set out, and so
 * whether an ad check comes before the way back. CountRaces raises both together; one falls to
 * zero when the game mode leaves MERGE, the other when the hub screen is left. In MERGE mode the
 * way leads to the top level menu, otherwise to the merge track's scene.
 */
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The way home. After races an ad may come first.</summary>
public sealed partial class ScreenLayerNavigationPanel
{
    /// <summary>Since the game last left the merge track.</summary>
    private int _preMergeModeRaceCount;

    /// <summary>Since the player last left the hub.</summary>
    private int _preMergeScreenRaceCount;

    public event Action? _OnBtnHomePressed;

    public void OnBtnHome()
    {
        if (_pIsInputBlocked || _pActiveTab == eActiveTab.HOME)
            return;
        // Listeners hear of the press while the old tab is still the active one.
        _OnBtnHomePressed.Raise();
        SetActiveTab(eActiveTab.HOME);
        if (ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE)
            GoAfterRaces(_preMergeScreenRaceCount, GoToTopLevelMenu);
        else
            GoAfterRaces(_preMergeModeRaceCount, static () => SceneLoaderHelper.LoadTrackScene_MergeMode());
    }

    private static void GoAfterRaces(int races, Action go)
    {
        if (races > 0)
            ProjectAdFacade.CheckShowIntersitial(ProjectAdFacade.EAdPlacementID.IS_POST_RACE, _ => go());
        else
            go();
    }

    private void CountRaces()
    {
        ControllerGameMode._OnGameModeChanged += (from, _) =>
        {
            // Reset on leaving, not on return, so the count still stands when home is pressed: two
            // challenges give 2, and the ad check runs.
            if (from == ControllerGameMode.eGameMode.MERGE)
                _preMergeModeRaceCount = 0;
        };
        ControllerRace._OnChallengeStarted += () =>
        {
            _preMergeModeRaceCount++;
            _preMergeScreenRaceCount++;
        };
    }

    /// <summary>Called whenever screens were added.</summary>
    private void CountRacesSinceHub()
    {
        if (ScreenMainUI._pInstance.OrNone() is not { } hub)
            return;
        // Removing the handler first leaves one subscription, however often screens are added.
        hub._pOnExitScreen -= OnHubLeft;
        hub._pOnExitScreen += OnHubLeft;
    }

    private void OnHubLeft() => _preMergeScreenRaceCount = 0;
}
