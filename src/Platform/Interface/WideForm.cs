using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>What an element does differently while the window is wide. Made by <see cref="WideForms"/>.</summary>
public sealed class WideForm : Component
{
    /// <summary>
    /// Called with whether the window is wide, whenever that changes. Until the window is wide for the first time, it isn't called.
    /// </summary>
    public Action<bool>? Changed;

    private bool _isWide;

    protected override void OnEnabled() => Follow();

    protected override void OnUpdate() => Follow();

    private void Follow()
    {
        if (_isWide == Canvas.IsWindowWide)
            return;
        _isWide = !_isWide;
        Changed!(_isWide);
    }
}

/// <summary>
/// Layouts are written for a portrait window. These methods add what is different in a wide one, which shows everything larger but has less
/// height.
/// </summary>
public static class WideForms
{
    /// <summary>
    /// Gives the element another place in a wide window. Code that moves the element itself should move a part inside it instead.
    /// </summary>
    public static InterfaceRect WhenWide(this InterfaceRect element, Place place)
    {
        var usual = Place.Of(element);
        return element.WhenWide(isWide => (isWide ? place : usual).Apply(element));
    }

    /// <param name="change">Is called with true when the window gets wide, and with false when it no longer is.</param>
    public static InterfaceRect WhenWide(this InterfaceRect element, Action<bool> change)
    {
        element.Object.GetOrAdd<WideForm>().Changed += change;
        return element;
    }

    /// <summary>Shrinks the whole element in a window that is too low for it.</summary>
    public static InterfaceRect NeedsHeight(this InterfaceRect element, Func<float> height)
    {
        element.Object.GetOrAdd<ShrinkToFit>().Needs.Add(height);
        return element;
    }
}
