using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Animation;

/// <summary>Values that clips change.</summary>
public static class Animated
{
    public static readonly Action<SceneObject, float> X = static (target, value) =>
        target.Transform.LocalPosition = target.Transform.LocalPosition with { X = value };

    public static readonly Action<SceneObject, float> Y = static (target, value) =>
        target.Transform.LocalPosition = target.Transform.LocalPosition with { Y = value };

    /// <summary>Turns the object around its x axis alone, whatever its pose was before. TurnY and TurnZ do the same for theirs.</summary>
    public static readonly Action<SceneObject, float> TurnX = static (target, value) =>
        target.Transform.LocalRotation = Rotations.Euler(value, 0, 0);

    public static readonly Action<SceneObject, float> TurnY = static (target, value) =>
        target.Transform.LocalRotation = Rotations.Euler(0, value, 0);

    public static readonly Action<SceneObject, float> TurnZ = static (target, value) =>
        target.Transform.LocalRotation = Rotations.Euler(0, 0, value);

    /// <summary>Scales the object by the same factor on all axes.</summary>
    public static readonly Action<SceneObject, float> Scale = static (target, value) => target.Transform.LocalScale = new Vector3(value);

    /// <summary>Switches the object on from one half upwards.</summary>
    public static readonly Action<SceneObject, float> Active = static (target, value) => target.SetActive(value >= 0.5f);
}
