namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>The nodes between which freighters wander over the track.</summary>
public sealed class FreighterNodes : PathNodeGroup;
