namespace Quennarvolt.Game.App.Loading;

/// <summary>What changes of scene need of the screens. Whoever runs the screens registers itself with Facades.</summary>
public interface IScreenDirector
{
    bool IsShowing(string screenName);

    void ShowScreen(string screenName, Action? onShown = null);
}
