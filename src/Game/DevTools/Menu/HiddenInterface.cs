using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Nothing is seen but the world, until the developers' menu opens.</summary>
public sealed class HiddenInterface : Component
{
    protected override void OnUpdate() => InterfaceSystem.IsHidden = ScreenDeveloper.Instance is not { IsShowing: true };

    protected override void OnDisabled() => InterfaceSystem.IsHidden = false;
}
