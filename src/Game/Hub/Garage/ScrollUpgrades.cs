using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>The scroller of ship upgrades: it owns a list that has no elements.</summary>
public sealed class ScrollUpgrades : ScreenBase, ScrollingPooledListBase.IOwner
{
    public int ElementCount => 0;

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) { }

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }
}
