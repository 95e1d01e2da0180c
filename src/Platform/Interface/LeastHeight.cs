using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Makes an element smaller as a whole where its parent is too low for it.</summary>
public sealed class LeastHeight : Component
{
    /// <summary>How high the parts of the element are that have to be seen as a whole.</summary>
    public readonly List<Func<float>> Needs = [];

    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var rect = (InterfaceRect)Transform;
        float scale = 1;
        foreach (var height in Needs)
            scale = Math.Min(scale, rect.ParentRect!.Height / height());
        if (rect.LocalScale.X != scale)
            rect.LocalScale = new Vector3(scale);
    }
}
