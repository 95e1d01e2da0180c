using System.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Keeps the objects below it on the screen until the game is ready.</summary>
public sealed class SplashScreenScene : OneInRun<SplashScreenScene>
{
    private Routine? _unloading;

    /// <summary>The clip that leads from the title to the game.</summary>
    public ClipPlayer? Exit;

    /// <summary>
    /// Removes the splash screen as soon as the game behind it is drawn with all its pictures, and unloads what nobody uses any more.
    /// </summary>
    public void Unload() => _unloading ??= StartRoutine(UnloadRoutine());

    private IEnumerator UnloadRoutine()
    {
        do yield return null;
        while (!Screen.IsComplete);
        Exit.OrNone()?.Play();
        while (Exit.OrNone() is { IsPlaying: true })
            yield return null;
        Object.Destroy();
        UnusedAssets.Unload();
    }
}
