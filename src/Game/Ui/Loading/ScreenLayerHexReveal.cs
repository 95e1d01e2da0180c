using System.Collections;
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Covers the window with slats that shrink away one after another: the way from a loading screen into the game.</summary>
public sealed class ScreenLayerHexReveal : ScreenBaseProject<ScreenLayerHexReveal>
{
    public ScreenLayerHexReveal_Sector[] _sectors = [];

    private float _pRevealTime
    {
        set
        {
            foreach (var sector in _sectors)
                sector._pRevealTime = value;
        }
    }

    public static void DoReveal()
    {
        if (_pInstance.OrNone() is { _pIsShowing: false } layer)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(layer);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        StartRoutine(_DoReveal());
    }

    private IEnumerator _DoReveal()
    {
        // What lies behind is drawn for the first time now, and pictures that were never shown take a while.
        do
            yield return null;
        while (!Screen.IsComplete);
        for (float time = 0; time < _sectors[0]._pTotalRevealDuration; time += Clock.Delta)
        {
            _pRevealTime = time;
            yield return null;
        }
        EndFlow();
    }
}
