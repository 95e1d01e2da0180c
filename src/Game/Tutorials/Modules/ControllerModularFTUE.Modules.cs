namespace Quennarvolt.Game.Tutorials.Modules;

public sealed partial class ControllerModularFTUE
{
    /// <summary>In the order in which they come: each waits for those before it.</summary>
    private static ModularFTUEBase[] InstantiateModules() => [];
}
