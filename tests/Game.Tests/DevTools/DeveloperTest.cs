using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.DevTools;

/// <summary>Begins on the hub, where developers open their menu by a key.</summary>
public abstract class DeveloperTest : IDisposable
{
    protected DeveloperTest() => Host.StartOnHub();

    protected HeadlessHost Host { get; } = new(RegisterAll);

    protected static ScreenDeveloper Menu => ScreenDeveloper.Instance!;

    public void Dispose() => Host.Dispose();

    /// <summary>Registers the game with the developers' tools, which players don't have.</summary>
    internal static void RegisterAll()
    {
        GameContent.Register();
        DeveloperTools.Register();
    }

    protected void OpenMenu()
    {
        Host.Press(GameKeys.DeveloperMenu);
        Host.Advance(0.2);
        Assert.True(Menu.IsShowing);
    }

    protected void CloseMenu()
    {
        Host.Press(GameKeys.DeveloperMenu);
        Host.Advance(0.5);
    }

    /// <summary>Goes from page to page, even if the button lies further down, where no tap reaches it.</summary>
    protected void OpenPages(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            Menu.Open(DeveloperPages.RowsOf(Menu.Page).OfType<PageRow>().Single(row => row.Name == name).Page);
        Host.Advance(0.2);
    }

    protected void Tap(params ReadOnlySpan<string> buttons)
    {
        foreach (string button in buttons)
        {
            Host.Tap(button);
            Host.Advance(0.2);
        }
    }
}
