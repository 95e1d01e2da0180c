using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>How many copies of a kind there shall be. Each is made from one of the templates, drawn at random.</summary>
[Designer]
public sealed record PoolInstantiationRequest(ePooledObjectType _type, int _numberToStore, params SceneObject[] _objectTemplates);
