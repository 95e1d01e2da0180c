using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>Somebody who has understood the game opens every crate, merges every pair and buys a ship whenever there is money for it.</summary>
internal sealed class SensiblePlayer(HeadlessHost host)
{
    private const double SecondsBetweenActions = 0.6;

    private static MergeManager Grid => MergeManager._pInstance!;

    /// <summary>From the start of the program to the hub.</summary>
    public void Start()
    {
        ProjectGDPRFacade.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(host.AdvanceUntil(() => ScreenMainUI._pInstance is { _pIsShowing: true, _pIsTweening: false }));
    }

    /// <summary>One thing after the other, as fast as people do them.</summary>
    public void Act()
    {
        if (!ScreenHelper._pHudOnTop)
            Answer();
        else if (Grid.FindDuplicates(notMax: true) is [var one, var other])
            host.Drag(other.Name, onto: one.Name, seconds: 0.2);
        else if (Array.Find(Grid._mergeSlots, slot => slot._pCrate is { _pHasLanded: true }) is { } crate)
            host.Tap(crate.Name);
        else if (ScreenLayerNavigationPanel._pInstance!._btnQuickBuy!.IsInteractable)
            host.Tap("Quick buy");
        host.Advance(SecondsBetweenActions);
    }

    private void Answer()
    {
        if (ScreenLevelUp._pInstance is { _pIsShowing: true, _pIsIntroSequenceRunning: false })
            host.Tap("Rewards/Buttons/OK");
        else if (ScreenOfflineEarnings._pInstance is { _pIsShowing: true, _pIsTweening: false })
            host.Tap("Collect");
        else if (ScreenFreeShipUpgrade._pInstance is { _pIsShowing: true, _pIsTweening: false })
            host.Tap("Keep");
    }
}
