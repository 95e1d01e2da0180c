using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Opens the developers' menu wherever the game is, and closes it.</summary>
internal sealed class DeveloperKey : Component
{
    protected override void OnUpdate()
    {
        if (Keys.IsPressed(GameKeys.DeveloperMenu))
            ScreenDeveloper.Instance?.OpenOrClose();
        DeveloperPages.Update();
    }
}
