namespace Quennarvolt.Platform.Interface;

/// <summary>Tells when an element has another width, such as after a change of the window.</summary>
public sealed class WidthWatch : InterfacePart
{
    /// <summary>Called with the new width, and with the first one.</summary>
    public Action<float>? Changed;

    private float _width;

    protected override void OnEnabled() => Look();

    protected override void OnUpdate() => Look();

    private void Look()
    {
        if (Rect.Width is var width && width == _width)
            return;
        _width = width;
        Changed?.Invoke(width);
    }
}
