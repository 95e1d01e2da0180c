using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Desktop;

/// <summary>A picture of one scene, some seconds of the game after its start.</summary>
internal static class SceneShot
{
    public const double FrameSeconds = 1 / 60.0;

    private const double LongestIntroSeconds = 30;
    private const double SecondsAfterIntro = 2.5;

    /// <summary>The scene may bring others, such as the hub its track.</summary>
    private static bool IsLoading => DefaultSceneLoader.IsLoading || StartUpQueue.Exists && !StartUpQueue.Instance.HasFinished;

    /// <param name="seconds">If not given, a screen gets the time that it needs to come in.</param>
    public static void Save(GameHost host, GameWindow window, string scene, double? seconds, string file)
    {
        Scenes.Load(scene);
        double end = seconds ?? Options.UsualSeconds;
        for (double time = 0; time < end; time += FrameSeconds)
        {
            host.Frame(FrameSeconds);
            AssetLibrary.FinishPreparing();
            if (seconds is null && time < LongestIntroSeconds && (IsLoading || !ScreenTour.IsSettled))
                end = Math.Max(end, time + SecondsAfterIntro);
        }
        // Pictures on models, such as screens, are painted in one frame and seen in the next.
        window.Frame(FrameSeconds);
        window.Frame(FrameSeconds);
        window.SavePicture(file);
    }
}
