using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Makes objects from templates, and changes them together with everything below them.</summary>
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
        if (!Maths.IsInClosedRange(layer, 0, 31))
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

    /// <summary>Fades the object with everything below it.</summary>
    public static void SetAlpha(this SceneObject sceneObject, float alpha) => sceneObject.GetOrAdd<FadeGroup>().Alpha = alpha;

    public static void SetAlpha(this Component component, float alpha) => component.Object.SetAlpha(alpha);
}
