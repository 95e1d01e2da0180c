namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Something that brings buttons of its own when developers look at it among the scene's objects.</summary>
public interface IBrowsedTarget
{
    IEnumerable<ActionRow> Actions { get; }
}
