using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Hub.Tracks;
using Quennarvolt.Content.Merge.Armoury;
using Quennarvolt.Content.Merge.Ships;
using Quennarvolt.Content.Meta.Achievements;
using Quennarvolt.Content.Meta.Cards;
using Quennarvolt.Content.Meta.Career;
using Quennarvolt.Content.Meta.Events;
using Quennarvolt.Content.Meta.Goals;
using Quennarvolt.Content.Meta.Pilot;
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Races.Menus;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Store;
using Quennarvolt.Content.Store.Bundles;
using Quennarvolt.Content.Store.Offers;
using Quennarvolt.Content.Store.Page;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Content.Ui.Popups;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// The layouts of all screens by the names of their classes. Each folder registers its own, such as <see cref="HubScreens"/>; the
/// README tells the rest.
/// </summary>
public static class ScreenTemplates
{
    private static readonly OrderedDictionary<string, ScreenSample[]> SamplesByScreen = [];

    static ScreenTemplates() => StaticState.OnReset(SamplesByScreen.Clear);

    /// <summary>All screens in all states.</summary>
    public static IEnumerable<ScreenSample> Samples => SamplesByScreen.Values.SelectMany(static samples => samples);

    /// <param name="depth">See <see cref="ScreenDepth"/>.</param>
    /// <param name="build">Gets the screen and its page, see <see cref="ScreenPage"/>.</param>
    /// <param name="isMoving">It comes and goes as others of its kind; otherwise by tweeners of its own or not at all.</param>
    /// <param name="samples">How it is looked at; see there.</param>
    public static void Register<T>(int depth, Action<InterfaceRect, T> build, bool isMoving = true, params Sample<T>[] samples)
        where T : ScreenBase, new()
    {
        string name = typeof(T).Name;
        SamplesByScreen[name] = [.. (samples.Length > 0 ? samples : [new()]).Select(sample => sample.Of(name))];
        AssetLibrary.Register(name, () => Build(name, depth, build, isMoving));
        AssetLibrary.Register<ScreenBase>(name, () => AssetLibrary.Find<SceneObject>(name)!.Get<ScreenBase>()!);
    }

    /// <summary>The facade with a canvas for all screens, and the start-up job that loads them.</summary>
    public static ScreenLoader AddToScene(string jobName, Transform? queue = null)
    {
        var root = Building.NewCanvas("Screens");
        root.FillsWideWindow = true;
        SideGround.AddTo((InterfaceRect)root.Transform);
        root.Camera = new SceneObject("Interface camera", root.Transform).Add<InterfaceCamera>();
        var facade = root.Object.Add<ScreenFacade>();
        facade.MainCanvas = root;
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
        if (screen is ScreenBaseProject own)
            (own.GameCameraRenderingPreference, own.StandsAside) = (ScreenDepth.TrackBehind(depth), ScreenDepth.IsMenu(depth));
        build(page, screen);
        if (isMoving)
            ScreenMotion.AddTo(screen);
        return page.Object;
    }
}
