using System.Numerics;

namespace Quennarvolt.Platform.Interface;

/// <summary>Makes an element smaller as a whole where its parent is too low for it.</summary>
public sealed class ShrinkToFit : InterfacePart
{
    /// <summary>Heights that parts of the element need to be seen as a whole. The largest one counts.</summary>
    public readonly List<Func<float>> Needs = [];

    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var rect = Rect;
        // The element shrinks towards its pivot.
        var room = rect.ParentRect!.Area;
        float pivotY = rect.LocalPosition.Y;
        float height = Math.Min((pivotY - room.Y) / rect.Pivot.Y, (room.Max.Y - pivotY) / (1 - rect.Pivot.Y));
        float scale = 1;
        foreach (var need in Needs)
            scale = Math.Min(scale, height / need());
        if (rect.LocalScale.X != scale)
            rect.LocalScale = new Vector3(scale);
    }
}
