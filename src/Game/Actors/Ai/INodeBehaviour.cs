namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A behaviour for the way from node to node.</summary>
public interface INodeBehaviour;
