using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Lists the open screens, and the ways back from them.</summary>
public sealed class ScreensOverlay : Component
{
    protected override void OnEnabled() => Pages.Add(Paint);

    protected override void OnDisabled() => Pages.Remove(Paint);

    private static void Paint(Page page) => ScreenStack.IfThere?.DebugRender(page);
}
