using Quennarvolt.Content.Hub;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// The layouts of all screens by the names of their classes. Each folder registers its own, such as <see cref="HubScreens"/>;
/// docs/recipes.md tells the rest.
/// </summary>
public static class ScreenTemplates
{
    private static readonly OrderedDictionary<string, ScreenSample[]> SamplesByScreen = [];

    static ScreenTemplates() => StaticState.OnReset(SamplesByScreen.Clear);

    /// <summary>All screens in all states.</summary>
    public static IEnumerable<ScreenSample> Samples => SamplesByScreen.Values.SelectMany(static samples => samples);

    /// <param name="depth">See <see cref="ScreenDepth"/>.</param>
    /// <param name="build">Gets the screen and its page, see <see cref="ScreenPage"/>.</param>
    /// <param name="isMoving">
    /// True if the screen comes and goes as others of its kind; otherwise it has tweeners of its own, or doesn't move at all.
    /// </param>
    /// <param name="samples">Ways to look at the screen, see <see cref="Sample{T}"/>.</param>
    public static void Register<T>(int depth, Action<InterfaceRect, T> build, bool isMoving = true, params Sample<T>[] samples)
        where T : ScreenBase, new()
    {
        string name = typeof(T).Name;
        SamplesByScreen[name] = [.. (samples.Length > 0 ? samples : [new()]).Select(sample => sample.Of(name))];
        AssetLibrary.Register(name, () => Build(name, depth, build, isMoving));
    }

    /// <summary>The stack with a canvas for all screens, and the start-up job that loads them.</summary>
    public static ScreenLoader AddToScene(string jobName, Transform? queue = null)
    {
        var root = Building.NewCanvas("Screens");
        root.FillsWideWindow = true;
        SideGround.AddTo(root.Rect);
        root.Camera = new SceneObject("Interface camera", root.Transform).Add<InterfaceCamera>();
        var stack = root.Object.Add<ScreenStack>();
        stack.MainCanvas = root;
        stack.SecondaryCanvas = Building.NewCanvas("Screens over all");
        stack.SecondaryCanvas.FillsWindow = true;
        stack.SecondaryCanvas.Object.KeepAcrossScenes();
        var loader = new SceneObject(jobName, queue).Add<ScreenLoader>();
        loader.ScreensToLoad.AddRange(SamplesByScreen.Keys.Select(static name => new ScreenLoaderInfo(name)));
        return loader;
    }

    private static SceneObject Build<T>(string name, int depth, Action<InterfaceRect, T> build, bool isMoving)
        where T : ScreenBase, new()
    {
        var page = ScreenPage.New(name, depth);
        var canvas = page.Object.Add<Canvas>();
        canvas.OverridesSorting = true;
        page.Object.Add<FadeGroup>();
        var screen = page.Object.Add<T>();
        screen.Depth = depth;
        (screen.GameCameraRenderingPreference, screen.StandsAside) = (ScreenDepth.TrackBehind(depth), ScreenDepth.IsMenu(depth));
        screen.NameForAnalytics = MemberNames.ToWords(name.Replace("Screen", "", StringComparison.Ordinal));
        screen.IsUseSecondaryRootCanvas = ScreenPage.FillsWindow(depth);
        build(page, screen);
        if (isMoving)
            ScreenMotion.AddTo(screen);
        return page.Object;
    }
}
