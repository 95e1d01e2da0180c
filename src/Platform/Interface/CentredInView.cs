namespace Quennarvolt.Platform.Interface;

/// <summary>Keeps what hangs in the middle of the window in the middle of the 3D view, also while that has a column beside it.</summary>
public sealed class CentredInView : InterfacePart
{
    protected override void OnEnabled() => Move();

    protected override void OnUpdate() => Move();

    private void Move()
    {
        var rect = Rect;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = -SideColumn.Width / 2 };
    }
}
