/*
 * Sets up a headless game of five empty screens for tests of the screen stack. Creating the host
 * runs Register, loading the scene adds the screens, and the constructor then lays the bar over
 * menu and shop and shows the menu. Dispose ends the host.
 */
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>A game with only a menu, a shop with the same bar, and two popups of the same depth.</summary>
internal sealed class SmallGame : IDisposable
{
    public readonly HeadlessHost Host = new(Register);

    public SmallGame()
    {
        Scenes.Load("Main");
        Host.Advance(1);
        // Instances are there only after the scene has loaded and time has advanced. Menu and shop
        // share the one bar.
        Menu.Instance!.AddLayer(Bar.Instance);
        Shop.Instance!.AddLayer(Bar.Instance);
        Screens.ShowScreen<Menu>();
        Host.Advance(1);
    }

    public static ScreenStack Screens => ScreenStack.Instance;

    public void Dispose() => Host.Dispose();

    private static void Register()
    {
        ScreenTemplates.Register<Menu>(10, (_, _) => { });
        ScreenTemplates.Register<Shop>(11, (_, _) => { });
        ScreenTemplates.Register<Popup>(ScreenDepth.Popup, (_, _) => { });
        ScreenTemplates.Register<Question>(ScreenDepth.Popup, (_, _) => { });
        ScreenTemplates.Register<Bar>(20, (_, screen) => screen.IsLayer = true);
        Scenes.Register("Main", () => ScreenTemplates.AddToScene("Screen loader"));
    }

    public abstract class Screen<T> : ScreenBase<T>
        where T : Screen<T>
    {
        /// <summary>
        /// Runs after the base class has handled the showing; null means that nothing more happens.
        /// </summary>
        public Action? OnShow;
        /// <summary>
        /// A field behind the read-only property, so that a test can change the answer at any time.
        /// </summary>
        public bool ActsAsPassage;

        public override bool IsPassage => ActsAsPassage;

        /// <summary>
        /// Counts the calls of OnNewScreensRegistered for this screen and is not set back.
        /// </summary>
        public int Batches { get; private set; }

        protected override void OnNewScreensRegistered() => Batches++;

        protected override void OnShowScreen()
        {
            base.OnShowScreen();
            OnShow?.Invoke();
        }
    }

    public sealed class Menu : Screen<Menu>;

    public sealed class Shop : Screen<Shop>;

    public sealed class Popup : Screen<Popup>;

    public sealed class Question : Screen<Question>;

    public sealed class Bar : Screen<Bar>;
}
