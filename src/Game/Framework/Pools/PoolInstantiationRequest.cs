using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>How many copies of a kind there shall be. Each is made from one of the templates, drawn at random.</summary>
[Designer]
public sealed record PoolInstantiationRequest(PooledObjectType Type, int NumberToStore, params SceneObject[] ObjectTemplates);
