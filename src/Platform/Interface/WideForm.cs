using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>What an element does differently while the window is wide. Made by <see cref="WideForms"/>.</summary>
public sealed class WideForm : Component
{
    /// <summary>Gets whether the window is wide. Until it first is, nothing is called.</summary>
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

/// <summary>Layouts are written for a portrait window, and say with these what a wide one changes, which is larger but lower.</summary>
public static class WideForms
{
    /// <summary>Its place in a wide window. Whoever moves it does so for a part of its own.</summary>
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

    /// <summary>In a window that is too low for it, all of it gets smaller.</summary>
    public static InterfaceRect NeedsHeight(this InterfaceRect element, Func<float> height)
    {
        element.Object.GetOrAdd<LeastHeight>().Needs.Add(height);
        return element;
    }
}
