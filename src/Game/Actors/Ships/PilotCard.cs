using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A pilot as others see one.</summary>
public sealed record PilotCard(string Name = "", Sprite? Avatar = null);
