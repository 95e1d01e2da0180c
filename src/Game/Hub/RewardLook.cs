using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Hub;

/// <summary>How a kind of reward flies to its counter.</summary>
public sealed record RewardLook(RewardKind Kind, Sprite? Picture, Gradient Trail);
