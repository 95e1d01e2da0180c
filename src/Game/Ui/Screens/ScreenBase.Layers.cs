using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The layers that a screen shows with itself, and its ways to other screens.</summary>
public abstract partial class ScreenBase
{
    private readonly List<ScreenBase> _layers = [];

    /// <summary>Of the last show, so that a screen which has just left still finds its way.</summary>
    private ScreenFlow? _screenFlowForNavigateEndFlow;

    private int _useOfScreenFlow;

    public IReadOnlyList<ScreenBase> _pLayers => _layers;

    /// <summary>Shown at once when this screen is showing.</summary>
    public void AddLayer(ScreenBase? layer)
    {
        if (!layer)
            return;
        if (!_layers.Contains(layer!))
            _layers.Add(layer!);
        if (_pIsShowing && (!layer!._pIsShowing || layer._pIsLeaving))
            layer.ShowScreen(_screenFlow);
    }

    public void RemoveLayer(ScreenBase? layer)
    {
        if (!layer || !_layers.Contains(layer!))
            return;
        if (_pIsShowing && layer!._pIsShowing)
            layer.ExitScreen(isScreenTransition: false);
        _layers.Remove(layer!);
    }

    public void SetLayers(params ScreenBase?[] layers)
    {
        for (int i = _layers.Count - 1; i >= 0; i--)
            RemoveLayer(_layers[i]);
        foreach (var layer in layers)
            AddLayer(layer);
    }

    /// <summary>This screen or the first layer that matches.</summary>
    public ScreenBase? FindLayer(bool includeSelf, Func<ScreenBase, bool> predicate)
    {
        if (includeSelf && predicate(this))
            return this;
        foreach (var layer in _layers)
            if (layer && predicate(layer))
                return layer;
        return null;
    }

    public void ForEachLayer(bool includeSelf, Action<ScreenBase> action)
    {
        if (includeSelf)
            action(this);
        foreach (var layer in _layers.ToArray())
            if (layer)
                action(layer);
    }

    /// <summary>To another screen of the same flow.</summary>
    public void Navigate(ScreenBase nextScreen, bool doClearHistory = false, bool doAddCurrentScreenToHistory = true, Action? onComplete = null) =>
        FlowFor(nameof(Navigate))?.ShowScreen(nextScreen, doClearHistory, doAddCurrentScreenToHistory, onComplete);

    public void NavigateBack(Action? onComplete = null) => FlowFor(nameof(NavigateBack))?.ShowPreviousScreen(onComplete);

    /// <summary>Closes a popup.</summary>
    public void EndFlow(Action? onComplete = null) => FlowFor(nameof(EndFlow))?.End(onComplete);

    public void ShowPopupOverlay(ScreenBase popupOverlay, Action? onShowComplete = null, Action? onPopupOverlayEnd = null) =>
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(popupOverlay, onShowComplete, onPopupOverlayEnd);

    private ScreenFlow? FlowFor(string operation)
    {
        if (_screenFlowForNavigateEndFlow is { } flow && flow._pUse == _useOfScreenFlow)
            return flow;
        Log.Error($"{Name}: {operation}: Null {nameof(_screenFlowForNavigateEndFlow)}", this);
        return null;
    }
}
