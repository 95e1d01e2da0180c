using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

public static class ObjectExtensions
{
    /// <summary>Switches the object itself on or off. True if that has changed it.</summary>
    public static bool SetActiveIfChanged(this SceneObject sceneObject, bool active)
    {
        if (sceneObject.IsActive == active)
            return false;
        sceneObject.SetActive(active);
        return true;
    }

    /// <summary>Copies a template, and returns the copy's component of that type. If either is missing, the log has an error.</summary>
    public static T? Instantiate<T>(string templateName, Transform? parent = null)
        where T : Component
    {
        if (AssetLibrary.TryFind<SceneObject>(templateName) is { } template)
            return template.Instantiate<T>(parent);
        Log.Error($"Couldn't load prefab \"{templateName}\" from resources. Register it in GameContent.");
        return null;
    }

    /// <inheritdoc cref="Instantiate{T}(string, Transform?)"/>
    public static T? Instantiate<T>(this SceneObject template, Transform? parent = null)
        where T : Component
    {
        var copy = template.Copy(parent);
        if (!copy.TryGet(out T? component))
            Log.Error($"Object \"{copy.Name}\" does not have component \"{typeof(T).Name}\" attached", copy);
        return component;
    }

    /// <summary>Moves the object to another layer with everything below it.</summary>
    public static void SetLayerRecursively(this SceneObject sceneObject, int layer)
    {
        if (!MathHelper.IsInClosedRange(layer, 0, 31))
            Log.Info($"Layer: {layer}");
        foreach (var part in sceneObject.GetAllInChildren<Transform>(includeInactive: true))
            part.Object.Layer = layer;
    }

    /// <summary>Tags the object and everything below it.</summary>
    public static void SetTagRecursively(this SceneObject sceneObject, string tag)
    {
        foreach (var part in sceneObject.GetAllInChildren<Transform>(includeInactive: true))
            part.Object.Tag = tag;
    }

    /// <summary>
    /// How many components of a type the object has with all that is below it, or, without <paramref name="countMultiple"/>, how many of
    /// its direct children have one.
    /// </summary>
    public static int GetChildComponentCount<T>(this Transform transform, bool includeInactive, bool countMultiple)
        where T : Component =>
        countMultiple
            ? transform.Object.GetAllInChildren<T>(includeInactive).Length
            : transform.Children.Count(child => (includeInactive || child.Object.IsActive) && child.Object.TryGet(out T? _));

    /// <summary>Switches the camera off and on, so that it draws last of its depth and the window shows what it sees.</summary>
    public static void ShowInGameWindow(this Camera camera)
    {
        camera.IsEnabled = false;
        camera.IsEnabled = true;
    }

    /// <summary>
    /// True if the object lies further ahead of the other one than that distance, in the direction in which the other one looks.
    /// </summary>
    public static bool IsInFrontOf(this Transform transform, Transform other, float distanceOffset = 0) =>
        Vector3.Dot(other.Forward, transform.Position - other.Position) > distanceOffset;

    /// <summary>Takes a point from the object's own space into that of its parent.</summary>
    public static Vector3 LocalTransformPoint(this Transform transform, Vector3 point) => transform.LocalPosition + transform.LocalTransformVector(point);

    /// <summary>Takes a way from the object's own space, with its scale, into that of its parent.</summary>
    public static Vector3 LocalTransformVector(this Transform transform, Vector3 way) => transform.LocalTransformDirection(transform.LocalScale * way);

    /// <summary>Takes a direction from the object's own space into that of its parent. Its length stays.</summary>
    public static Vector3 LocalTransformDirection(this Transform transform, Vector3 direction) => Vector3.Transform(direction, transform.LocalRotation);

    /// <summary>Fades the object with everything below it.</summary>
    public static void SetAlpha(this SceneObject sceneObject, float alpha) => sceneObject.GetOrAdd<FadeGroup>().Alpha = alpha;

    public static void SetAlpha(this Component component, float alpha) => component.Object.SetAlpha(alpha);

    /// <summary>Without a name, this and the next methods use the first clip.</summary>
    public static void RewindAndPlay(this ClipPlayer animation, string? animName = null)
    {
        animation.Stop();
        animation.Rewind(animName);
        animation.Play(animName);
    }

    /// <summary>Poses the object without playing anything.</summary>
    public static void SetToFirstFrameOfAnim(this ClipPlayer animation, string? animName = null) => Pose(animation, isAtEnd: false, animName);

    public static void SetToLastFrameOfAnim(this ClipPlayer animation, string? animName = null) => Pose(animation, isAtEnd: true, animName);

    private static void Pose(ClipPlayer animation, bool isAtEnd, string? animName)
    {
        animation.Rewind(animName);
        animation.Play(animName);
        animation.Sample(isAtEnd);
        animation.Stop();
    }
}
