namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Marks behaviours for the way from node to node.</summary>
public interface INodeBehaviour;
