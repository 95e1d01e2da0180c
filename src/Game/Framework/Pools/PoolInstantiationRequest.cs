using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>The number of copies of a kind. Each is made from one of the templates, chosen at random.</summary>
[Designer]
public sealed record PoolInstantiationRequest(PooledObjectType Type, int NumberToStore, params SceneObject[] ObjectTemplates);
