using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tutorials;

/// <summary>Darkens everything but one place, which is the only one that can be touched then.</summary>
public sealed class ScreenLayerSpotlight : ScreenBaseProject<ScreenLayerSpotlight>
{
    /// <summary>By so much the bright place is larger than what it shows.</summary>
    public Vector2 SizeOffset = new(110, 110);

    /// <summary>The bright place.</summary>
    public InterfaceRect Hole = null!;

    private InterfaceRect? _target;
    private Vector2? _size;

    /// <summary>It follows the target.</summary>
    /// <param name="size">Of the bright place before <see cref="SizeOffset"/>; the target's own if it isn't given.</param>
    public static void ShowSpotlight(InterfaceRect target, Vector2? size = null)
    {
        if (Instance.OrNone() is not { } layer)
            return;
        (layer._target, layer._size) = (target, size);
        layer.Follow();
        if (!layer.IsShowing || layer.IsLeaving)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(layer);
    }

    public static void CloseScreen()
    {
        if (Instance is { IsShowing: true, IsLeaving: false } layer)
            layer.EndFlow();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Follow();
    }

    private void Follow()
    {
        var page = (InterfaceRect)Transform;
        if (!_target || !page.ScreenToLocal(_target!.GetScreenArea().Min, out var min) || !page.ScreenToLocal(_target.GetScreenArea().Max, out var max))
            return;
        Hole.Size = (_size ?? max - min) + SizeOffset;
        Hole.LocalPosition = new Vector3((min + max) / 2, 0);
    }
}
