using System.Collections;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Covers the window with slats that shrink away one after another, on the way from a loading screen into the game.</summary>
public sealed class ScreenLayerHexReveal : ScreenBase<ScreenLayerHexReveal>
{
    public ScreenLayerHexRevealSector[] Sectors = null!;

    private float RevealTime
    {
        set
        {
            foreach (var sector in Sectors)
                sector.RevealTime = value;
        }
    }

    public static void DoReveal()
    {
        if (Instance is { IsShowing: false } layer)
            ScreenStack.Instance.ShowPopupOverlay(layer);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        RevealTime = 0;
        StartRoutine(RevealRoutine());
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PicturesFirst.Request(false, this);
    }

    private IEnumerator RevealRoutine()
    {
        // The scene behind is drawn for the first time, and its pictures take a while.
        PicturesFirst.Request(true, this);
        yield return null;
        if (World.IsWatched)
        {
            // Now the last things of the scene before are destroyed, and the renderer has let go of them.
            yield return null;
            UnusedAssets.TidyUp();
        }
        while (!Screen.IsComplete)
            yield return null;
        if (SpareAssets.UseLowMemGameplay)
            SpareAssets.Unload();
        PicturesFirst.Request(false, this);
        float seconds = Sectors[0].TotalRevealDuration;
        yield return Tweening.Tween(0, seconds, seconds, time => RevealTime = time, new() { Owner = Object, InGameTime = true });
        EndFlow();
    }
}
