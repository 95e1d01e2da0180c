/*
 * Compares AreShown with the last applied value in each update and sets the renderers only when
 * they differ, so one added later waits for the next change or call of ShowRenderers.
 */
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Shows or hides all meshes below it while their objects stay active.</summary>
public sealed class ShowOrHideMeshRenderers : Component
{
    public bool AreShown = true;

    private bool _shownRenderers;

    public void ShowRenderers()
    {
        foreach (var renderer in GetAllInChildren<MeshRenderer>(includeInactive: true))
            renderer.IsEnabled = AreShown;
        _shownRenderers = AreShown;
    }

    /// <summary>
    /// The opposite value makes the first update apply AreShown.
    /// </summary>
    protected override void OnCreated() => _shownRenderers = !AreShown;

    protected override void OnUpdate()
    {
        if (_shownRenderers != AreShown)
            ShowRenderers();
    }
}
