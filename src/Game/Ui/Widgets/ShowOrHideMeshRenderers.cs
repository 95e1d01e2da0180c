using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui;

/// <summary>Shows or hides all meshes below it while their objects stay active.</summary>
public sealed class ShowOrHideMeshRenderers : Component
{
    public bool _showRenderers = true;

    private bool _shownRenderers;

    public void ShowRenderers()
    {
        foreach (var renderer in GetAllInChildren<MeshRenderer>(includeInactive: true))
            renderer.IsEnabled = _showRenderers;
        _shownRenderers = _showRenderers;
    }

    protected override void OnCreated() => _shownRenderers = !_showRenderers;

    protected override void OnUpdate()
    {
        if (_shownRenderers != _showRenderers)
            ShowRenderers();
    }
}
