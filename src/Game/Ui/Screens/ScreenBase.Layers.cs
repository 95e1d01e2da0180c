using Quennarvolt.Game.Framework.Jobs;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The layers that are shown together with a screen.</summary>
public abstract partial class ScreenBase
{
    private readonly List<ScreenBase> _layers = [];

    public IReadOnlyList<ScreenBase> Layers => _layers;

    /// <summary>Adds a layer. It is shown at once if the screen is showing.</summary>
    public void AddLayer(ScreenBase? layer)
    {
        if (!layer)
            return;
        if (!_layers.Contains(layer))
            _layers.Add(layer);
        if (IsShowing && (!layer.IsShowing || layer.IsLeaving))
            layer.ShowScreen(_screenFlow);
    }

    public void RemoveLayer(ScreenBase? layer)
    {
        if (!layer || !_layers.Remove(layer!))
            return;
        if (!IsShowing || !layer!.IsShowing || layer._screenFlow != _screenFlow)
            return;
        // Nobody shall wait for the rest of the layer's way in.
        if (layer.CurrentTweenType == ScreenTweenType.TweenIn)
            layer.EndTweenIn();
        layer.ExitScreen(isScreenTransition: false);
    }

    public void RemoveAllLayers()
    {
        foreach (var layer in _layers.ToArray())
            RemoveLayer(layer);
        _layers.Clear();
    }

    /// <summary>Replaces all layers by these.</summary>
    public void SetLayers(params ScreenBase?[] layers)
    {
        RemoveAllLayers();
        foreach (var layer in layers)
            AddLayer(layer);
    }

    /// <summary>This screen, or the first layer that matches.</summary>
    public ScreenBase? FindLayer(bool includeSelf, Func<ScreenBase, bool>? predicate = null)
    {
        if (includeSelf && predicate?.Invoke(this) != false)
            return this;
        return _layers.Find(layer => layer && predicate?.Invoke(layer) != false);
    }

    /// <param name="layerMatch">Says which layers are included.</param>
    public void ForEachLayer(bool includeSelf, Action<ScreenBase> action, Func<ScreenBase, bool>? layerMatch = null)
    {
        if (includeSelf)
            action(this);
        foreach (var layer in _layers.ToArray())
            if (layer && layerMatch?.Invoke(layer) != false)
                action(layer);
    }

    /// <summary>Like <see cref="ForEachLayer"/>, for actions that take time. Each gets a callback to call when it is done.</summary>
    /// <returns>The jobs that are still open, if any.</returns>
    public JobCounter? ForEachLayerAsync(
        bool includeSelf,
        Action<ScreenBase, Action> asyncAction,
        Action? onComplete,
        Func<ScreenBase, bool>? layerMatch = null
    )
    {
        var jobs = new JobCounter();
        jobs.BeginJob(onComplete);
        ForEachLayer(includeSelf, Begin, layerMatch);
        jobs.EndJob();
        return jobs.HasJobs ? jobs : null;

        void Begin(ScreenBase screen)
        {
            jobs.BeginJob();
            asyncAction(screen, jobs.EndJob);
        }
    }
}
