using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>How a kind of reward flies to its counter.</summary>
public sealed record RewardLook(RewardKind Kind, Sprite? Picture, Gradient Trail);
