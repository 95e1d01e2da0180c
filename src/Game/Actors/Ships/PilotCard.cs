using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Name and portrait of a pilot.</summary>
public sealed record PilotCard(string Name = "", Sprite? Avatar = null);
